import { omit } from 'es-toolkit';
import type { ProjectModel } from '../../projects/project-model.ts';
import type { Rect } from '../geometry/model.ts';
import { layoutSlot } from '../geometry/predefined-layout.ts';
import { centerBox, fullRect } from '../geometry/rect.ts';
import { type Design, storedProject } from './automatic-projects.ts';
import { type CustomerPhoto, sizeOf } from './customer-photos.ts';
import { idOf } from './ids.ts';
import { photoResource } from './placed-photos.ts';

const usual = { productKey: 'PRINT_10_GLOSS', quantity: 1, long: 150, short: 100 };
const large = { productKey: 'PRINT_13_GLOSS', quantity: 3, long: 195, short: 130 };

/** The first photo is for everybody who was there. */
export function printOrder({ name, year }: Design, photos: readonly CustomerPhoto[]): ProjectModel {
  return storedProject({
    name,
    type: 'photos',
    productKey: usual.productKey,
    designerMode: 'AUTOMATIC',
    photosSort: '',
    resources: photos.map((photo) => photoResource(photo, year)),
    photos: photos.map((photo, index) => {
      const { productKey, quantity, long, short } = index === 0 ? large : usual;
      const isTall = sizeOf(photo).height > sizeOf(photo).width;
      const [width, height] = isTall ? [short, long] : [long, short];
      const bounds = fullRect({ width, height });
      const productVariantKey = `${productKey}_ideal`;
      const resource = placeOf(idOf(`${name} ${photo}`), photo, year, bounds);
      return { resource, bounds, isSelected: true, productKey, productVariantKey, quantity };
    }),
  });
}

/** A print lies on no page. */
function placeOf(id: string, photo: CustomerPhoto, year: number, bounds: Rect) {
  const { pageResource } = layoutSlot(photoResource(photo, year), centerBox(bounds), { id });
  return omit(pageResource, ['framePlacement']);
}
