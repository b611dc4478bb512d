import type { Routes } from '@angular/router';

/** Below an open book, and below the analysis of the photos for a new one. */
export const designSettingsRoutes: Routes = [{ path: '', children: [] }];
