import type { RichTextNode, SpineTextNode } from '@/canvas/document/manual-mode-node';
import { defaultParagraphStyles } from '@/canvas/rich-text/default-text-settings';
import { richTextToHtml } from '@/canvas/rich-text/document/rich-text-schema';
import { RICH_TEXT_LOOK, RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import { measureFittingFontSize } from '@/core/dom/text-measuring';
import { RotationNotImplemented } from '@/core/errors';
import { Degree, MM, PX } from '@/core/geometry/units';
import type { StoredSimpleText } from '@/core/project-model/stored-resources';
import { fromBackendPlacement, type PlacedPageResource } from './placement-mapping';
import { newSpineText } from './text-node-mappers';

/** Letters sit a little below the middle of their line, and reach out of it. */
const SHIFT_UP = 0.05;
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
    const { content, width, height } = editableText(pageResource, text);
    const { position, rotation, ...common } = fromBackendPlacement(pageResource);
    return {
      id: pageResource.id,
      common: {
        ...common,
        position: {
          centerX: position.centerX,
          centerY: MM(position.centerY - SHIFT_UP * height),
          width,
          height: MM(GROWTH * height),
        },
        rotation: Degree(rotation + (text.rotation ?? 0)),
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
    zIndex: number,
    place: PlacedPageResource,
  ): SpineTextNode {
    const { content } = editableText(pageResource, text);
    return newSpineText(pageResource.id, place, content, zIndex);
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
  return { content, width: MM(box.width), height: heightOf(content, MM(box.width)) };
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
