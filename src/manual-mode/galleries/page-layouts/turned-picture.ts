import { themeColor } from '@/canvas/scene/theme-color';
import type { Size } from '@/core/geometry/geometry';
import { isPhotoFrame } from '../../page-layouts/layout-filters';
import { isNoBackground } from '../../page-layouts/layout-plan';
import { type PageDesign, slotsOf } from '../../page-layouts/page-design';
import { lying, placesOnTurnedPage } from '../../page-layouts/turned-layout';

/** What becomes of a layout on a page that the customer has turned; the shop's picture shows a lying one. */
export function turnedPicture(layout: PageDesign, page: Size): string {
  const { width, height } = lying(page);
  const [photo, text] = [themeColor('--color-sand'), themeColor('--color-line-strong')];
  const boxes = [...placesOnTurnedPage(slotsOf(layout), page)]
    .filter(([slot]) => isNoBackground(slot))
    .map(([slot, place]) => {
      const [x, y] = [place.centerX - place.width / 2, place.centerY - place.height / 2];
      const fill = isPhotoFrame(slot) ? photo : text;
      return `<rect x="${x}" y="${y}" width="${place.width}" height="${place.height}" fill="${fill}"/>`;
    });
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${boxes.join('')}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
