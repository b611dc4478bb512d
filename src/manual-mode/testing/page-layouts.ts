import type { CenterRect } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import type { PageResource } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { PageDesign, PredefinedLayoutData } from '../page-layouts/page-design';
import { UNMOVED } from './documents';
import { book } from './hand-made-products';

/** A book whose pages have nothing by themselves. */
export const bookLayoutData: PredefinedLayoutData = {
  product: book,
  predefinedLayouts: new Map(),
  calendariums: [],
  textDefaults: {
    fontFamily: 'serif',
    fontSize: PX(30),
    textColor: '#102030',
    textAlign: 'left',
    bold: false,
    italic: false,
    underline: false,
  },
};

interface Slot {
  readonly resource: StoredResource;
  readonly pageResource: PageResource;
}

export function layoutSlot(
  resource: StoredResource,
  framePlacement: CenterRect,
  more: Partial<PageResource> = {},
): Slot {
  return {
    resource,
    pageResource: {
      id: resource.id,
      resourceId: resource.id,
      framePlacement,
      frameRotation: 0,
      modificationFlags: [],
      imageStyle: { filters: [] },
      imageTransform: UNMOVED,
      tags: [],
      isSelected: true,
      addOns: [],
      ...more,
    },
  };
}

export const frameSlot = (id: string, place: CenterRect, more?: Partial<PageResource>) =>
  layoutSlot({ id, type: 'placeHolderProjectResource', mimeType: '' }, place, more);

export const textSlot = (
  id: string,
  place: CenterRect,
  content: string,
  more?: Partial<PageResource>,
) => {
  const padding = { top: 0, right: 0, bottom: 0, left: 0 } as never;
  const type = 'richTextProjectResource';
  return layoutSlot({ id, type, mimeType: '', content, padding }, place, more);
};

/** Fits the spreads of the book. */
export function newPageLayout(slots: readonly Slot[], more: Partial<PageDesign> = {}): PageDesign {
  return {
    id: 'layout',
    productKey: book.key,
    contentLayoutId: 'page',
    contentLayoutIds: ['page'],
    singlePageLayout: false,
    resources: slots.map(({ resource }) => resource),
    pageResources: slots.map(({ pageResource }) => pageResource),
    ...more,
  };
}
