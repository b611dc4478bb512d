import type { Size, XywhRect } from '@/core/geometry/geometry';
import { ImagePlacement } from '@/model/image-placement';
import type { PlaceableResource } from '@/model/project/library';
import type { ProjectResource } from '@/model/project/resources';
import type { PackedPlacement } from './layout-image';

/** Titles and calendar grids come into the library with the layout. */
export function newStaticEntry(
  id: string,
  resource: ProjectResource,
  frame: Size,
): PlaceableResource {
  const imagePlacement = ImagePlacement.forFullImage(frame);
  return { id, resource, imagePlacement, selected: true, tags: [] };
}

/** They know their place and are not packed with the photos. */
export function fixedPlacement({ id }: { readonly id: string }, box: XywhRect): PackedPlacement {
  const { width, height } = box;
  return { ...box, image: { id, width, height, borderSize: 0, weight: 0, targetArea: 0 } };
}
