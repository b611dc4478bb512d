import { inject, type Provider } from '@angular/core';
import { IMAGE_DETAIL_VISIT } from '@/projects/paged-projects/image-detail/paged-image-detail-actions';
import { pagedImageDetailRoutes } from '@/projects/paged-projects/image-detail/paged-image-detail-routes';
import { StructureEditorStep } from '@/projects/paged-projects/image-detail/structure-editor-step';
import { PhotobookHistory } from '../project/photobook-history';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';
import { PhotobookVisit } from '../project/photobook-visit';
import { PhotobookImageDetailActions } from './photobook-image-detail-actions';
import { PhotobookImageDetailQuery } from './photobook-image-detail-query';
import { PlacementMenu } from './placement-menu';
import { coverSketches } from './sketches';

const photobookRoutes = (visit: Provider) =>
  pagedImageDetailRoutes(
    {
      query: PhotobookImageDetailQuery,
      actions: PhotobookImageDetailActions,
      projectPersistor: PhotobookProjectPersistor,
      menus: [
        {
          iconClass: 'designer-icon-place',
          label: 'IMAGE.PLACE.NAME',
          title: 'IMAGE.PLACE.TITLE',
          component: PlacementMenu,
        },
      ],
      coverIconClass: 'designer-icon-cover',
      coverTitle: 'IMAGE.COVER.TITLE.BOOK',
      coverSketches,
    },
    visit,
  );

export const overviewImageDetailRoutes = photobookRoutes({
  provide: IMAGE_DETAIL_VISIT,
  useExisting: PhotobookVisit,
});

export const structureEditorImageDetailRoutes = photobookRoutes({
  provide: IMAGE_DETAIL_VISIT,
  useFactory: () => new StructureEditorStep(inject(PhotobookHistory).sections),
});
