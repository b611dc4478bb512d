import { inject } from '@angular/core';
import type { PhotoResource } from '@/core/project-model/photo';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ManualModePhotoGalleryQuery } from './manual-mode-photo-gallery';
import { ManualModeQuery } from './manual-mode-query';

/** Finds the photos of the open project by their ids. To be called in an injection context. */
export function photosOfProject(): (id: string | undefined) => PhotoResource | undefined {
  const { projectId } = inject(ManualModeQuery);
  const { allResourcesMap } = inject(ManualModePhotoGalleryQuery);
  return (id = '') => {
    const stored = allResourcesMap().get(id);
    return stored && photoResourceMapper.backendToAutomaticMode(stored, projectId());
  };
}
