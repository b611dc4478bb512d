import type { Routes } from '@angular/router';

export const overviewImageDetailRoutes: Routes = [{ path: '', children: [] }];
