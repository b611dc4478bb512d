import { TEXT_FIT_PADDING } from '@/core/dom/text-measuring';
import { DEFAULT_LINE_HEIGHT } from '@/model/font-tables';

/** A text is laid out in so many pixels for each millimetre, so 30 px are letters of 10 mm. */
export const RICH_TEXT_SCALE = 3;

/**
 * How a text is laid out on the canvas, in its editor and in print. All three need the very same
 * rules, or lines would break elsewhere: nothing may be left to the page around the text.
 */
export const RICH_TEXT_LOOK = Object.entries({
  'box-sizing': 'border-box',
  margin: '0',
  padding: TEXT_FIT_PADDING,
  font: `16px/${DEFAULT_LINE_HEIGHT} sans-serif`,
  color: '#000000',
  'letter-spacing': 'normal',
  'text-align': 'left',
  'overflow-wrap': 'normal',
  hyphens: 'manual',
  'white-space': 'break-spaces',
  'font-variant-ligatures': 'none',
  'font-feature-settings': '"liga" 0',
  // Letters keep their distances at every zoom.
  'text-rendering': 'geometricPrecision',
})
  .map(([name, value]) => `${name}:${value}`)
  .join(';');
