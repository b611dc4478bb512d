import {
  type FilteringSettings,
  PhotoSortOrder,
  type SortingSettings,
} from '@/ui/gallery-bar/gallery-settings';
import type { ProjectPhotoTile } from '../../document/project-photos';

type Tile = Pick<ProjectPhotoTile, 'name' | 'usageCount' | 'dateAdded' | 'dateTaken'>;

export function filteringSettingsToFn(settings: FilteringSettings): (tile: Tile) => boolean {
  const searched = comparable(settings.fileNameFilter.trim()).split('*');
  return ({ name, usageCount }) => {
    if (!hasInOrder(comparable(name), searched)) return false;
    if (usageCount === 0) return settings.showNotUsedImages;
    return usageCount === 1 ? settings.showAlreadyUsedImages : settings.showMultiUsedImages;
  };
}

/** Some systems write an accent as a letter of its own. */
function comparable(text: string): string {
  return text.normalize().toLowerCase();
}

/** A "*" stands for any characters between these parts. */
function hasInOrder(name: string, parts: readonly string[]): boolean {
  let end = 0;
  return parts.every((part) => {
    const start = name.indexOf(part, end);
    end = start + part.length;
    return start >= 0;
  });
}

/** Names are sorted as people read them, "2" before "10". */
export function sortingSettingsToFn(
  { order, ascending }: SortingSettings,
  language: string,
): (a: Tile, b: Tile) => number {
  const direction = ascending ? 1 : -1;
  const { compare } = new Intl.Collator(language, { numeric: true });
  switch (order) {
    case PhotoSortOrder.NAME:
      return (a, b) => direction * compare(a.name, b.name);
    case PhotoSortOrder.CREATION_DATE:
      return (a, b) => direction * (a.dateTaken - b.dateTaken);
    // The latest photos are looked for first.
    case PhotoSortOrder.ADDED_DATE:
      return (a, b) => direction * (b.dateAdded - a.dateAdded);
  }
}
