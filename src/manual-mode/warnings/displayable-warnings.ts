import { sortBy } from 'es-toolkit';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { groupBy } from '@/core/util/arrays';
import { type ProjectWarning, WarningKind } from '@/model/project-warnings';
import { pageIndexFinder } from '../actions/select-warning-action';
import type { ManualModeDocument } from '../document/state';

/** In the order of the pages. What is wrong with a photo is told for each place where it lies. */
export function displayableWarnings(
  warnings: readonly ProjectWarning[],
  document: ManualModeDocument,
): readonly ProjectWarning[] {
  const photos = groupBy(
    [...document.nodes.values()].filter(isPhotoNode),
    ({ custom }) => custom.projectPageResource.resourceId,
  );
  const pageIndexOf = pageIndexFinder(document);
  const placed = warnings.flatMap((warning): readonly ProjectWarning[] => {
    if (warning.type !== WarningKind.Resource) return [warning];
    return (photos.get(warning.resourceId) ?? []).map(({ id }) => ({
      type: WarningKind.PlacedResourceRuntime,
      warning: warning.warning,
      placeableResourceId: id,
    }));
  });
  return sortBy(placed, [(warning) => pageIndexOf(warning) ?? 0]);
}
