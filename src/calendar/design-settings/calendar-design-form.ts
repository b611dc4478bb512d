import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import type { Day } from '@/core/util/dates';
import { personalDayToBackend } from '@/model/calendar-tables';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { CalendarDateChangeCheckService } from '@/projects/calendar-year/calendar-date-change-check-service';
import { CalendarHolidays } from '@/projects/calendar-year/calendar-holidays';
import { CalendarPersonalDaysComponent } from '@/projects/calendar-year/calendar-personal-days';
import {
  availableStartMonths,
  availableStartYears,
  calendarEndDate,
} from '@/projects/calendar-year/calendar-year';
import { CalendarStartDateSelection } from '@/projects/calendar-year/start-date-selection';
import { DesignExit } from '@/projects/design-settings/design-exit';
import { DesignForm, DesignSection } from '@/projects/design-settings/design-form';
import { DesignSettingsCoverComponent } from '@/projects/design-settings/design-settings-cover';
import { DesignSettingsTitleComponent } from '@/projects/design-settings/design-settings-title';
import { RaisedPrintChoice } from '@/projects/design-settings/raised-print-choice';
import { RaisedPrintFtusComponent } from '@/projects/design-settings/raised-print-ftus';
import { CalendariumSelectionComponent } from '@/rendering/calendar-grids/calendarium-selection';
import {
  type CalendariumReference,
  legacyCalendariumsOf,
} from '@/rendering/calendar-grids/calendariums';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { CalendarColorSelection } from './calendar-color-selection';
import { CalendarStyleSelection } from './calendar-style-selection';
import { DesignDaysWithoutName } from './design-days-without-name';
import { EditedCalendarDesignActions } from './edited-calendar-design-actions';
import { EditedCalendarDesignQuery } from './edited-calendar-design-query';

/** The design of a calendar. The calendar takes it over when the screen is left. */
@Component({
  selector: 'lv-calendar-design-form',
  imports: [
    CalendarColorSelection,
    CalendarHolidays,
    CalendariumSelectionComponent,
    CalendarPersonalDaysComponent,
    CalendarStartDateSelection,
    CalendarStyleSelection,
    DesignForm,
    DesignSection,
    DesignSettingsCoverComponent,
    DesignSettingsTitleComponent,
    RaisedPrintChoice,
    RaisedPrintFtusComponent,
    TranslatePipe,
  ],
  templateUrl: './calendar-design-form.html',
  styles: `
    .narrow {
      max-width: 80ch;
    }

    /* As wide as the field for the title. */
    @media (width >= 1024px) {
      lv-calendar-start-date-selection {
        max-width: calc((60rem - var(--space-5)) / 2);
      }
    }
  `,
  providers: [DesignDaysWithoutName, DesignExit],
})
export class CalendarDesignForm {
  private readonly dateChangeCheck = inject(CalendarDateChangeCheckService);
  private readonly query = inject(EditedCalendarDesignQuery);

  protected readonly exit = inject(DesignExit);
  protected readonly actions = inject(EditedCalendarDesignActions);
  protected readonly product = inject(SelectedProductQuery).selectedProduct;
  protected readonly settings = this.query.settings;
  protected readonly daysWithoutName = inject(DesignDaysWithoutName).days;
  protected readonly endDate = computed(() => calendarEndDate(this.settings().date));
  protected readonly grids = computed(() => {
    const product = this.product();
    return product ? legacyCalendariumsOf(product) : [];
  });
  protected readonly gridReferences = computed(() => this.grids().map(({ id }) => referenceTo(id)));
  protected readonly gridReference = computed(() => referenceTo(this.settings().calendarium.id));

  protected readonly availableYears = availableStartYears();
  protected readonly availableMonths = availableStartMonths();

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.exit.cancel());
  }

  /** Personal days may lie outside the new twelve months. */
  protected async changeStart(date: Day): Promise<void> {
    const { analysisMode, settings } = this.query.getValue();
    const days = analysisMode ? [] : settings.personalDays.map(personalDayToBackend);
    const answer = await this.dateChangeCheck.checkForDateChangeIssues(date, days, false);
    if (answer !== DialogOutcome.Cancel) this.actions.setDate(date);
  }

  protected chooseGrid(chosen: CalendariumReference | undefined): void {
    const grid = this.grids().find(
      ({ id }) => chosen?.type === 'old' && id === chosen.calendariumModelId,
    );
    if (grid) this.actions.setCalendarium(grid);
  }
}

function referenceTo(calendariumModelId: string): CalendariumReference {
  return { type: 'old', calendariumModelId };
}
