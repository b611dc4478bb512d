import { computed, inject } from '@angular/core';
import {
  manualModeNodeComponents,
  type NodeComponentOptions,
} from '@/canvas/nodes/manual-mode-node-components';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ManualModeCalendarQuery } from './calendar-query';
import { photosOfProject } from './photos-of-project';
import { ManualModeQuery } from './query';

/** Draws pages of the open project, with its photos and months. To be called in an injection context. */
export function projectNodeComponents(options: Omit<NodeComponentOptions, 'contents'> = {}) {
  const calendar = inject(ManualModeCalendarQuery);
  const monthOf = (gridId: string) => calendar.calendariumDatesByNodeId().get(gridId);
  const contents = { photo: photosOfProject(), monthOf, markedDays: calendar.markedDays };
  return manualModeNodeComponents({ ...options, contents, raisedPrintColor: raisedPrintColor() });
}

/** As it is ordered, also while the project itself does not name the add-on. */
function raisedPrintColor() {
  const query = inject(ManualModeQuery);
  const addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  return computed(() => {
    const { selectedAddOns } = query.metadata();
    return addOnOptionsQuery.raisedPrintOptionFor(query.selectedProduct(), selectedAddOns)?.color;
  });
}
