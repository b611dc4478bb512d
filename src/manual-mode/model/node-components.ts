import { inject } from '@angular/core';
import {
  manualModeNodeComponents,
  type NodeComponentOptions,
} from '@/canvas/nodes/manual-mode-node-components';
import { ManualModeCalendarQuery } from './manual-mode-calendar-query';
import { photosOfProject } from './photos-of-project';

/** Draws pages of the open project, with its photos and months. To be called in an injection context. */
export function projectNodeComponents(options: Omit<NodeComponentOptions, 'contents'> = {}) {
  const calendar = inject(ManualModeCalendarQuery);
  const monthOf = (gridId: string) => calendar.calendariumDatesByNodeId().get(gridId);
  const contents = { photo: photosOfProject(), monthOf, markedDays: calendar.markedDays };
  return manualModeNodeComponents({ ...options, contents });
}
