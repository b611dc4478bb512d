import { sumBy } from 'es-toolkit';
import { mergeClosest, mergePhotoGroups } from '@/analysis/groups/merge-photo-groups';
import type { LibraryPhotoGroup } from '@/analysis/groups/photo-group';
import { countWhere } from '@/core/util/collections';
import { ImagesPerPage, imagesPerPageRange } from '@/model/design-settings';
import { pageCountOf } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';

type PhotoGroups = readonly LibraryPhotoGroup[];

/**
 * Each chapter starts on a page of its own. Where a year has more days than the largest book has
 * pages, the closest days share a chapter: otherwise the last months would be missing.
 */
export function chaptersOfDays(days: PhotoGroups, { productVariants }: ProductData): PhotoGroups {
  const pages = Math.max(...productVariants.map(pageCountOf));
  let chapters = withoutEmptyChapters(days);
  while (chapters.length > Math.max(pages / 2, 1) && fewestPagesOf(chapters) > pages) {
    chapters = mergeClosest(chapters);
  }
  return chapters;
}

/** Days of which no photo is shown go with their neighbours; the customer still finds them there. */
function withoutEmptyChapters(days: PhotoGroups): PhotoGroups {
  const chapters: LibraryPhotoGroup[] = [];
  for (const day of days) {
    const previous = chapters.at(-1);
    const isMerged = previous && !(shownPhotosOf(previous) > 0 && shownPhotosOf(day) > 0);
    if (isMerged) chapters.splice(-1, 1, mergePhotoGroups(previous, day));
    else chapters.push(day);
  }
  return chapters;
}

function fewestPagesOf(chapters: PhotoGroups): number {
  const { max } = imagesPerPageRange(ImagesPerPage.most);
  return sumBy(chapters, (chapter) => Math.ceil(shownPhotosOf(chapter) / max));
}

function shownPhotosOf({ imageMetadata }: LibraryPhotoGroup): number {
  return countWhere(imageMetadata, ({ photo }) => photo.selected);
}
