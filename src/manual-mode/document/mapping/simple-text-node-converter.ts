import type { RichTextNode, SpineTextNode } from '@/canvas/document/manual-mode-node';
import { defaultParagraphStyles } from '@/canvas/rich-text/default-text-settings';
import { richTextToHtml } from '@/canvas/rich-text/document/rich-text-schema';
import { RICH_TEXT_LOOK, RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import { get2dContext } from '@/core/dom/canvas';
import { measureFittingFontSize } from '@/core/dom/text-measuring';
import { RotationNotImplemented } from '@/core/errors';
import { rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import { Degree, MM, PX } from '@/core/geometry/units';
import type { StoredSimpleText } from '@/model/project/stored-resources';
import { fromBackendPlacement, type PlacedPageResource } from './placement-mapping';
import { newSpineText } from './text-node-mappers';

/** Titles are drawn by so much of their size below the middle of their box. */
const TITLE_SHIFT = 0.05;
/** Letters reach out of their line. */
const GROWTH = 1.1;

/**
 * Turns the titles of automatic projects, which are as large as their box allows, into texts that
 * can be edited. Their fonts must have been loaded, or they would get another size.
 */
export const simpleTextNodeConverter = {
  toRichText(
    pageResource: PlacedPageResource,
    text: StoredSimpleText,
    zIndex: number,
  ): RichTextNode {
    const { content, shiftDown, width, height } = editableText(pageResource, text);
    const { position, rotation: frameRotation, ...common } = fromBackendPlacement(pageResource);
    const rotation = Degree(frameRotation + (text.rotation ?? 0));
    const room = (GROWTH - 1) * height;
    const down = { x: 0, y: shiftDown + room / 2 };
    const shift = transformPoint(rotationMatrix(rotation), down);
    return {
      id: pageResource.id,
      common: {
        ...common,
        position: {
          centerX: MM(position.centerX + shift.x),
          centerY: MM(position.centerY + shift.y),
          width,
          height: MM(height + room),
        },
        rotation,
        zIndex,
        selectable: true,
      },
      custom: {
        type: 'rich-text-resource',
        content,
        addons: pageResource.addOns.map(({ type }) => type),
      },
    };
  },

  /** Takes the place that the page has for it. */
  toSpineText(
    pageResource: PlacedPageResource,
    text: StoredSimpleText,
    place: PlacedPageResource,
  ): SpineTextNode {
    const { content } = editableText(pageResource, text);
    return newSpineText(pageResource.id, place, content);
  },
};

function editableText(
  { framePlacement: { width, height } }: PlacedPageResource,
  { text, fontName: fontFamily, textColor, rotation = 0 }: StoredSimpleText,
) {
  if (rotation % 90 !== 0) throw new RotationNotImplemented();
  const box = rotation % 180 === 0 ? { width, height } : { width: height, height: width };
  const fontSize = Math.floor(RICH_TEXT_SCALE * measureFittingFontSize(text, box, { fontFamily }));
  const attrs = defaultParagraphStyles({
    fontFamily,
    fontSize: PX(fontSize),
    textColor,
    textAlign: 'center',
    bold: false,
    italic: false,
    underline: false,
  });
  const run = { type: 'text', text, marks: [{ type: 'textStyle', attrs }] };
  const paragraph = { type: 'paragraph', attrs, content: text === '' ? [] : [run] };
  const content = richTextToHtml({ type: 'doc', content: [paragraph] });
  return {
    content,
    shiftDown: (TITLE_SHIFT * fontSize + middleOfLine(fontSize, fontFamily)) / RICH_TEXT_SCALE,
    width: MM(box.width),
    height: heightOf(content, MM(box.width)),
  };
}

/** Titles are drawn around the middle of their letters, which is not quite that of a line. */
function middleOfLine(fontSize: number, fontFamily: string): number {
  const context = get2dContext(document.createElement('canvas'));
  context.font = `${fontSize}px ${fontFamily}`;
  context.textBaseline = 'middle';
  const { fontBoundingBoxAscent, fontBoundingBoxDescent } = context.measureText('');
  return (fontBoundingBoxDescent - fontBoundingBoxAscent) / 2;
}

function heightOf(content: string, width: MM): MM {
  const element = document.createElement('div');
  element.style.cssText = RICH_TEXT_LOOK;
  Object.assign(element.style, {
    position: 'absolute',
    left: '-9999px',
    width: `${width * RICH_TEXT_SCALE}px`,
    visibility: 'hidden',
  });
  element.innerHTML = content;
  document.body.append(element);
  const height = element.offsetHeight;
  element.remove();
  return MM(height / RICH_TEXT_SCALE);
}
