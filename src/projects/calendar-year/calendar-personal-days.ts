import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { sortBy } from 'es-toolkit';
import type { Day } from '@/core/util/dates';
import { deepEqual } from '@/core/util/equality';
import type { SpecialDay } from '@/model/calendar-tables';
import { IconEdit, IconPlus } from '@/ui/icons/common-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { LvDate } from '@/ui/pipes/date-time';
import { PortalService } from '@/ui/portal/portal-service';
import { CalendarPersonalEventEditDialogComponent } from './personal-event-edit-dialog';

/** The customer's own days of a calendar. Whoever shows them keeps them. */
@Component({
  selector: 'lv-calendar-personal-days',
  imports: [IconEdit, IconPlus, IconRemove, LvDate, TranslatePipe],
  templateUrl: './calendar-personal-days.html',
  styleUrls: ['./special-days.css', './calendar-personal-days.css'],
  host: { '[class.minimalistic]': "appearance() === 'minimalistic'" },
})
export class CalendarPersonalDaysComponent {
  private readonly portalService = inject(PortalService);

  readonly personalDays = input<readonly SpecialDay[]>([]);
  readonly min = input.required<Day>();
  readonly max = input.required<Day>();
  /** Where the customer is about to add a day. */
  readonly suggestedDate = input<Day>();
  /** Those that are marked, but for whose names their month has no room. */
  readonly withoutName = input<readonly SpecialDay[]>([]);
  readonly appearance = input<'normal' | 'minimalistic'>('normal');
  readonly personalDaysChange = output<readonly SpecialDay[]>();

  protected async add(): Promise<void> {
    const day = await this.askFor();
    if (!day) return;
    this.personalDaysChange.emit(sortBy([...this.personalDays(), day], ['date']));
  }

  /** The day stays where it stands, so that the customer finds it again. */
  protected async edit(place: number): Promise<void> {
    const day = await this.askFor(this.personalDays()[place]);
    if (day && place < this.personalDays().length) {
      this.personalDaysChange.emit(this.personalDays().with(place, day));
    }
  }

  protected remove(place: number): void {
    this.personalDaysChange.emit(this.personalDays().toSpliced(place, 1));
  }

  /** Why a day is not printed as the customer has written it. */
  protected problemOf(day: SpecialDay): string | undefined {
    if (day.date < this.min() || day.date > this.max()) {
      return 'CALENDAR.DESIGN.EVENTS.OUTSIDE_CALENDAR';
    }
    const isNamed = !this.withoutName().some((other) => deepEqual(other, day));
    return isNamed ? undefined : 'CALENDAR.DESIGN.EVENTS.WITHOUT_NAME';
  }

  private askFor(day?: SpecialDay): Promise<SpecialDay | undefined> {
    const input = {
      min: this.min(),
      max: this.max(),
      suggestedDate: this.suggestedDate(),
      day,
    };
    return this.portalService.openDialog(CalendarPersonalEventEditDialogComponent, input);
  }
}
