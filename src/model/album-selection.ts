import { endOfDay } from 'date-fns';
import { uniqueBy } from '@/core/util/arrays';
import { newUuid } from '@/core/values';

interface SelectableImage {
  readonly id: string;
  /** In milliseconds. */
  readonly creationDate: number;
}

interface CountedAlbum {
  readonly numberOfImages: number;
}

/** What a customer picked from one album of the gallery. */
export interface AlbumImageSelection<
  Album extends CountedAlbum = CountedAlbum,
  Image extends SelectableImage = SelectableImage,
> {
  readonly id: string;
  readonly album: Album;
  readonly selectedImages: readonly Image[];
  /** Set when the album was picked as a whole; `selectedImages` then does not count. */
  readonly selectAll: boolean;
  readonly groupSelected: boolean;
  readonly filterStartDate?: Date | undefined;
  readonly filterEndDate?: Date | undefined;
}

export function newAlbumSelection<Album extends CountedAlbum, Image extends SelectableImage>(
  album: Album,
): AlbumImageSelection<Album, Image> {
  return { id: newUuid(), album, selectedImages: [], selectAll: false, groupSelected: true };
}

export function isAlbumFullySelected(selection: AlbumImageSelection): boolean {
  const { album, selectAll, selectedImages } = selection;
  return selectAll || selectedImages.length === album.numberOfImages;
}

export function isAlbumSelectionEmpty({ selectAll, selectedImages }: AlbumImageSelection): boolean {
  return !selectAll && selectedImages.length === 0;
}

/** The picked images within the filter's days, both included. */
export function imagesInDateFilter<Image extends SelectableImage>(
  selection: AlbumImageSelection<CountedAlbum, Image>,
): readonly Image[] {
  const { filterStartDate, filterEndDate, selectedImages } = selection;
  if (!filterStartDate && !filterEndDate) return selectedImages;
  const from = filterStartDate?.getTime() ?? -Infinity;
  const to = filterEndDate ? endOfDay(filterEndDate).getTime() : Infinity;
  return selectedImages.filter(({ creationDate }) => from <= creationDate && creationDate <= to);
}

export function albumSelectionCount(selection: AlbumImageSelection): number {
  return selection.selectAll
    ? selection.album.numberOfImages
    : imagesInDateFilter(selection).length;
}

/** Every image once, though it may lie in several albums. */
export function selectedImagesOfGroups<Image extends SelectableImage>(
  selections: readonly AlbumImageSelection<CountedAlbum, Image>[],
): Image[] {
  const groups = selections.filter(({ groupSelected }) => groupSelected);
  return uniqueBy(groups.flatMap(imagesInDateFilter), ({ id }) => id);
}
