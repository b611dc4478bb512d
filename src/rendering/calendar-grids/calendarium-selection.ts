import { Component, computed, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { deepEqual } from '@/core/util/equality';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { CalendariumSelectionEntryComponent } from './calendarium-selection-entry';
import type { CalendariumReference } from './calendariums';

/** Chooses the grid of a month, or of all. */
@Component({
  selector: 'lv-calendarium-selection',
  imports: [CalendariumSelectionEntryComponent, TranslatePipe],
  template: `
    @for (calendarium of availableCalendariums(); track $index) {
      <lv-calendarium-selection-entry
        [calendarium]="calendarium"
        [label]="names()[$index] ?? 'CALENDAR.GRID.NUMBERED' | translate: { number: $index + 1 }"
        [legacyCalendariums]="legacyCalendariums()"
        [product]="product()"
        [selected]="$index === selectedIndex()"
        (clicked)="selectedCalendarium.set(calendarium)"
        (contextmenu)="contextMenuEmitter.emit([$event, calendarium])"
      />
    }
  `,
  styles: `
    :host {
      --narrowest-tile: 180px;

      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(var(--narrowest-tile), 100%), 1fr));
      grid-auto-rows: minmax(90px, auto);
      gap: 10px;
    }

    :host(.narrow) {
      --narrowest-tile: 90px;
    }
  `,
  host: { '[class]': 'tileStyle()' },
})
export class CalendariumSelectionComponent {
  readonly selectedCalendarium = model<CalendariumReference>();
  readonly availableCalendariums = input.required<readonly CalendariumReference[]>();
  readonly legacyCalendariums = input.required<readonly CalendariumModel[]>();
  readonly product = input<ProductData>();
  readonly tileStyle = input<'wide' | 'narrow'>('wide');
  readonly contextMenuEmitter = output<[PointerEvent, CalendariumReference]>();

  protected readonly selectedIndex = computed(() => {
    const selected = this.selectedCalendarium();
    return this.availableCalendariums().findIndex((candidate) => deepEqual(candidate, selected));
  });
  /** Only the grids of the first generation have names of their own. */
  protected readonly names = computed(() => {
    const byId = new Map(
      this.legacyCalendariums().map((grid) => [grid.id, grid.nameTranslationKey]),
    );
    return this.availableCalendariums().map((calendarium) =>
      calendarium.type === 'old' ? byId.get(calendarium.calendariumModelId) : undefined,
    );
  });
}
