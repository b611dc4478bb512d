import { arraysEqual, groupBy } from '@/core/util/arrays';
import type { ProjectWarning } from '@/model/project-warnings';

type Warnings = readonly ProjectWarning[];

/** In this order, whatever order a warning was made in. */
const FIELDS = [
  'type',
  'warning',
  'pageIndex',
  'resourceId',
  'placeableResourceId',
  'message',
  'pageName',
];

/**
 * The new warnings, with the same objects for those that were there before, wherever they stood: a
 * customer has selected one of them. Two warnings that say the same remain two.
 */
export function keepKnownWarnings(previous: Warnings, next: Warnings): Warnings {
  const known = groupBy(previous, contentOf);
  const kept = next.map((warning) => known.get(contentOf(warning))?.shift() ?? warning);
  return arraysEqual(previous, kept) ? previous : kept;
}

function contentOf(warning: ProjectWarning): string {
  return JSON.stringify(warning, FIELDS);
}
