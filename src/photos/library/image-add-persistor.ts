import { inject, Injectable } from '@angular/core';
import { newCloudImageId } from '@/core/resource-kinds';
import { transaction } from '@/core/state/transaction';
import { groupBy } from '@/core/util/arrays';
import { newUuid } from '@/core/values';
import type { ResourceWarning } from '@/model/project-warnings';
import { cloudProjectIdOf } from '@/model/project/cloud-marks';
import { newLibraryPhoto, type PlaceablePhoto } from '@/model/project/library';
import type { PhotoResource } from '@/model/project/photo';
import { RuntimeImageErrorPersistor } from '../images/runtime-image-errors';
import { LibraryPersistor } from './library-store';

export interface AddedPhotos {
  readonly photos: readonly PhotoResource[];
  /** What was found wrong with them while they were loaded. */
  readonly errors: readonly ResourceWarning[];
}

/** Adds photos to the open project. A photo that is already there is added once more. */
@Injectable({ providedIn: 'root' })
export class ImageAddPersistor {
  private readonly libraryPersistor = inject(LibraryPersistor);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);

  /** Each photo gets a group of its own, after the last one in use. */
  addPhotoResourcesToProject(
    { photos, errors }: AddedPhotos,
    lastGroupId: number,
  ): PlaceablePhoto[] {
    const errorsByPhoto = groupBy(errors, ({ resourceId }) => resourceId);
    const added = photos.map((photo, index) => {
      const copy = copyOf(photo, lastGroupId + index + 1);
      const ownErrors = errorsByPhoto.get(photo.id) ?? [];
      return {
        entry: newLibraryPhoto(copy),
        errors: ownErrors.map((error) => ({ ...error, resourceId: copy.id })),
      };
    });
    const entries = added.map(({ entry }) => entry);
    transaction(() => {
      this.runtimeImageErrorPersistor.addImageErrors(added.flatMap((each) => each.errors));
      this.libraryPersistor.upsertImages(entries);
    });
    return entries;
  }
}

function copyOf(photo: PhotoResource, groupId: number): PhotoResource {
  return {
    ...photo,
    id: cloudProjectIdOf(photo) ? newCloudImageId(photo.id) : newUuid(),
    structureData: { ...photo.structureData, groupId },
  };
}
