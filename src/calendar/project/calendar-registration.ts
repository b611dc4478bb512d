import { inject, Injectable } from '@angular/core';
import type { ProductData } from '@/products/catalogue/product-data';
import { PagedProjectRegistration } from '@/projects/paged-projects/paged-project-registration';
import { EditedCalendarDesignActions } from '../design-settings/edited-calendar-design-actions';
import { CalendarHistory } from './calendar-history';
import { ApplyCalendarProjectLayoutQuery } from './calendar-layout';
import type { CalendarProject } from './calendar-project';
import { CalendarProjectQuery } from './calendar-project-store';

@Injectable({ providedIn: 'root' })
export class CalendarRegistration extends PagedProjectRegistration<CalendarProject> {
  private readonly layoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly editedDesignActions = inject(EditedCalendarDesignActions);

  override readonly kind = 'calendar';
  protected override readonly projectQuery = inject(CalendarProjectQuery);
  protected override readonly history = inject(CalendarHistory);

  protected override calculateLayout(project: CalendarProject, product: ProductData) {
    return this.layoutQuery.calculateLayout(project, product);
  }

  protected override reloadEditedDesign(): void {
    this.editedDesignActions.loadDataFromStore(false);
  }
}
