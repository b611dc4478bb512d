import { inject, Injectable } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { Day } from '@/core/util/dates';
import type { ProductData } from '@/products/catalogue/product-data';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import type { ProductConfigurationFinalizer } from '@/products/selection/product-configuration-finalizer';
import { findProductCalendarium } from '@/rendering/calendar-grids/calendariums';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { beginningWith } from '../design-settings/calendar-design-settings';
import {
  EditedCalendarDesignPersistor,
  EditedCalendarDesignStore,
} from '../design-settings/edited-calendar-design-store';
import { CalendarPredefinedDesignSettingsActions } from '../predefined-designs/calendar-predefined-design-settings-actions';
import {
  CalendarProjectSetupPersistor,
  CalendarProjectSetupQuery,
} from '../project/calendar-project-setup';
import { CalendarStartDateDialogComponent } from './start-date-dialog';

/** Asks with which month a new calendar begins. */
@Injectable({ providedIn: 'root' })
export class CalendarStartDateFinalizer implements ProductConfigurationFinalizer {
  private readonly portalService = inject(PortalService);
  private readonly toastService = inject(ToastService);
  private readonly setupQuery = inject(CalendarProjectSetupQuery);
  private readonly setupPersistor = inject(CalendarProjectSetupPersistor);
  private readonly designStore = inject(EditedCalendarDesignStore);
  private readonly designPersistor = inject(EditedCalendarDesignPersistor);
  private readonly publicHolidays = inject(PublicHolidays).days;
  private readonly predefinedDesignSettingsActions = inject(
    CalendarPredefinedDesignSettingsActions,
  );

  async postProductConfiguration(product: ProductData): Promise<boolean> {
    // The new calendar begins with the shop's look and holidays; they come while the customer chooses.
    const loading = this.predefinedDesignSettingsActions.loadResources();
    const startDate = await this.portalService.openDialog(
      CalendarStartDateDialogComponent,
      this.designOfAnalysis()?.date ?? this.setupQuery.getValue().startDate,
    );
    if (!startDate) return false;
    await loading;
    if (this.publicHolidays().length === 0) {
      this.toastService.translateAndDisplayMessage('CALENDAR.DESIGN.HOLIDAYS.MISSING');
    }
    transaction(() => this.begin(startDate, product));
    return true;
  }

  private begin(startDate: Day, product: ProductData): void {
    this.setupPersistor.setupStartDate(startDate);
    const design = this.designOfAnalysis();
    if (!design) return;
    this.designPersistor.change({
      ...beginningWith(design, startDate, this.publicHolidays()),
      calendarium: findProductCalendarium(design.calendarium, product),
    });
    this.designPersistor.applyInAnalysis();
  }

  /** From an analysis that the customer has given up, maybe to take another format. */
  private designOfAnalysis() {
    const { analysisMode, settings } = this.designStore.getValue();
    return analysisMode ? settings : undefined;
  }
}
