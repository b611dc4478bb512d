import { inject, Injectable } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { PlaceablePhoto } from '@/model/project/library';
import { LibraryQuery } from '@/photos/library/library-query';
import { PagedImageDetailActions } from '@/projects/paged-projects/image-detail/paged-image-detail-actions';
import type { Covers } from '@/projects/paged-projects/image-detail/paged-image-detail-query';
import { inNewDesign } from '../design-settings/calendar-in-new-design';
import {
  PersistedCalendarDesignPersistor,
  PersistedCalendarDesignQuery,
} from '../design-settings/persisted-calendar-design';
import { MonthLimit } from '../project/month-limit';

/** Selects photos as long as their month has room for them. */
@Injectable()
export class CalendarImageDetailActions extends PagedImageDetailActions {
  private readonly monthLimit = inject(MonthLimit);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly designQuery = inject(PersistedCalendarDesignQuery);
  private readonly designPersistor = inject(PersistedCalendarDesignPersistor);

  override toggleImageSelection(): void {
    this.monthLimit.tryChange(() => super.toggleImageSelection());
  }

  override updateImages(photos: readonly PlaceablePhoto[]): void {
    this.monthLimit.tryChange(() => super.updateImages(photos));
  }

  protected override setCovers({ front: [coverImageId] }: Covers): void {
    const designSettings = this.designQuery.settings();
    const present = { library: this.libraryQuery.images(), designSettings };
    const next = inNewDesign(present, { ...designSettings, coverImageId }, []);
    transaction(() => {
      this.libraryPersistor.replaceAllImages(next.library);
      this.designPersistor.setSettings(next.designSettings);
    });
  }
}
