import { Component, computed, inject, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { deepEqual } from '@/core/util/equality';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { CalendariumQuery } from './calendarium-query';
import { CalendariumSelectionEntryComponent } from './calendarium-selection-entry';
import type { CalendariumReference } from './calendariums';

/** Chooses the grid of a month, or of all. */
@Component({
  selector: 'lv-calendarium-selection',
  imports: [CalendariumSelectionEntryComponent, TranslatePipe],
  template: `
    @for (each of named(); track $index) {
      <lv-calendarium-selection-entry
        [calendarium]="each.calendarium"
        [label]="each.name | translate: { number: each.number }"
        [legacyCalendariums]="legacyCalendariums()"
        [product]="product()"
        [selected]="$index === selectedIndex()"
        (clicked)="selectedCalendarium.set(each.calendarium)"
        (contextmenu)="contextMenuEmitter.emit([$event, each.calendarium])"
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
  private readonly query = inject(CalendariumQuery);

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
  protected readonly named = computed(() =>
    this.query.namedCalendariums(this.availableCalendariums(), this.legacyCalendariums()),
  );
}
