import { Component, computed, inject, input } from '@angular/core';
import { linkedSignal, output, signal, untracked } from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS, MAT_NATIVE_DATE_FORMATS } from '@angular/material/core';
import { MatDatepicker, MatDatepickerInput, MatDatepickerIntl } from '@angular/material/datepicker';
import type { MatDatepickerInputEvent } from '@angular/material/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import { newUuid } from '@/core/values';
import { IconCalendar } from '../../icons/common-icons';
import { EuropeanDateAdapter, isWrittenAsDay, TranslatedDatepickerIntl } from './date-adapter';

/** Whole days show as a date, months without a day. */
function dateFormats() {
  const picker = inject(DatePicker);
  const { parse, display } = MAT_NATIVE_DATE_FORMATS;
  return {
    parse: {
      ...parse,
      get dateInput() {
        return { earliest: picker.min(), latest: picker.max() };
      },
    },
    display: {
      ...display,
      get dateInput() {
        const day = picker.onlyMonth() ? {} : { day: 'numeric' };
        return { ...day, month: 'numeric', year: 'numeric' };
      },
    },
  };
}

@Component({
  selector: 'lv-date-picker',
  imports: [IconCalendar, MatDatepicker, MatDatepickerInput, TranslatePipe],
  templateUrl: './date-picker.html',
  styleUrl: './date-picker.css',
  providers: [
    { provide: DateAdapter, useClass: EuropeanDateAdapter },
    { provide: MAT_DATE_FORMATS, useFactory: dateFormats },
    { provide: MatDatepickerIntl, useClass: TranslatedDatepickerIntl },
  ],
  host: { '[class.invalid]': 'isInvalid()', '[attr.aria-label]': 'null' },
})
export class DatePicker {
  readonly date = input<Date>();
  readonly min = input<Date>();
  readonly max = input<Date>();
  readonly onlyMonth = input(true);
  /** Where the day may be months away, the year is the shorter way to it. */
  readonly startView = input<'month' | 'year'>('month');
  readonly label = input<string | undefined>(undefined, { alias: 'aria-label' });
  readonly dateChange = output<Date | undefined>();

  protected readonly id = newUuid();
  private readonly unreadable = signal('');
  /** What was typed is no date, which is something else than an empty field. */
  readonly isUnreadable = computed(() => this.unreadable() !== '');
  /** What was typed is written well, but no such day exists. */
  readonly isMissingDay = computed(() => isWrittenAsDay(this.unreadable()));

  /** A text that is no date stays in the field, so that it can be mended. */
  protected readonly shownDate = linkedSignal<Date | undefined, Date | undefined>({
    source: this.date,
    computation: (date, previous) => (!date && untracked(this.unreadable) ? previous?.value : date),
  });

  protected readonly isInvalid = computed(() => {
    const [date, min, max] = [this.date(), this.min(), this.max()];
    return !!this.unreadable() || !!(date && ((min && date < min) || (max && date > max)));
  });

  protected changeText(event: MatDatepickerInputEvent<Date>, text: string, picker: Picker): void {
    this.unreadable.set(event.value ? '' : text.trim());
    this.changeDate(event.value, picker);
  }

  protected changeDate(date: Date | null, picker: Picker): void {
    picker.close();
    this.dateChange.emit(date ?? undefined);
  }
}

type Picker = MatDatepicker<Date>;
