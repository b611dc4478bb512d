import { inject } from '@angular/core';
import {
  manualModeNodeComponents,
  type NodeComponentOptions,
} from '@/canvas/nodes/manual-mode-node-components';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { ManualModeCalendarQuery } from './manual-mode-calendar-query';
import { ManualModePhotoGalleryQuery } from './manual-mode-photo-gallery';
import { ManualModeQuery } from './manual-mode-query';

/** Draws pages of the open project, with its photos and months. To be called in an injection context. */
export function projectNodeComponents(options: Omit<NodeComponentOptions, 'contents'> = {}) {
  const { projectId } = inject(ManualModeQuery);
  const { allResourcesMap } = inject(ManualModePhotoGalleryQuery);
  const photo = (id: string) => {
    const stored = allResourcesMap().get(id);
    return stored && photoResourceMapper.backendToAutomaticMode(stored, projectId());
  };
  const calendar = inject(ManualModeCalendarQuery);
  const monthOf = (gridId: string) => calendar.calendariumDatesByNodeId().get(gridId);
  const contents = { photo, monthOf, markedDays: calendar.markedDays };
  return manualModeNodeComponents({ ...options, contents });
}
