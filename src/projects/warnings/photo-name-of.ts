import { isPlacedResourceWarning, type ProjectWarning } from '@/model/project-warnings';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';

/** What the photo is called that a warning is about. Nothing, if it is about something else. */
export function photoNameOf(
  warning: ProjectWarning,
  library: ReadonlyMap<string, PlaceableResource>,
): string | undefined {
  if (!isPlacedResourceWarning(warning)) return undefined;
  const entry = library.get(warning.placeableResourceId);
  return entry && isPhotoEntry(entry) ? entry.resource.originalName : undefined;
}
