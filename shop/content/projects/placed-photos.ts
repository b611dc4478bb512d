import { readFileSync } from 'node:fs';
import type { ContentPhoto } from '../../content-types.ts';
import type { Rect } from '../geometry/model.ts';
import { layoutSlot, type LayoutSlot } from '../geometry/predefined-layout.ts';
import { centerBox, rect } from '../geometry/rect.ts';
import {
  type CustomerPhoto,
  customerPhotoNames,
  customerPhotos,
  fileOf,
  sizeOf,
} from './customer-photos.ts';
import { idOf } from './ids.ts';

const photoId = (name: CustomerPhoto) => idOf(`photo ${name}`);

export const samplePhotos = (): readonly ContentPhoto[] =>
  customerPhotoNames.map((name) => ({ id: photoId(name), content: readFileSync(fileOf(name)) }));

const topLeft = 1;
const noGroup = -1;

/** By the clocks of Central Europe, where the sample customers are at home. */
function momentOf(year: number, dayAndTime: string): Date {
  const month = Number(dayAndTime.slice(0, 2));
  const isSummer = month >= 4 && month <= 10;
  return new Date(`${year}-${dayAndTime}${isSummer ? '+02:00' : '+01:00'}`);
}

/** Only the shop has the photo: no device path leads to it. */
export function photoResource(name: CustomerPhoto, year: number) {
  const { width, height } = sizeOf(name);
  const taken = momentOf(year, customerPhotos[name].taken);
  const metadata = { width, height, orientation: topLeft, dateTaken: taken.getTime() };
  return {
    id: photoId(name),
    type: 'photoProjectResource',
    mimeType: 'image/webp',
    originalFileName: `${name}.webp`,
    photoMetadata: JSON.stringify(metadata),
    originalWidth: width,
    originalHeight: height,
    dateTaken: taken.toISOString(),
    dateCreated: taken.toISOString(),
    dateAdded: taken.toISOString(),
    structureData: { value: 50, quality: 50, groupId: noGroup },
  };
}

/** The photo in a frame; `id` names this one of its places. */
export const photoIn = (id: string, name: CustomerPhoto, year: number, frame: Rect): LayoutSlot =>
  layoutSlot(photoResource(name, year), centerBox(frame), { id });

/** Whole photos in a row, as large as it fits into the area. */
export function inRow(photos: readonly CustomerPhoto[], area: Rect, gap: number): readonly Rect[] {
  const ratios = photos.map((name) => sizeOf(name).width / sizeOf(name).height);
  const ratio = ratios.reduce((sum, each) => sum + each, 0);
  const gaps = gap * (photos.length - 1);
  const height = Math.min(area.height, (area.width - gaps) / ratio);
  const y = area.y + (area.height - height) / 2;
  let x = area.x + (area.width - gaps - height * ratio) / 2;
  return ratios.map((each) => {
    const place = rect(x, y, height * each, height);
    x += place.width + gap;
    return place;
  });
}
