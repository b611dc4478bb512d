import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { Day } from '@/core/util/dates';
import { availableStartMonths, availableStartYears } from '@/projects/calendar-year/calendar-year';
import { CalendarStartDateSelection } from '@/projects/calendar-year/start-date-selection';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { defaultCalendarStartMonth } from './default-start-month';

/** Asks with which month a new calendar begins, and takes what was answered before. */
@Component({
  selector: 'lv-calendar-start-date-dialog',
  imports: [CalendarStartDateSelection, Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'CALENDAR.CUSTOMIZE_CALENDAR' | translate"
      [confirmLabel]="'COMMON.NEXT' | translate"
      [overflowHidden]="false"
      [showCancelTopRight]="canCancel"
      (confirmed)="close(startDate())"
      (cancelled)="close(undefined)"
    >
      <lv-calendar-start-date-selection
        [availableMonths]="months"
        [availableYears]="years"
        [startDate]="startDate()"
        (startDateChange)="startDate.set($event)"
      />
    </lv-modal>
  `,
})
export class CalendarStartDateDialogComponent extends PortalOverlay<
  Day | undefined,
  Day | undefined
> {
  /** A web shop brings its customers here with a product that is chosen already. */
  protected readonly canCancel = !inject(PlatformInformationService).isWeb();
  protected readonly months = availableStartMonths();
  protected readonly years = availableStartYears();
  protected readonly startDate = signal(defaultCalendarStartMonth(new Date()));

  override onOverlayInit(
    ...args: Parameters<PortalOverlay<Day | undefined, Day | undefined>['onOverlayInit']>
  ): void {
    super.onOverlayInit(...args);
    if (this.overlayInputData) this.startDate.set(this.overlayInputData);
  }

  override onDeviceBack(): void {
    this.close(undefined);
  }
}
