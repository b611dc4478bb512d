import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { remembersFor } from '@/core/state/memories';
import { LibraryQuery } from '@/photos/library/library-query';
import { ToastService } from '@/ui/toast/toast-service';

/** Says once how many of the chosen photos have found no place in a new calendar. */
@Injectable({ providedIn: 'root' })
export class LeftOutPhotosMessage {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);
  private isDue = false;

  constructor() {
    remembersFor('open-calendar', () => (this.isDue = false));
  }

  /** It waits until the help is over. */
  prepare(): void {
    this.isDue = true;
  }

  show(): void {
    if (!this.isDue) return;
    this.isDue = false;
    const nof_images = this.libraryQuery.photos().filter(({ selected }) => !selected).length;
    if (nof_images === 0) return;
    const key = 'CALENDAR.TOAST.NOT_ALL_IMAGES_IN_CALENDAR';
    this.toastService.displayMessage(String(this.translateService.instant(key, { nof_images })));
  }
}
