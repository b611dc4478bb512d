import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import {
  hasActiveProjectGuard,
  unsavedChangesGuard,
} from '@/projects/current-project/project-guards';
import { SinglePhotosComponent } from './overview/single-photos';
import { SinglePhotoRegistration } from './project/single-photo-registration';

const enterSinglePhotos: CanActivateFn = () => {
  inject(SinglePhotoRegistration).setProjectStore();
  return true;
};

export const singlePhotosRoutes: Routes = [
  {
    path: '',
    canActivate: [enterSinglePhotos, hasActiveProjectGuard],
    canDeactivate: [unsavedChangesGuard],
    component: SinglePhotosComponent,
  },
];
