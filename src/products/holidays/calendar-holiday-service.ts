import { inject, Injectable } from '@angular/core';
import { isValid, parseISO } from 'date-fns';
import { holidayResourceIds } from '@/core/resource-kinds';
import { appLocale, appTenant } from '@/core/tenant';
import { holidayFromBackend, type SpecialDay } from '@/model/calendar-tables';
import { StaticResourceService } from '@/resources/static-resource-service';

interface HolidayTexts {
  readonly HOLIDAY: Readonly<Record<string, string>>;
}

/** Each day stands in a group, by the key of its name. */
interface HolidaySet {
  readonly name: string;
  /** The name of the set whose days belong to this one as well. */
  readonly basedOn?: string | null;
  readonly holidays: Readonly<Record<string, Readonly<Record<string, string>>>>;
}

/** The public holidays of the chosen country. */
@Injectable({ providedIn: 'root' })
export class CalendarHolidayService {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly tenant = inject(appTenant);
  private readonly locale = inject(appLocale);

  async loadHolidays(): Promise<readonly SpecialDay[]> {
    const [textsId, setsId] = holidayResourceIds(this.tenant(), this.locale());
    const { HOLIDAY: names } = (await this.read(textsId)) as HolidayTexts;
    const sets = (await this.read(setsId)) as readonly HolidaySet[];
    const byName = new Map(sets.map((set) => [set.name, set]));
    const found: SpecialDay[] = [];
    let next = byName.values().next().value;
    // A set that leads back to an earlier one has nothing new to add.
    while (next && byName.delete(next.name)) {
      found.push(...daysOf(next, names));
      next = byName.get(next.basedOn ?? '');
    }
    return found;
  }

  private read(id: string): Promise<unknown> {
    return this.staticResourceService.getJsonResourceContent(id);
  }
}

/** A calendar with a day that has no date could not be saved. */
function daysOf({ holidays }: HolidaySet, names: HolidayTexts['HOLIDAY']): SpecialDay[] {
  return Object.values(holidays)
    .flatMap((group) => Object.entries(group))
    .map(([key, date]) => holidayFromBackend({ date, name: names[key] ?? key }))
    .filter(({ date }) => isValid(parseISO(date)));
}
