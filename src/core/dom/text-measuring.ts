import type { Size } from '../geometry/geometry';
import { sanitizePlainText } from '../util/html';

export const TEXT_FIT_PADDING = '0 5px';

const MEASURING_FONT_SIZE = 100;

export interface TextFitStyle {
  readonly fontFamily: string;
}

/** The font size at which the text fills the box without wrapping. */
export function measureFittingFontSize(text: string, box: Size, style: TextFitStyle): number {
  const rendered = measureText(text, style);
  const firstSize = fittingSize(rendered, box);
  // Leaves room for the padding and for letters that reach out of their line.
  const width = box.width - firstSize;
  const height = box.height - 0.1 * firstSize;
  return fittingSize(rendered, { width, height });
}

export function fitFontSize(text: string, box: Size, style: TextFitStyle): number {
  return Math.floor(measureFittingFontSize(text, box, style));
}

function fittingSize(rendered: Size, box: Size): number {
  const scale = Math.min(box.width / rendered.width, box.height / rendered.height);
  return MEASURING_FONT_SIZE * scale;
}

function measureText(text: string, { fontFamily }: TextFitStyle): Size {
  const element = document.createElement('div');
  element.innerHTML = sanitizePlainText(text);
  Object.assign(element.style, {
    position: 'absolute',
    left: '-9999px',
    top: '-9999px',
    font: `${MEASURING_FONT_SIZE}px ${fontFamily}`,
    padding: TEXT_FIT_PADDING,
    whiteSpace: 'pre',
    visibility: 'hidden',
  });
  document.body.append(element);
  const { width, height } = element.getBoundingClientRect();
  element.remove();
  return { width, height };
}
