import { Injectable } from '@angular/core';
import { Store } from '@/core/state/store';
import type { Section } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';

interface ImageDetailState {
  readonly selectedImageId: string | undefined;
  /** Whether to pass over photos that are not in use. */
  readonly hideUnUsedImages: boolean;
}

/** The photo on screen. Each product's image detail provides a store of its own. */
@Injectable()
export class ImageDetailStore extends Store<ImageDetailState> {
  constructor() {
    super('image-detail', 'screen', { selectedImageId: undefined, hideUnUsedImages: false });
  }
}

/** The photo on screen keeps its place even when it has just been left out. */
export function imageNavigationOrder(
  library: ReadonlyMap<string, Pick<PlaceableResource, 'selected'>>,
  sections: readonly Section[],
  showsAll: boolean,
  currentId: string,
): readonly string[] {
  if (showsAll) return sections.flatMap(({ items }) => items);
  return sections
    .filter(({ selected }) => selected)
    .flatMap(({ items }) => items)
    .filter((id) => id === currentId || library.get(id)?.selected);
}
