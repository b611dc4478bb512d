import { unreachable } from '@/core/util/assertions';
import { compareLocale } from '@/core/util/texts';
import { photoDateOf } from '@/model/project/photo';
import { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import type { ProductSpecification } from './product-specification';
import type { SinglePhotoEntry } from './single-photo';

export enum SinglePhotoSortBy {
  CREATION_DATE,
  NAME,
  FORMAT,
  ADDED_DATE,
}

export interface SinglePhotoSorting {
  readonly by: SinglePhotoSortBy;
  readonly order: SortOrder;
}

type Comparator = (a: SinglePhotoEntry, b: SinglePhotoEntry) => number;

export const sortByOptions = [
  { id: SinglePhotoSortBy.CREATION_DATE, label: 'SINGLE_PHOTOS_SORT.CREATION_DATE' },
  { id: SinglePhotoSortBy.NAME, label: 'SINGLE_PHOTOS_SORT.NAME' },
  { id: SinglePhotoSortBy.FORMAT, label: 'SINGLE_PHOTOS_SORT.FORMAT' },
  { id: SinglePhotoSortBy.ADDED_DATE, label: 'SINGLE_PHOTOS_SORT.ADDED_DATE' },
] as const;

/** Photos that are equal in this respect keep their order, whichever way the list is sorted. */
export function sortSinglePhotos<Photo extends SinglePhotoEntry>(
  photos: readonly Photo[],
  { by, order }: SinglePhotoSorting,
): Photo[] {
  return photos.toSorted(withSortOrder(order, singlePhotoComparator(by)));
}

function singlePhotoComparator(by: SinglePhotoSortBy): Comparator {
  switch (by) {
    case SinglePhotoSortBy.CREATION_DATE:
      return (a, b) => photoDateOf(a.photo.resource) - photoDateOf(b.photo.resource);
    case SinglePhotoSortBy.NAME:
      return (a, b) => compareLocale(a.photo.resource.originalName, b.photo.resource.originalName);
    case SinglePhotoSortBy.FORMAT:
      return (a, b) => compareFormats(a.productSpecification, b.productSpecification);
    case SinglePhotoSortBy.ADDED_DATE:
      return (a, b) => a.addedTimestamp - b.addedTimestamp;
    default:
      return unreachable(by);
  }
}

export function sortByFromImageSelection(sortBy: ResourceSortBy | undefined): SinglePhotoSortBy {
  return sortBy === ResourceSortBy.FILENAME
    ? SinglePhotoSortBy.NAME
    : SinglePhotoSortBy.CREATION_DATE;
}

function withSortOrder(order: SortOrder, compare: Comparator): Comparator {
  return order === SortOrder.ASC ? compare : (a, b) => -compare(a, b);
}

function compareFormats(a: ProductSpecification, b: ProductSpecification): number {
  return (
    comparePapers(a.paperFormat, b.paperFormat) ||
    compareLocale(a.printFinish, b.printFinish) ||
    compareLocale(a.printFormat, b.printFormat)
  );
}

function comparePapers(a: string, b: string): number {
  const [lengths, others] = [lengthsOf(a), lengthsOf(b)];
  const difference = lengths
    .map((length, index) => length - (others[index] ?? length))
    .find((value) => value !== 0);
  return difference ?? lengths.length - others.length;
}

function lengthsOf(paperFormat: string): number[] {
  return paperFormat
    .split('x')
    .map((length) => Number.parseInt(length, 10))
    .filter((length) => !Number.isNaN(length));
}
