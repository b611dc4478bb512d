import type { Routes } from '@angular/router';

export const overviewRoutes: Routes = [{ path: '', pathMatch: 'full', children: [] }];
