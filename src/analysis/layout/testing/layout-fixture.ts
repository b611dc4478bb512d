import { PX } from '@/core/geometry/units';
import type { LayoutSettings } from '@/model/design-settings';
import { BorderType, type ImageTag } from '@/model/image-placement';
import type { PageLayout, Section } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { PAGE_WIDTH } from './layout-products';

export const layoutSettings: LayoutSettings = {
  outerWhitespace: 10,
  innerWhitespace: 10,
  minImagesPerPage: 1,
  maxImagesPerPage: 3,
  fontFamily: 'lv-Lora',
  fontColor: '#000000',
  borderSize: 0,
  borderStyle: BorderType.NONE,
  borderColor: '#000000',
  backgroundColor: '#ffffff',
};

interface PhotoParts {
  readonly quality?: number;
  readonly size?: readonly [width: number, height: number];
  readonly tag?: ImageTag;
}

export function newLayoutPhoto(id: string, parts: PhotoParts = {}): PlaceablePhoto {
  const [width, height] = parts.size ?? [6000, 4000];
  return newPhotoEntry(
    id,
    {
      exif: { width: PX(width), height: PX(height) },
      structureData: { quality: parts.quality ?? 0 },
    },
    { tags: parts.tag ? [parts.tag] : [] },
  );
}

export function newLayoutPhotos(ids: string): PlaceablePhoto[] {
  return ids.split(' ').map((id) => newLayoutPhoto(id));
}

export function newSection(
  id: string,
  photos: readonly PlaceablePhoto[],
  more: Partial<Section> = {},
): Section {
  return { id, items: photos.map((photo) => photo.id), selected: true, ...more };
}

/** The ids on a sheet, with a bar between its pages. */
export function idsOn({ backgroundColors, resources }: PageLayout): string {
  const pages = backgroundColors.map((_, index) =>
    resources.filter(
      ({ placement }) =>
        backgroundColors.length === 1 || Math.floor(placement.centerX / PAGE_WIDTH) === index,
    ),
  );
  return pages
    .map((items) => items.map(({ placeableResourceId }) => placeableResourceId).join(' '))
    .join(' | ');
}
