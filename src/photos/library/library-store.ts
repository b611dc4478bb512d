import { inject, Injectable } from '@angular/core';
import { EntityStore } from '@/core/state/store';
import { shallowEqual } from '@/core/util/equality';
import { ImagePlacement, type ImagePlacementFields, ImageTag } from '@/model/image-placement';
import {
  isPhotoEntry,
  LibraryVisibility,
  pageTagOf,
  type PlaceablePhoto,
  type PlaceableResource,
} from '@/model/project/library';

export interface LibraryRoot {
  readonly libraryVisibility: LibraryVisibility;
}

/** The photos and texts of the open project; pages and sections refer to them by id. */
@Injectable({ providedIn: 'root' })
export class LibraryStore extends EntityStore<PlaceableResource, LibraryRoot> {
  constructor() {
    super(
      'library-store',
      'open-project',
      { libraryVisibility: LibraryVisibility.SHOW_ALL_IMAGES },
      ({ id }) => id,
    );
  }

  /** A copy that says the same would make every picture of the entry load again. */
  protected override preUpdateEntity(
    previous: PlaceableResource,
    next: PlaceableResource,
  ): PlaceableResource {
    return shallowEqual(previous, next) ? previous : next;
  }
}

/** An id that the library does not have changes nothing. */
@Injectable({ providedIn: 'root' })
export class LibraryPersistor {
  private readonly store = inject(LibraryStore);

  replaceAllImages(entries: readonly PlaceableResource[]): void {
    this.store.set(entries);
  }

  upsertImages(entries: readonly PlaceableResource[]): void {
    this.store.upsert(entries);
  }

  removeByIds(ids: readonly string[]): void {
    this.store.remove(ids);
  }

  toggleImageSelection(id: string): void {
    this.change(id, (entry) => ({ ...entry, selected: !entry.selected }));
  }

  selectImage(id: string): void {
    this.change(id, (entry) => ({ ...entry, selected: true }));
  }

  /** Selects exactly these entries. */
  setSelectedImages(ids: readonly string[]): void {
    const chosen = new Set(ids);
    const changed = this.entries().filter(({ id, selected }) => selected !== chosen.has(id));
    this.store.upsert(changed.map((entry) => ({ ...entry, selected: !entry.selected })));
  }

  setImagePlacementOf(id: string, changes: Partial<ImagePlacementFields>): void {
    this.change(id, (entry) => ({
      ...entry,
      imagePlacement: new ImagePlacement({ ...entry.imagePlacement, ...changes }),
    }));
  }

  /** Removes all that is no photo. */
  clearStaticResources(): void {
    const others = this.entries().filter((entry) => !isPhotoEntry(entry));
    this.store.remove(others.map(({ id }) => id));
  }

  setVisibility(libraryVisibility: LibraryVisibility): void {
    this.store.update({ libraryVisibility });
  }

  placePhotoOnDoublePage(id: string): void {
    this.changePhoto(id, (photo) => withPageTag(photo, ImageTag.DOUBLE_PAGE_IMAGE));
  }

  placePhotoOnSinglePage(id: string): void {
    this.changePhoto(id, (photo) => withPageTag(photo, ImageTag.SINGLE_PAGE_IMAGE));
  }

  placePhotoOnNormalPage(id: string): void {
    this.changePhoto(id, (photo) =>
      pageTagOf(photo) ? { ...photo, tags: [], fillsSpread: false } : photo,
    );
  }

  private entries(): PlaceableResource[] {
    return [...this.store.getValue().entities.values()];
  }

  private change(id: string, change: (entry: PlaceableResource) => PlaceableResource): void {
    const entry = this.store.getValue().entities.get(id);
    if (entry) this.store.upsert([change(entry)]);
  }

  private changePhoto(id: string, change: (photo: PlaceablePhoto) => PlaceablePhoto): void {
    this.change(id, (entry) => (isPhotoEntry(entry) ? change(entry) : entry));
  }
}

function withPageTag(photo: PlaceablePhoto, tag: ImageTag): PlaceablePhoto {
  if (photo.tags.includes(tag)) return photo;
  return { ...photo, tags: [tag], fillsSpread: false };
}
