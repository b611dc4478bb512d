import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LibraryQuery } from '@/photos/library/library-query';
import { ToastService } from '@/ui/toast/toast-service';
import {
  CalendarProjectSetupPersistor,
  CalendarProjectSetupQuery,
} from '../project/calendar-project-setup';

/** Says once how many of the chosen photos have found no place in a new calendar. */
@Injectable({ providedIn: 'root' })
export class LeftOutPhotosMessage {
  private readonly setupQuery = inject(CalendarProjectSetupQuery);
  private readonly setupPersistor = inject(CalendarProjectSetupPersistor);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);

  show(): void {
    if (!this.setupQuery.getValue().showNotAllImagesAddedToast) return;
    this.setupPersistor.update({ showNotAllImagesAddedToast: false });
    const nof_images = this.libraryQuery.photos().filter(({ selected }) => !selected).length;
    if (nof_images === 0) return;
    const key = 'CALENDAR.TOAST.NOT_ALL_IMAGES_IN_CALENDAR';
    this.toastService.displayMessage(String(this.translateService.instant(key, { nof_images })));
  }
}
