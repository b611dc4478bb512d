import { Component, computed, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { parseISO } from 'date-fns';
import { type Day, formatIsoDate } from '@/core/util/dates';
import { CalendarDayType, type SpecialDay } from '@/model/calendar-tables';
import { DatePicker } from '@/ui/controls/dates/date-picker';
import { InputTextComponent } from '@/ui/controls/text-fields/input-text';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { LvDate } from '@/ui/pipes/date-time';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface PersonalEventDialogInput {
  /** The first and the last day of the calendar. */
  readonly min: Day;
  readonly max: Day;
  /** From where the customer looks for a new day, if not from the first. */
  readonly suggestedDate?: Day | undefined;
  /** Absent where a new day is added. */
  readonly day?: SpecialDay | undefined;
}

const MAX_DESCRIPTION_LENGTH = 40;

/** One day of the customer's own; the enter key is enough to go on to the next. */
@Component({
  selector: 'lv-calendar-personal-event-edit-dialog',
  imports: [DatePicker, DialogShell, InputTextComponent, LvDate, TranslatePipe],
  templateUrl: './personal-event-edit-dialog.html',
  styleUrl: './personal-event-edit-dialog.css',
})
export class CalendarPersonalEventEditDialogComponent extends PortalOverlay<
  PersonalEventDialogInput,
  SpecialDay | undefined
> {
  protected readonly maxLength = MAX_DESCRIPTION_LENGTH;
  protected readonly description = signal('');
  /** Absent while what stands in the field is no date. */
  protected readonly date = signal<Day | undefined>(undefined);
  /** What is being written anew is only judged when it is done, and never bars the next tap. */
  protected readonly isWriting = signal(false);

  private readonly datePicker = viewChild.required(DatePicker);
  private readonly fault = computed(() => {
    const { min, max } = this.overlayInputData;
    const date = this.date();
    if (!date) {
      const isMissing = this.datePicker().isMissingDay();
      return isMissing ? 'CALENDAR.ERRORS.DAY_MISSING' : 'CALENDAR.ERRORS.DATE_INVALID';
    }
    return date < min || date > max ? 'CALENDAR.ERRORS.DATE_NOT_IN_CALENDAR_YEAR' : undefined;
  });
  protected readonly shown = computed(() => {
    const [date, min, max] = [this.date(), this.overlayInputData.min, this.overlayInputData.max];
    return {
      date: date === undefined ? undefined : parseISO(date),
      min: parseISO(min),
      max: parseISO(max),
    };
  });
  protected readonly problem = computed(() => (this.isWriting() ? undefined : this.fault()));

  override onOverlayInit(
    input: PersonalEventDialogInput,
    close: (day: SpecialDay | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.description.set(input.day?.description ?? '');
    this.date.set(input.day?.date ?? input.suggestedDate ?? input.min);
  }

  override onDeviceBack(): void {
    this.close(undefined);
  }

  protected choose(date: Date | undefined): void {
    this.isWriting.set(false);
    this.date.set(date && formatIsoDate(date));
  }

  protected confirm(event: Event): void {
    event.preventDefault();
    this.isWriting.set(false);
    const date = this.date();
    if (!date || this.fault()) return;
    this.close({ type: CalendarDayType.PERSONAL_DAY, date, description: this.description() });
  }
}
