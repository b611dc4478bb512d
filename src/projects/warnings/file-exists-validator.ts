import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import {
  defer,
  distinctUntilChanged,
  filter,
  fromEvent,
  merge,
  type Observable,
  skip,
  switchMap,
} from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { transaction } from '@/core/state/transaction';
import { arraysEqual, uniqueBy } from '@/core/util/arrays';
import { rememberByObject } from '@/core/util/remember';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { ImageRecord } from '@/photos/images/image-props';
import { ImageService } from '@/photos/images/image-service';
import { ReturnedImages } from '@/photos/images/returned-images';
import { type FileCheck, FileNotFoundPersistor, FileNotFoundQuery } from './file-not-found-store';

type Photos = readonly ImageRecord[];
type Warnings = readonly ResourceWarning[];

/** Finds photos whose files have gone from the device. */
@Injectable({ providedIn: 'root' })
@NamedLogger('FileExistsValidator')
export class FileExistsValidator {
  private readonly imageService = inject(ImageService);
  private readonly persistor = inject(FileNotFoundPersistor);
  private readonly query = inject(FileNotFoundQuery);
  private readonly logger = inject(Logger);

  constructor() {
    const document = inject(DOCUMENT);
    const returns$ = fromEvent(document, 'visibilitychange').pipe(
      filter(() => document.visibilityState === 'visible'),
    );
    const galleryChanges$ = toObservable(inject(ReturnedImages).count).pipe(skip(1));
    merge(returns$, galleryChanges$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.forgetAll());
  }

  /** With the cache, the device is asked only about photos that it was not asked about lately. */
  async checkForFileNotFoundWarnings(photos: Photos, usesCache = false): Promise<Warnings> {
    const distinct = uniqueBy(photos, ({ id }) => id);
    const asked = usesCache ? distinct.filter(({ id }) => !this.query.hasEntity(id)) : distinct;
    if (asked.length > 0) await this.ask(asked);
    return this.query.getMany(distinct.map(({ id }) => id)).flatMap(toWarnings);
  }

  /** Begins with an answer of the device, and then follows what any other check finds out. */
  checkForFileNotFoundWarnings$(photos: Photos, usesCache = false): Observable<Warnings> {
    const ids = photos.map(({ id }) => id);
    return defer(() => this.checkForFileNotFoundWarnings(photos, usesCache)).pipe(
      switchMap(() => this.query.selectMany(ids)),
      switchMap(() => this.checkForFileNotFoundWarnings(photos, true)),
      distinctUntilChanged(arraysEqual),
    );
  }

  private async ask(photos: Photos): Promise<void> {
    const warnings = await this.imageService.imagesExist(photos);
    const missing = warnings.map(({ resourceId }) => resourceId);
    transaction(() => {
      this.persistor.setWarningsFor(
        photos.map(({ id }) => id),
        'no-warning',
      );
      this.persistor.setWarningsFor(missing, 'has-warning');
    });
  }

  /** Whoever comes back may have deleted photos elsewhere, or brought some back. */
  private forgetAll(): void {
    this.logger.info(this, 'clearing file error cache');
    this.persistor.clear();
  }
}

/** The same objects for as long as the answer is the same. */
const toWarnings = rememberByObject(({ id, type }: FileCheck): Warnings => {
  const warning = WarningType.IMAGE_NOT_FOUND;
  return type === 'has-warning' ? [{ type: WarningKind.Resource, warning, resourceId: id }] : [];
});
