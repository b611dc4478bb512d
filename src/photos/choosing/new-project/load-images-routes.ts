import type { Routes } from '@angular/router';
import { LoadImageComponent } from './load-image';
import { skipImageSelectionGuard } from './skip-image-selection-guard';

export const loadImagesRoutes: Routes = [
  { path: '', canActivate: [skipImageSelectionGuard], component: LoadImageComponent },
];
