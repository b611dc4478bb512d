import { inject, Injectable } from '@angular/core';
import type { ProductConfigurationFinalizer } from '@/products/selection/product-configuration-finalizer-service';
import { PortalService } from '@/ui/portal/portal-service';
import { CalendarPredefinedDesignSettingsActions } from '../predefined-designs/calendar-predefined-design-settings-actions';
import { CalendarProjectSetupPersistor } from '../project/calendar-project-setup';
import { CalendarStartDateDialogComponent } from './start-date-dialog';

/** Asks with which month a new calendar begins. What was configured, such as add-ons, stays. */
@Injectable({ providedIn: 'root' })
export class CalendarStartDateFinalizer implements ProductConfigurationFinalizer {
  private readonly portalService = inject(PortalService);
  private readonly setupPersistor = inject(CalendarProjectSetupPersistor);
  private readonly predefinedDesignSettingsActions = inject(
    CalendarPredefinedDesignSettingsActions,
  );

  async postProductConfiguration(): Promise<boolean> {
    this.setupPersistor.reset();
    // The new calendar begins with the shop's look and holidays; they come while the customer chooses.
    const loading = this.predefinedDesignSettingsActions.loadResources();
    const startDate = await this.portalService.openDialog(CalendarStartDateDialogComponent);
    if (!startDate) return false;
    this.setupPersistor.setupStartDate(startDate);
    await loading;
    return true;
  }
}
