import { Injectable } from '@angular/core';
import { PagedProjectShoppingCartService } from '@/projects/paged-projects/paged-project-shopping-cart-service';
import type { CalendarProject } from '../project/calendar-project';

@Injectable({ providedIn: 'root' })
export class CalendarShoppingCartService extends PagedProjectShoppingCartService<CalendarProject> {
  protected override readonly mode = 'calendar';

  protected override titleOf({ designSettings }: CalendarProject): string {
    return designSettings.title;
  }
}
