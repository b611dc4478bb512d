import type {
  ManualModeNode,
  ModificationFlags,
  NodeCommon,
} from '@/canvas/document/manual-mode-node';
import { frameAspectRatio } from '@/canvas/document/photo-fit';
import type { CenterRect } from '@/core/geometry/geometry';
import { Degree, type MM } from '@/core/geometry/units';
import { type Border, noBorder } from '@/model/image-placement';
import type { ImageFilter } from '@/model/project/image-filter';
import type {
  ModificationFlag,
  PageResource,
  StoredImageTransform,
} from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import { borderStyleMapper } from '@/projects/mapping/resources/border-style-mapper';

/** What lies on a page, in the two records that it is stored in. */
export interface StoredNode {
  readonly resource: StoredResource;
  readonly pageResource: PageResource;
}

/** A page resource that has its place. */
export type PlacedPageResource = PageResource & { readonly framePlacement: CenterRect };

export const BELOW_ALL = Number.MIN_SAFE_INTEGER;
export const ABOVE_ALL = Number.MAX_SAFE_INTEGER;

export const IDENTITY_TRANSFORM: StoredImageTransform = {
  mirrorX: false,
  mirrorY: false,
  offsetX: 0,
  offsetY: 0,
  rotation: 0,
  scaleX: 1,
  scaleY: 1,
};

export const UNCHANGEABLE: ModificationFlags = {
  movable: false,
  rotatable: false,
  scalable: false,
  deletable: false,
};

const FORBIDDING: Readonly<Record<keyof ModificationFlags, ModificationFlag>> = {
  movable: 'NonMovable',
  deletable: 'NonDeletable',
  scalable: 'NonScalable',
  rotatable: 'NonRotatable',
};

type Placement = Pick<
  PlacedPageResource,
  'framePlacement' | 'frameRotation' | 'modificationFlags' | 'layoutObjectIdentifier'
>;

export function fromBackendPlacement({
  framePlacement,
  frameRotation,
  modificationFlags: forbidden,
  layoutObjectIdentifier,
}: Placement): Omit<NodeCommon, 'zIndex' | 'selectable'> {
  return {
    position: framePlacement as CenterRect<MM>,
    rotation: Degree(frameRotation),
    modificationFlags: {
      movable: !forbidden.includes(FORBIDDING.movable),
      rotatable: !forbidden.includes(FORBIDDING.rotatable),
      scalable: !forbidden.includes(FORBIDDING.scalable),
      deletable: !forbidden.includes(FORBIDDING.deletable),
    },
    ...(layoutObjectIdentifier !== undefined && { layoutObjectIdentifier }),
  };
}

export function toBackendPlacement(common: NodeCommon, border: Border) {
  const { position, rotation, modificationFlags: flags, layoutObjectIdentifier } = common;
  const names = Object.keys(FORBIDDING) as (keyof ModificationFlags)[];
  return {
    framePlacement: position,
    frameRotation: rotation,
    modificationFlags: names.filter((name) => !flags[name]).map((name) => FORBIDDING[name]),
    frameAspectRatio: frameAspectRatio(position, border).value,
    layoutObjectIdentifier,
    imageStyle: { borderStyle: borderStyleMapper.toBackend(border) },
  };
}

/** The page resource of what is no photo. */
export function plainPageResource(
  { id, common, unknownFields }: ManualModeNode,
  resourceId = id,
): PlacedPageResource {
  const { imageStyle, ...placement } = toBackendPlacement(common, noBorder);
  return {
    ...unknownFields?.pageResource,
    ...placement,
    id,
    resourceId,
    imageStyle: { ...imageStyle, filters: [] },
    imageTransform: IDENTITY_TRANSFORM,
    isSelected: true,
    tags: [],
    addOns: [],
  };
}

export function opacityOf({ imageStyle }: Pick<PageResource, 'imageStyle'>): number {
  return imageStyle.filters.find((filter) => filter.type === 'Opacity')?.opacity ?? 1;
}

/** An opacity of 1 needs no filter. */
export function opacityFilters(opacity: number): readonly ImageFilter[] {
  return opacity === 1 ? [] : [{ type: 'Opacity', opacity }];
}
