import type { Routes } from '@angular/router';
import { Overview } from './overview';

export const overviewRoutes: Routes = [{ path: '', pathMatch: 'full', component: Overview }];
