import { Location } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { singleFlight } from '@/core/async/concurrency-pool';
import { DeviceBackService } from '@/core/dom/device-back';
import { deepEqual } from '@/core/util/equality';
import { CalendariumSelectionComponent } from '@/rendering/calendar-grids/calendarium-selection';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { NavbarTransaction } from '@/ui/navigation/navbar-bars';
import { CalendarApplyToAllCalendariumsAction } from '../../actions/calendar/calendarium-actions';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeCalendariumQuery } from '../../document/calendarium-query';
import { ManualModeQuery } from '../../document/query';

/** Chooses one grid for all months. */
@Component({
  selector: 'lv-manual-mode-mobile-calendarium',
  imports: [CalendariumSelectionComponent, NavbarTransaction, PageStickySections, TranslatePipe],
  template: `
    <lv-page-sticky-sections>
      <lv-navbar-transaction lv-page-sticky-header (lvCancel)="leave()" (confirm)="confirm()">
        {{ 'CALENDAR.DESIGN.CALENDARIUM.TITLE' | translate }}
      </lv-navbar-transaction>
      <main lv-page-content>
        <lv-calendarium-selection
          [(selectedCalendarium)]="chosen"
          [availableCalendariums]="query.availableCalendariums()"
          [legacyCalendariums]="query.legacyCalendariums()"
          [product]="product()"
        />
      </main>
    </lv-page-sticky-sections>
  `,
  styles: `
    :host {
      display: block;
      height: 100dvh;
    }

    lv-calendarium-selection {
      --narrowest-tile: 160px;

      padding: var(--space-4);
    }
  `,
})
export class CalendariumScreen {
  private readonly location = inject(Location);
  private readonly runner = inject(UserActionRunner);
  private readonly applyToAllAction = inject(CalendarApplyToAllCalendariumsAction);

  protected readonly query = inject(ManualModeCalendariumQuery);
  protected readonly product = inject(ManualModeQuery).selectedProduct;
  private readonly present =
    this.query.selectedPageCalendariumReference() ?? this.query.calendariumReferenceOnFirstPage();
  protected readonly chosen = signal(this.present);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.leave());
  }

  /** Customers who think better of it can choose another one. */
  protected readonly confirm = singleFlight(async () => {
    const design = this.chosen();
    const isDone =
      deepEqual(design, this.present) ||
      (await this.runner.run(
        this.applyToAllAction,
        { source: AnalyticsEventSource.SIDEBAR },
        { design },
      ));
    if (isDone) this.leave();
  });

  protected leave(): void {
    this.location.back();
  }
}
