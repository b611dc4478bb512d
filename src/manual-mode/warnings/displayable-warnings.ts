import { sortBy } from 'es-toolkit';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { type ProjectWarning, WarningKind } from '@/model/project-warnings';
import { pageIndexOfWarning } from '../actions/select-warning-action';
import type { ManualModeDocument } from '../document/state';

/** In the order of the pages. What is wrong with a photo is told for each place where it lies. */
export function displayableWarnings(
  warnings: readonly ProjectWarning[],
  document: ManualModeDocument,
): readonly ProjectWarning[] {
  const photos = [...document.nodes.values()].filter(isPhotoNode);
  const placed = warnings.flatMap((warning): readonly ProjectWarning[] => {
    if (warning.type !== WarningKind.Resource) return [warning];
    return photos
      .filter(({ custom }) => custom.projectPageResource.resourceId === warning.resourceId)
      .map(({ id }) => ({
        type: WarningKind.PlacedResourceRuntime,
        warning: warning.warning,
        placeableResourceId: id,
      }));
  });
  return sortBy(placed, [(warning) => pageIndexOfWarning(warning, document) ?? 0]);
}
