import type { Routes } from '@angular/router';
import { CalendarOverview } from './calendar-overview';

export const calendarOverviewRoutes: Routes = [
  { path: '', pathMatch: 'full', component: CalendarOverview },
];
