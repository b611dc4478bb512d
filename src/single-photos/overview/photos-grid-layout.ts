import { type Observable, of } from 'rxjs';
import { type ItemSize, VirtualScrollConfig } from '@/ui/scroll/virtual-scroll-config';
import type { SinglePhoto } from '../model/single-photo';

export enum TileType {
  /** Takes more photos. */
  DND,
  PHOTO,
}

export type GridTile =
  { readonly type: TileType.DND } | { readonly type: TileType.PHOTO; readonly photo: SinglePhoto };

interface GridContext {
  readonly hostWidth: number;
}

/** All cells are as large as an empty one, and their rows stand in the middle. */
export class SinglePhotoGridScrollConfig extends VirtualScrollConfig<
  GridTile | undefined,
  GridContext
> {
  override readonly referenceContextFactories = [() => undefined];
  override readonly trackBy = (index: number, tile: GridTile | undefined) =>
    tile?.type === TileType.PHOTO ? tile.photo.photo.id : Math.min(index, 1);

  override precomputedReferenceContextFactory(
    _sizes: unknown,
    _views: unknown,
    host: HTMLElement,
  ): GridContext {
    return { hostWidth: host.getBoundingClientRect().width };
  }

  override calculateColumnCount$(
    [cell]: readonly DOMRect[],
    context: GridContext | undefined,
  ): Observable<number> {
    if (!cell || !context) return of(1);
    return of(Math.max(Math.floor(context.hostWidth / cell.width) || 1, 1));
  }

  override containerPadding(
    [cell]: readonly DOMRect[],
    context: GridContext | undefined,
    columns: number,
  ): number {
    if (!cell || !context) return 0;
    return Math.max(Math.floor((context.hostWidth - cell.width * columns) / 2), 0);
  }

  sizeBy([cell]: readonly DOMRect[]): ItemSize {
    return { width: cell?.width ?? 0, height: cell?.height ?? 0 };
  }
}

/** The first new photo, unless it is a copy, which stands where the customer looks already. */
export function addedPhotoToShow(
  previous: readonly SinglePhoto[],
  photos: readonly SinglePhoto[],
): number | undefined {
  if (photos.length <= previous.length) return undefined;
  const known = new Set(previous.map(({ id }) => id));
  const pathAt = (index: number) => photos[index]?.photo.resource.originalPath;
  const index = photos.findIndex(({ id }, place) => {
    const isCopy = pathAt(place) === pathAt(place - 1);
    return !known.has(id) && (!isCopy || place === photos.length - 1);
  });
  return index < 0 ? undefined : index;
}
