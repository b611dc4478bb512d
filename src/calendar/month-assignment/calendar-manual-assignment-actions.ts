import { inject, Injectable } from '@angular/core';
import { Err, Ok, type Result } from '@/core/result';
import { groupBy } from '@/core/util/arrays';
import { newUuid } from '@/core/values';
import type { ResourceWarning } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';
import {
  CalendarProjectSetupPersistor,
  CalendarProjectSetupQuery,
  NO_ASSIGNED_MONTHS,
} from '../project/calendar-project-setup';
import { CalendarManualAssignmentQuery } from './calendar-manual-assignment-query';
import { MaxImageLimitExceededError, type PhotoAssignments } from './manual-assignment-entry';

/** Gives photos to the months of a calendar that is about to be made. */
@Injectable({ providedIn: 'root' })
export class CalendarManualAssignmentActions {
  private readonly query = inject(CalendarManualAssignmentQuery);
  private readonly setupQuery = inject(CalendarProjectSetupQuery);
  private readonly persistor = inject(CalendarProjectSetupPersistor);

  setPhotoErrors(photoErrors: readonly ResourceWarning[]): void {
    this.persistor.update({ photoErrors });
  }

  setAssignedManually(assignedManually: boolean): void {
    this.persistor.update({ assignedManually });
  }

  /** Takes over all assignments at once, or nothing when an entry would get too many photos. */
  changeSelection(
    assignments: PhotoAssignments,
    photos: readonly LoadedPhoto[],
  ): Result<void, MaxImageLimitExceededError> {
    const photoOf = new Map(photos.map((photo) => [photo.id, photo]));
    const given = [...assignments].flatMap(([id, names]) => {
      const photo = photoOf.get(id);
      return photo ? { photo, names } : [];
    });
    const targets = this.query.entries().map((entry) => {
      const taken = given.filter(({ names }) => names.includes(entry.name));
      return { entry, images: taken.map(({ photo }) => photo) };
    });
    const overfull = targets.find(({ entry, images }) => images.length > entry.limit);
    if (overfull) {
      return new Err(new MaxImageLimitExceededError(overfull.entry, overfull.images.length));
    }
    const [cover, ...months] = targets;
    this.persistor.update({
      cover: cover?.images[0],
      sections: months.map(({ images }) => ({ images })),
    });
    return new Ok(undefined);
  }

  /** A photo that was given to several months becomes several, so that each can be edited alone. */
  makeImagesUnique(): void {
    const { sections, cover, photoErrors } = this.setupQuery.getValue();
    const errorsOf = groupBy(photoErrors, ({ resourceId }) => resourceId);
    const newErrors: ResourceWarning[] = [];
    const toOwn = (photo: LoadedPhoto): LoadedPhoto => {
      const id = newUuid();
      const errors = errorsOf.get(photo.id) ?? [];
      newErrors.push(...errors.map((error) => ({ ...error, resourceId: id })));
      return { ...photo, id };
    };
    this.persistor.update({
      sections: sections.map(({ images }) => ({ images: images.map(toOwn) })),
      cover: cover && toOwn(cover),
      photoErrors: newErrors,
    });
  }

  reset(): void {
    this.persistor.update({
      cover: undefined,
      assignedManually: false,
      sections: NO_ASSIGNED_MONTHS,
    });
  }
}
