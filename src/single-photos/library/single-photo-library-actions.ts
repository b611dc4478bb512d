import { inject, Injectable } from '@angular/core';
import { remembersFor } from '@/core/state/memories';
import { newCloudImageId } from '@/core/resource-kinds';
import { transaction } from '@/core/state/transaction';
import { assertNonEmpty, groupBy, mostCommonValue } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import type { ResourceWarning } from '@/model/project-warnings';
import { cloudProjectIdOf } from '@/model/project/cloud-marks';
import { newLibraryPhoto, type PlaceablePhoto } from '@/model/project/library';
import { NO_GROUP_ID, type PhotoResource, toPhotoResource } from '@/model/project/photo';
import type { ChosenPhotos } from '@/photos/choosing/post-image-selection-finalizer';
import {
  RuntimeImageErrorPersistor,
  RuntimeImageErrorQuery,
} from '@/photos/images/runtime-image-errors';
import type { ProductSpecification } from '../model/product-specification';
import { type SinglePhotoEntry, SinglePhotoFactory } from '../model/single-photo';
import type { SinglePhotoSorting } from '../model/single-photo-sorting';
import { SinglePhotoLibraryQuery } from './single-photo-library-query';
import { SinglePhotoLibraryStore } from './single-photo-library-store';

/** All that customers do with their prints, but for the choice of products. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoLibraryActions {
  private readonly store = inject(SinglePhotoLibraryStore);
  private readonly query = inject(SinglePhotoLibraryQuery);
  private readonly imageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly imageErrorPersistor = inject(RuntimeImageErrorPersistor);
  /** The prints that a common quantity of 0 has left out, until any print is ordered again. */
  private leftOutTogether: readonly string[] = [];

  constructor() {
    remembersFor('open-photos', () => (this.leftOutTogether = []));
  }

  addSinglePhotos(entries: readonly SinglePhotoEntry[]): void {
    this.write(entries);
  }

  updateSelectionState(id: string, selected: boolean): void {
    this.change([id], (entry) => ({
      ...entry,
      quantity: selected ? entry.quantity || 1 : entry.quantity,
      photo: withSelection(entry.photo, selected),
    }));
  }

  updateQuantity(id: string, quantity: number): void {
    this.change([id], (entry) => withQuantity(entry, quantity));
  }

  /** Counts for all that is ordered; while nothing is, for what was before, else for everything. */
  updateAllPhotosQuantities(quantity: number): void {
    const ordered = this.query.selectedSinglePhotos();
    const leftOut = this.query.getMany(this.leftOutTogether);
    const all = this.query.allSinglePhotos();
    const [changed = []] = [ordered, leftOut, all].filter((prints) => prints.length > 0);
    const ids = changed.map(({ id }) => id);
    this.change(ids, (entry) => withQuantity(entry, quantity));
    if (quantity === 0) this.leftOutTogether = ids;
  }

  updatePlaceablePhoto(id: string, photo: PlaceablePhoto): void {
    this.change([id], (entry) => ({ ...entry, photo }));
  }

  /** A photo that is chosen among its similar ones is ordered at least once. */
  updateSimilarImages(photos: readonly PlaceablePhoto[]): void {
    const byId = new Map(photos.map((photo) => [photo.id, photo]));
    const changed = this.query.getAll({ filterBy: ({ photo }) => byId.has(photo.id) });
    this.change(
      changed.map(({ id }) => id),
      (entry) => {
        const photo = byId.get(entry.photo.id) ?? entry.photo;
        return { ...entry, photo, quantity: photo.selected ? entry.quantity || 1 : entry.quantity };
      },
    );
  }

  /** The copy stands beside its source, however the list is sorted. */
  duplicateSinglePhoto(id: string): void {
    const source = this.query.getEntity(id);
    assertDefined(source);
    const resource = distinctResource(source.photo.resource);
    const copy = { ...source, id: newUuid(), photo: { ...source.photo, id: newUuid(), resource } };
    transaction(() => {
      this.copyErrors(this.imageErrorQuery.getErrorsFor(source.photo.resource.id), resource);
      this.store.set(
        this.query.getAll().flatMap((entry) => (entry === source ? [entry, copy] : [entry])),
      );
    });
  }

  addLoadedPhotos({ photos, errors }: ChosenPhotos): void {
    const productSpecification = this.getCommonProductSpecification();
    const errorsOf = groupBy(errors, ({ resourceId }) => resourceId);
    transaction(() => {
      const added = photos.map((photo) => {
        const resource = distinctResource(toPhotoResource(photo));
        this.copyErrors(errorsOf.get(photo.id) ?? [], resource);
        return SinglePhotoFactory.create({
          photo: newLibraryPhoto(resource),
          productSpecification,
        });
      });
      this.write(added);
    });
  }

  setActivePhoto(active: string | undefined): void {
    this.store.update({ active });
  }

  setActiveWarningPhotoId(photoId: string | undefined): void {
    this.store.update({ activeWarning: photoId === undefined ? undefined : { photoId } });
  }

  setSorting(sorting: SinglePhotoSorting): void {
    this.store.update({ sorting });
  }

  setUnselectedPhotosVisible(unselectedPhotosVisible: boolean): void {
    this.store.update({ unselectedPhotosVisible });
  }

  setNameAndFormatVisible(nameAndFormatVisible: boolean): void {
    this.store.update({ nameAndFormatVisible });
  }

  /** New photos join as what most of the order is printed as. */
  private getCommonProductSpecification(): ProductSpecification {
    const selected = this.query.selectedSinglePhotos();
    const photos = selected.length > 0 ? selected : this.query.allSinglePhotos();
    const keys = photos.map(({ productSpecification }) => productSpecification.variantKey);
    const { commonValue } = mostCommonValue(assertNonEmpty(keys));
    const common = photos.find((photo) => photo.productSpecification.variantKey === commonValue);
    assertDefined(common);
    return common.productSpecification;
  }

  private copyErrors(errors: readonly ResourceWarning[], { id: resourceId }: PhotoResource): void {
    this.imageErrorPersistor.addImageErrors(errors.map((error) => ({ ...error, resourceId })));
  }

  private change(
    ids: readonly string[],
    change: (entry: SinglePhotoEntry) => SinglePhotoEntry,
  ): void {
    this.write(this.query.getMany(ids).map(change));
  }

  private write(entries: readonly SinglePhotoEntry[]): void {
    this.store.upsert(entries);
    if (entries.some(({ photo }) => photo.selected)) this.leftOutTogether = [];
  }
}

function withQuantity(entry: SinglePhotoEntry, quantity: number): SinglePhotoEntry {
  return { ...entry, quantity, photo: withSelection(entry.photo, quantity > 0) };
}

/** The same object if nothing changes, so that its picture need not load again. */
function withSelection(photo: PlaceablePhoto, selected: boolean): PlaceablePhoto {
  return photo.selected === selected ? photo : { ...photo, selected };
}

/** Each print has a photo of its own, which resembles no other. */
function distinctResource(photo: PhotoResource): PhotoResource {
  const id = cloudProjectIdOf(photo) ? newCloudImageId(photo.id) : newUuid();
  return { ...photo, id, structureData: { ...photo.structureData, groupId: NO_GROUP_ID } };
}
