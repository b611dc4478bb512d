import { regionOf } from './content-layout.ts';
import type { CenterBox, ContentLayout, Rect, RegionPosition } from './model.ts';
import { centerBox } from './rect.ts';

interface LayoutResource {
  readonly id: string;
  readonly type: string;
  readonly [member: string]: unknown;
}

interface LayoutPageResource {
  readonly id: string;
  readonly resourceId: string;
  readonly framePlacement: CenterBox;
  readonly [member: string]: unknown;
}

/** One thing on a designed page: what it is and where it lies. */
export interface LayoutSlot {
  readonly resource: LayoutResource;
  readonly pageResource: LayoutPageResource;
}

interface PredefinedLayout {
  readonly id: string;
  readonly resources: readonly LayoutResource[];
  readonly pageResources: readonly LayoutPageResource[];
  readonly productKey: string;
  readonly contentLayoutId: string;
  readonly contentLayoutIds: readonly string[];
  readonly singlePageLayout: boolean;
}

const noBorder = { type: 'NONE', width: 0, color: '' };
const untransformed = {
  mirrorX: false,
  mirrorY: false,
  offsetX: 0,
  offsetY: 0,
  rotation: 0,
  scaleX: 1,
  scaleY: 1,
};
const fixedInPlace = ['NonDeletable', 'NonMovable', 'NonRotatable', 'NonScalable'];

export function layoutSlot(
  resource: LayoutResource,
  framePlacement: CenterBox,
  members: Readonly<Record<string, unknown>> = {},
): LayoutSlot {
  return {
    resource,
    pageResource: {
      id: resource.id,
      resourceId: resource.id,
      framePlacement,
      frameRotation: 0,
      frameAspectRatio: framePlacement.width / framePlacement.height,
      modificationFlags: [],
      imageStyle: { filters: [], borderStyle: noBorder },
      imageTransform: untransformed,
      tags: [],
      isSelected: true,
      addOns: [],
      ...members,
    },
  };
}

export function colorBackground(
  id: string,
  position: Exclude<RegionPosition, 'Spine'>,
  region: Rect,
  color = '#ffffff',
): LayoutSlot {
  const resource = {
    id,
    type: 'colorPageBackgroundProjectResource',
    mimeType: '',
    color,
    position,
  };
  return layoutSlot(resource, centerBox(region));
}

/** The title runs up the spine, so its frame is turned by three quarters. */
function spineText(id: string, spine: Rect): LayoutSlot {
  const { centerX, centerY } = centerBox(spine);
  const resource = {
    id,
    type: 'richTextProjectResource',
    mimeType: 'image/png',
    content: '',
    padding: { top: 0, right: 0, bottom: 0, left: 0 },
  };
  const frame = { centerX, centerY, width: spine.height - 30, height: Math.min(spine.width, 8) };
  return layoutSlot(resource, frame, {
    frameRotation: 270,
    modificationFlags: fixedInPlace,
    layoutObjectIdentifier: 'spine_text',
  });
}

/** Thinner spines cannot carry a readable title. */
const thinnestSpineWithTitle = 2;

export function predefinedLayout(
  id: string,
  productKey: string,
  contentLayoutIds: readonly [string, ...string[]],
  slots: readonly LayoutSlot[],
): PredefinedLayout {
  return {
    id,
    resources: slots.map((slot) => slot.resource),
    pageResources: slots.map((slot) => slot.pageResource),
    productKey,
    contentLayoutId: contentLayoutIds[0],
    contentLayoutIds,
    singlePageLayout: false,
  };
}

/** What every page of a content layout carries from the start: its backgrounds and the title on the spine. */
export function defaultLayout(productKey: string, layout: ContentLayout): PredefinedLayout {
  const id = layout.defaultPredefinedLayout;
  const [left, right] = [regionOf(layout, 'Left'), regionOf(layout, 'Right')];
  const spine = regionOf(layout, 'Spine');
  const backgrounds =
    left && right
      ? [
          colorBackground(`${id}-background-left`, 'Left', left),
          colorBackground(`${id}-background-right`, 'Right', right),
        ]
      : [colorBackground(`${id}-background`, 'Full', layout.bounds)];
  const hasTitle = spine !== undefined && spine.width >= thinnestSpineWithTitle;
  const titles = hasTitle ? [spineText(`${id}-spine-text`, spine)] : [];
  return predefinedLayout(id, productKey, [layout.id], [...backgrounds, ...titles]);
}
