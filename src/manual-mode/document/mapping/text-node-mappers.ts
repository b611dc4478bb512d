import type { RichTextNode, SpineTextNode, TextNode } from '@/canvas/document/manual-mode-node';
import { type BoxedText, richTextResourceId } from '@/canvas/rich-text/pictures/text-overflow';
import type { CenterRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { MimeType } from '@/core/resource-kinds';
import { SPINE_TEXT_ID } from '@/model/project/library';
import type { TextPadding } from '@/model/project/resources';
import type { PageResource } from '@/model/project/stored-project';
import { isRichTextProjectResource, type StoredRichText } from '@/model/project/stored-resources';
import { hasFramePlacement } from '@/products/catalogue/project-resources';
import {
  ABOVE_ALL,
  fromBackendPlacement,
  type PlacedPageResource,
  plainPageResource,
  type StoredNode,
} from './placement-mapping';
import { withUnknownFields } from './unknown-fields';

const NO_PADDING: TextPadding = { top: MM(0), right: MM(0), bottom: MM(0), left: MM(0) };

export const richTextNodeMapper = {
  toManualMode(
    pageResource: PlacedPageResource,
    resource: StoredRichText,
    zIndex: number,
  ): RichTextNode {
    const box = textBoxOf(pageResource, resource).pageResource;
    const node: RichTextNode = {
      id: pageResource.id,
      common: { ...fromBackendPlacement(box), zIndex, selectable: true },
      custom: {
        type: 'rich-text-resource',
        content: resource.content,
        addons: pageResource.addOns.map(({ type }) => type),
      },
    };
    return withUnknownFields(node, { pageResource, resource });
  },

  toBackend(node: RichTextNode, overflow: TextPadding): StoredNode {
    const padding = isTurned(node) ? balanced(overflow) : overflow;
    const position = grownBy(padding, node.common.position);
    const resource = newStoredText(node, position, padding);
    const placed = { ...node, common: { ...node.common, position } };
    const addOns = node.custom.addons.map((type) => ({ type })) as PageResource['addOns'];
    const pageResource = { ...plainPageResource(placed, resource.id), frameAspectRatio: 1, addOns };
    return { resource, pageResource };
  },

  applyPredefinedResource: withPlacement<RichTextNode>,
};

export const spineTextNodeMapper = {
  toManualMode(pageResource: PlacedPageResource, resource: StoredRichText): SpineTextNode {
    if (Object.values(resource.padding ?? NO_PADDING).some((side) => side !== 0)) {
      throw new Error('Spine text should not have padding');
    }
    const node = newSpineText(pageResource.id, pageResource, resource.content);
    return withUnknownFields(node, { pageResource, resource });
  },

  toBackend(node: SpineTextNode): StoredNode {
    const resource = newStoredText(node, node.common.position, NO_PADDING);
    return {
      resource,
      pageResource: {
        ...plainPageResource(node, resource.id),
        frameAspectRatio: 1,
        layoutObjectIdentifier: SPINE_TEXT_ID,
      },
    };
  },

  applyPredefinedResource: withPlacement<SpineTextNode>,
};

/** No photo that is pulled over the whole cover hides it. */
export function newSpineText(
  id: string,
  place: PlacedPageResource,
  content: string,
): SpineTextNode {
  return {
    id,
    common: { ...fromBackendPlacement(place), zIndex: ABOVE_ALL, selectable: true },
    custom: { type: 'spine-text', content },
  };
}

/** Lets a text take the place that a layout has for it. */
function withPlacement<Node extends TextNode>(node: Node, pageResource: PlacedPageResource): Node {
  return { ...node, common: { ...node.common, ...fromBackendPlacement(pageResource) } };
}

/** The frame of a stored text has room for letters that reach out of the text's box. */
export function textBoxOf(pageResource: PlacedPageResource, resource: StoredRichText) {
  const { top, right, bottom, left } = resource.padding ?? NO_PADDING;
  const room = { top: MM(-top), right: MM(-right), bottom: MM(-bottom), left: MM(-left) };
  const framePlacement = grownBy(room, pageResource.framePlacement as CenterRect<MM>);
  return {
    pageResource: { ...pageResource, framePlacement },
    resource: { ...resource, padding: NO_PADDING },
  };
}

/** Nothing for what is no text, or was drawn in another way than it would be now. */
export function storedPaddingOf({
  pageResource,
  resource,
}: StoredNode): { readonly text: BoxedText; readonly padding: TextPadding } | undefined {
  if (!isRichTextProjectResource(resource) || !hasFramePlacement(pageResource)) return undefined;
  const { content, padding = NO_PADDING } = resource;
  const { width, height } = pageResource.framePlacement;
  const isDrawnAlike =
    resource.id === richTextResourceId({ content, width: MM(width), height: MM(height) });
  // A turned text has more room than its letters need.
  if (!isDrawnAlike || pageResource.frameRotation % 360 !== 0) return undefined;
  const box = textBoxOf(pageResource, resource).pageResource.framePlacement;
  return { text: { ...box, content }, padding };
}

function newStoredText(
  { custom: { content }, unknownFields }: TextNode,
  { width, height }: CenterRect<MM>,
  padding: TextPadding,
): StoredRichText {
  return {
    ...unknownFields?.resource,
    id: richTextResourceId({ content, width, height }),
    type: 'richTextProjectResource',
    mimeType: MimeType.PNG.identifier,
    content,
    padding,
  };
}

function isTurned({ common }: RichTextNode): boolean {
  return common.rotation % 360 !== 0;
}

/** A frame turns about its middle, which has to stay where that of the text is. */
function balanced({ top, right, bottom, left }: TextPadding): TextPadding {
  const [height, width] = [MM(Math.max(top, bottom)), MM(Math.max(left, right))];
  return { top: height, right: width, bottom: height, left: width };
}

function grownBy({ top, right, bottom, left }: TextPadding, box: CenterRect<MM>): CenterRect<MM> {
  return {
    centerX: MM(box.centerX + (right - left) / 2),
    centerY: MM(box.centerY + (bottom - top) / 2),
    width: MM(box.width + left + right),
    height: MM(box.height + top + bottom),
  };
}
