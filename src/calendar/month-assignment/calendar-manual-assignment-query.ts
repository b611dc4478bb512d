import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { monthAfterStart, monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
import type { LoadedPhoto } from '@/model/project/photo';
import { CalendarConstraintsQuery } from '../project/calendar-constraints-query';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';
import type { ManualAssignmentEntry, PhotoAssignments } from './manual-assignment-entry';

/** Which photo the customer has given to which month. */
@Injectable({ providedIn: 'root' })
export class CalendarManualAssignmentQuery {
  private readonly setupQuery = inject(CalendarProjectSetupQuery);
  private readonly setup = this.setupQuery.state;
  private readonly constraintsQuery = inject(CalendarConstraintsQuery);
  private readonly translateService = inject(TranslateService);

  /** The cover, then the months in the order of the calendar. */
  readonly entries = computed((): readonly ManualAssignmentEntry[] => [
    this.coverEntry(),
    ...this.sectionEntries(),
  ]);
  readonly assignments = computed(() => assignmentsOf(this.entries()));

  /** Month by month, the cover last; a photo stands here once for each of its entries. */
  readonly images = computed((): readonly LoadedPhoto[] => {
    const { sections, cover } = this.setup();
    return [...sections.flatMap(({ images }) => images), ...(cover ? [cover] : [])];
  });
  readonly hasEverySectionAtLeastOneItem = computed(() =>
    this.setup().sections.every(({ images }) => images.length > 0),
  );

  private readonly coverEntry = computed((): ManualAssignmentEntry => {
    const { cover } = this.setup();
    const name = this.translate('CALENDAR.ASSIGNMENT.COVER');
    return { type: 'cover', name, items: cover ? [cover] : [], limit: 1 };
  });

  private readonly sectionEntries = computed(() => {
    const startDate = this.setupQuery.startDate();
    return this.setup().sections.map(({ images }, index): ManualAssignmentEntry => {
      const date = monthAfterStart(index, startDate);
      const name = this.translate(monthTranslationKey(partsOfDay(date).month));
      const limit = this.constraintsQuery.maxImagesPerPage();
      return { type: 'date', date, name, items: images, limit };
    });
  });

  private translate(key: string): string {
    return String(this.translateService.instant(key));
  }
}

function assignmentsOf(entries: readonly ManualAssignmentEntry[]): PhotoAssignments {
  const assignments = new Map<string, string[]>();
  for (const { name, items } of entries) {
    for (const { id } of items) assignments.set(id, [...(assignments.get(id) ?? []), name]);
  }
  return assignments;
}
