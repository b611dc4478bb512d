import { inject } from '@angular/core';
import type { PhotoResource } from '@/model/project/photo';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ProjectPhotosQuery } from './project-photos';
import { ManualModeQuery } from './query';

/** Finds the photos of the open project by their ids. To be called in an injection context. */
export function photosOfProject(): (id: string | undefined) => PhotoResource | undefined {
  const { projectId } = inject(ManualModeQuery);
  const { allResourcesMap } = inject(ProjectPhotosQuery);
  return (id = '') => {
    const stored = allResourcesMap().get(id);
    return stored && photoResourceMapper.backendToAutomaticMode(stored, projectId());
  };
}
