import { inject, type Provider } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { commitOnLeaving } from '@/projects/current-project/commit-on-leaving';
import { ImageDetailComponent } from './image-detail';
import { ImageDetailActions, ImageDetailNavigationState } from './image-detail-contracts';
import { ImageDetailStore } from './image-detail-store';

/** Another screen says which photo to open. */
const openImage: CanActivateFn = () => {
  const state = inject(Router).currentNavigation()?.extras.state;
  if (!(state instanceof ImageDetailNavigationState)) return false;
  inject(ImageDetailActions).open(state);
  return true;
};

/** `providers` make up the product's `ImageDetailQuery`, `ImageDetailActions` and menus. */
export function imageDetailRoutes(providers: Provider[]): Routes {
  return [
    {
      path: '',
      providers: [ImageDetailStore, providers],
      canActivate: [openImage],
      canDeactivate: [commitOnLeaving(() => inject(ImageDetailActions).saveChanges())],
      component: ImageDetailComponent,
    },
  ];
}
