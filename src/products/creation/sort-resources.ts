import { unreachable } from '@/core/util/assertions';
import { photoDateOf, type LoadedPhoto } from '@/model/project/photo';

export enum ResourceSortBy {
  DATE = 'DATE',
  FILENAME = 'FILENAME',
}

export enum SortOrder {
  ASC = 'asc',
  DESC = 'desc',
}

type Comparison<Photo> = (a: Photo, b: Photo) => number;
type SortablePhoto = Pick<LoadedPhoto, 'creationDate' | 'exif' | 'originalName'>;

export function sortResources<Photo extends SortablePhoto>(
  photos: readonly Photo[],
  sortBy: ResourceSortBy,
  sortOrder: SortOrder,
  collation: string,
): Photo[] {
  const compare = comparisonFor(sortBy, collation);
  switch (sortOrder) {
    case SortOrder.ASC:
      return photos.toSorted(compare);
    case SortOrder.DESC:
      return photos.toSorted((a, b) => compare(b, a));
    default:
      return unreachable(sortOrder);
  }
}

function comparisonFor(sortBy: ResourceSortBy, collation: string): Comparison<SortablePhoto> {
  switch (sortBy) {
    case ResourceSortBy.DATE:
      return (a, b) => photoDateOf(a) - photoDateOf(b);
    case ResourceSortBy.FILENAME: {
      const { compare } = new Intl.Collator(collation, { numeric: true });
      return (a, b) => compare(a.originalName, b.originalName);
    }
    default:
      return unreachable(sortBy);
  }
}
