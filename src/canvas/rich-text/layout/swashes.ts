import { get2dContext } from '@/core/dom/canvas';
import type { Size } from '@/core/geometry/geometry';

/** Of the size of the letters. In some fonts a "g" reaches so far below its line. */
const DEEPEST_SWASH = 0.05;

/** Letters are drawn with soft edges. */
const SOFT_EDGE = 1;

/** A line can end with any word. */
const WORD_ENDS = /\S(?=\s|$)/gu;

/**
 * In pixels, how much larger than its box a text is drawn: script letters reach out of their lines.
 * The element is the one that shows the text; a canvas in it has the same letters.
 */
export function swashesOf(element: HTMLElement): Size {
  const context = get2dContext(element.appendChild(document.createElement('canvas')));
  const edge = element.getBoundingClientRect().right;
  const runs = textsIn(element).map((text) => {
    const style = getComputedStyle(text.parentElement ?? element);
    context.font = `${style.fontStyle} ${style.fontWeight} ${style.fontSize} ${style.fontFamily}`;
    const beside = wordEndsIn(text).map(
      ({ letter, right }) => right + swashOf(letter, context) + SOFT_EDGE - edge,
    );
    const isCentered = style.textAlign === 'center';
    return {
      width: (isCentered ? 2 : 1) * Math.max(0, ...beside),
      height: DEEPEST_SWASH * Number.parseFloat(style.fontSize),
    };
  });
  return {
    width: Math.max(0, ...runs.map(({ width }) => width)),
    height: Math.max(0, ...runs.map(({ height }) => height)),
  };
}

function textsIn(element: HTMLElement): readonly Text[] {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  return texts;
}

function wordEndsIn(text: Text): readonly { readonly letter: string; readonly right: number }[] {
  const place = document.createRange();
  return [...text.data.matchAll(WORD_ENDS)].map(({ 0: letter, index }) => {
    place.setStart(text, index);
    place.setEnd(text, index + letter.length);
    return { letter, right: place.getBoundingClientRect().right };
  });
}

function swashOf(letter: string, context: CanvasRenderingContext2D): number {
  const { actualBoundingBoxRight, width } = context.measureText(letter);
  return actualBoundingBoxRight - width;
}
