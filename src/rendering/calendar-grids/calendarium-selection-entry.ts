import { Component, inject, input, output } from '@angular/core';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { SelectableTile } from '@/ui/controls/choices/selectable-tile';
import { Safe } from '@/ui/pipes/safe';
import { CalendariumQuery } from './calendarium-query';
import type { CalendariumReference } from './calendariums';

/** Shows what a month looks like with a grid. */
@Component({
  selector: 'lv-calendarium-selection-entry',
  imports: [Safe, SelectableTile],
  template: `
    <lv-selectable-tile
      [label]="label()"
      [noPadding]="true"
      [selected]="selected()"
      (clicked)="clicked.emit()"
    >
      @if (preview(); as address) {
        <img alt="" [class.selected]="selected()" [src]="address | safe: 'url'" />
      }
    </lv-selectable-tile>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    lv-selectable-tile {
      height: 100%;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
      filter: grayscale(1);
      transition: filter var(--duration-fast);
    }

    .selected {
      filter: none;
    }
  `,
})
export class CalendariumSelectionEntryComponent {
  readonly calendarium = input.required<CalendariumReference>();
  readonly selected = input.required<boolean>();
  readonly legacyCalendariums = input.required<readonly CalendariumModel[]>();
  readonly product = input<ProductData>();
  /** Already translated. */
  readonly label = input<string>();
  readonly clicked = output();

  protected readonly preview = inject(CalendariumQuery).previewImageUrlFor(() => ({
    calendarium: this.calendarium(),
    legacyCalendariums: this.legacyCalendariums(),
    product: this.product(),
  }));
}
