import { inject } from '@angular/core';
import {
  manualModeNodeComponents,
  type NodeComponentOptions,
} from '@/canvas/nodes/manual-mode-node-components';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ManualModePhotoGalleryQuery } from './manual-mode-photo-gallery';
import { ManualModeQuery } from './manual-mode-query';

/** Draws pages of the open project, with its photos. To be called in an injection context. */
export function projectNodeComponents(options: Omit<NodeComponentOptions, 'contents'> = {}) {
  const { projectId } = inject(ManualModeQuery);
  const { allResourcesMap } = inject(ManualModePhotoGalleryQuery);
  const photo = (id: string) => {
    const stored = allResourcesMap().get(id);
    return stored && photoResourceMapper.backendToAutomaticMode(stored, projectId());
  };
  return manualModeNodeComponents({ ...options, contents: { photo } });
}
