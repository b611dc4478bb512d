import type { Provider, Type } from '@angular/core';
import type { Routes } from '@angular/router';
import {
  EDIT_IMAGE,
  ImageDetailActions,
  type ImageDetailMenu,
  ImageDetailMenus,
  ImageDetailQuery,
} from '@/photos/image-detail/image-detail-contracts';
import { imageDetailRoutes } from '@/photos/image-detail/image-detail-routes';
import { PagedProjectPersistor } from '../paged-project-store';
import { COVER_SKETCHES, CoverMenu, type CoverSketches } from './cover-menu';
import { PagedImageDetailActions } from './paged-image-detail-actions';
import { PagedImageDetailQuery } from './paged-image-detail-query';

interface PagedImageDetail {
  readonly query: Type<PagedImageDetailQuery>;
  readonly actions: Type<PagedImageDetailActions>;
  readonly projectPersistor: Type<PagedProjectPersistor>;
  /** Beside those that all have. */
  readonly menus?: readonly ImageDetailMenu[];
  readonly coverIconClass: string;
  /** The key of the question whether the photo belongs there. */
  readonly coverTitle: string;
  readonly coverSketches: CoverSketches;
}

/** `visit` provides the `IMAGE_DETAIL_VISIT` of the screen from which the photo is opened. */
export function pagedImageDetailRoutes(detail: PagedImageDetail, visit: Provider): Routes {
  const { query, actions, menus = [], coverIconClass, coverTitle, coverSketches } = detail;
  const coverMenu: ImageDetailMenu = {
    iconClass: coverIconClass,
    label: 'IMAGE.COVER.NAME',
    title: coverTitle,
    component: CoverMenu,
  };
  return imageDetailRoutes([
    query,
    actions,
    { provide: ImageDetailQuery, useExisting: query },
    { provide: PagedImageDetailQuery, useExisting: query },
    { provide: ImageDetailActions, useExisting: actions },
    { provide: PagedImageDetailActions, useExisting: actions },
    { provide: PagedProjectPersistor, useExisting: detail.projectPersistor },
    { provide: ImageDetailMenus, useValue: { menus: [...menus, EDIT_IMAGE, coverMenu] } },
    { provide: COVER_SKETCHES, useValue: coverSketches },
    visit,
  ]);
}
