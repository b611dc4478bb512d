import type { Provider } from '@angular/core';
import type { Routes } from '@angular/router';
import {
  EDIT_IMAGE,
  ImageDetailActions,
  ImageDetailMenus,
  ImageDetailQuery,
} from '@/photos/image-detail/image-detail-contracts';
import { imageDetailRoutes } from '@/photos/image-detail/image-detail-routes';
import { PhotobookVisit } from '../project/photobook-visit';
import { CoverMenu } from './cover-menu';
import { IMAGE_DETAIL_VISIT, PhotobookImageDetailActions } from './photobook-image-detail-actions';
import { PhotobookImageDetailQuery } from './photobook-image-detail-query';
import { PlacementMenu } from './placement-menu';
import { StructureEditorStep } from './structure-editor-step';

const menus: ImageDetailMenus = {
  menus: [
    {
      iconClass: 'designer-icon-align',
      label: 'IMAGE.PLACE.NAME',
      title: 'IMAGE.PLACE.TITLE',
      component: PlacementMenu,
    },
    EDIT_IMAGE,
    {
      iconClass: 'designer-icon-cover',
      label: 'IMAGE.COVER.NAME',
      title: 'IMAGE.COVER.TITLE',
      component: CoverMenu,
    },
  ],
};

const photobookRoutes = (visit: Provider): Routes =>
  imageDetailRoutes([
    PhotobookImageDetailQuery,
    PhotobookImageDetailActions,
    { provide: ImageDetailQuery, useExisting: PhotobookImageDetailQuery },
    { provide: ImageDetailActions, useExisting: PhotobookImageDetailActions },
    { provide: ImageDetailMenus, useValue: menus },
    visit,
  ]);

export const overviewImageDetailRoutes = photobookRoutes({
  provide: IMAGE_DETAIL_VISIT,
  useExisting: PhotobookVisit,
});

export const structureEditorImageDetailRoutes = photobookRoutes({
  provide: IMAGE_DETAIL_VISIT,
  useClass: StructureEditorStep,
});
