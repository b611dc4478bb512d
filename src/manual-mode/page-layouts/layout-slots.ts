import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import {
  isAnyCalendariumNode,
  isCalendariumResourceNode,
  isCalendariumV2Node,
  isPageBackgroundNode,
  isPhotoNode,
  isRichTextNode,
  isSpineTextNode,
} from '@/canvas/document/node-kinds';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { createNamedLogger } from '@/core/logger/logger';
import { newUuid } from '@/core/values';
import { SPINE_TEXT_ID } from '@/model/project/library';
import {
  isCalendariumProjectResource,
  isCalendariumV2ProjectResource,
} from '@/model/project/stored-resources';
import { isLegacyCalendarium } from '@/rendering/calendar-grids/calendariums';
import {
  type AnyCalendariumNode,
  convertCalendariumNode,
} from '../document/calendarium-conversion';
import { calendariumV2NodeMapper } from '../document/mapping/calendarium-node-mappers';
import { clipartNodeMapper } from '../document/mapping/design-node-mappers';
import { emptySpineText } from '../document/mapping/empty-spine-text';
import { placeholderNodeMapper } from '../document/mapping/photo-node-mappers';
import { richTextNodeMapper, spineTextNodeMapper } from '../document/mapping/text-node-mappers';
import { type LayoutSlot, PageDesignKind, type PredefinedLayoutData } from './page-design';

export interface SlotContext extends Pick<PredefinedLayoutData, 'calendariums' | 'textDefaults'> {
  readonly kind: PageDesignKind;
}

const logger = createNamedLogger('page-predefined-layout-update.util');

/** Lets a node take the slot. The picture, text or month that it shows stays the same. */
export function fitIntoSlot(
  node: ManualModeNode,
  slot: LayoutSlot,
  context: SlotContext,
): ManualModeNode {
  const { pageResource } = slot;
  if (isPhotoNode(node)) return placeholderNodeMapper.applyPredefinedResource(node, pageResource);
  if (isSpineTextNode(node)) return spineTextNodeMapper.applyPredefinedResource(node, pageResource);
  if (isRichTextNode(node)) return richTextNodeMapper.applyPredefinedResource(node, pageResource);
  if (isAnyCalendariumNode(node)) return fitGridIntoSlot(node, slot, context);
  if (!isPageBackgroundNode(node)) {
    logger.error('predefined node update not yet supported for', node, pageResource);
  }
  return node;
}

/** What the slot holds by itself. */
export function newNodeFor(
  { pageResource, resource }: LayoutSlot,
  { textDefaults }: SlotContext,
): ManualModeNode | undefined {
  const place = { ...pageResource, id: newUuid() };
  switch (resource?.type) {
    case 'richTextProjectResource':
      if (pageResource.layoutObjectIdentifier !== SPINE_TEXT_ID) {
        return richTextNodeMapper.toManualMode(place, resource, 1);
      }
      return isRichTextEmpty(resource.content)
        ? emptySpineText(place, textDefaults)
        : spineTextNodeMapper.toManualMode(place, resource);
    case 'placeHolderProjectResource':
      return placeholderNodeMapper.toManualMode(place, 1);
    case 'clipartProjectResource':
      return clipartNodeMapper.toManualMode(place, resource, 1);
    default:
      return undefined;
  }
}

function fitGridIntoSlot(
  node: AnyCalendariumNode,
  { pageResource, resource }: LayoutSlot,
  { calendariums, kind }: SlotContext,
): AnyCalendariumNode {
  const configuration = calendariums.find((each) =>
    isLegacyCalendarium(each)
      ? resource &&
        isCalendariumProjectResource(resource) &&
        each.id === resource.calendariumModelId
      : resource && isCalendariumV2ProjectResource(resource) && each.bundleId === resource.bundleId,
  );
  if (!resource || !configuration) {
    logger.wtf('tried to apply calendarium from layout but could not find it', resource);
    return node;
  }
  const grid = convertCalendariumNode(node, configuration);
  const takesColors = kind !== PageDesignKind.Layout;
  if (isCalendariumV2Node(grid) && isCalendariumV2ProjectResource(resource)) {
    return takesColors
      ? calendariumV2NodeMapper.applyPredefinedResourceWithColors(grid, pageResource, resource)
      : calendariumV2NodeMapper.applyPredefinedResource(grid, pageResource, resource);
  }
  // Grids of the product lie where the product has them.
  return takesColors && isCalendariumResourceNode(grid) && isCalendariumProjectResource(resource)
    ? { ...grid, custom: { ...grid.custom, calendariumSettings: resource.calendariumSettings } }
    : grid;
}
