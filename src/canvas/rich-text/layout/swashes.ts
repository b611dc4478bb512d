import { get2dContext } from '@/core/dom/canvas';
import type { Size } from '@/core/geometry/geometry';
import { isDefined } from '@/core/values';
import {
  collectFontsAndSizes,
  fontFamilyOfMark,
  fontSizeOfMark,
  type RichTextNode,
} from '../document/rich-text-tree';

/** Of the size of the letters. In some fonts a "g" reaches so far below its line. */
const DEEPEST_SWASH = 0.05;
/** The text has so much room beside it anyway. */
const ROOM_IN_BOX = 5;

/**
 * In pixels, how much larger than its lines a text is drawn: script letters reach out of them. The
 * element is the one that shows the text; a canvas in it has the same letters.
 */
export function swashesOf(text: RichTextNode, element: HTMLElement): Size {
  const canvas = element.appendChild(document.createElement('canvas'));
  const context = get2dContext(canvas);
  const beside = (text.content ?? []).map((paragraph) => {
    const isCentered = paragraph.attrs?.textAlign === 'center';
    return (isCentered ? 2 : 1) * (swashAtEndOf(paragraph, context) - ROOM_IN_BOX);
  });
  return {
    width: Math.max(0, ...beside),
    height: DEEPEST_SWASH * Math.max(0, ...collectFontsAndSizes(text).fontSizes),
  };
}

function swashAtEndOf(paragraph: RichTextNode, context: CanvasRenderingContext2D): number {
  const run = paragraph.content?.at(-1);
  const lastLetter = run?.text?.trimEnd().at(-1);
  if (!run || !lastLetter) return 0;
  const styled = [...(run.marks ?? []), paragraph];
  const has = (type: string) => run.marks?.some((mark) => mark.type === type);
  context.font = [
    has('italic') ? 'italic' : '',
    has('bold') ? 'bold' : '',
    `${styled.map(fontSizeOfMark).find(isDefined) ?? 0}px`,
    `"${styled.map(fontFamilyOfMark).find(isDefined) ?? ''}"`,
  ].join(' ');
  const { actualBoundingBoxRight, width } = context.measureText(lastLetter);
  return actualBoundingBoxRight - width;
}
