import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { rotatedBoundingSize } from '@/core/geometry/geometry';
import { Degree, Radian } from '@/core/geometry/units';
import { listToMapById } from '@/core/util/collections';
import { ImagePlacement } from '@/model/image-placement';
import type { PageLayoutItem, ProjectLayout } from '@/model/project/layout';
import { isPhotoEntry, type PlaceablePhoto, type PlaceableResource } from '@/model/project/library';
import { TransformationEditor } from '@/photos/editor/transformation-editor';

interface PlacedProject {
  readonly library: readonly PlaceableResource[];
  readonly layout?: ProjectLayout | undefined;
}

interface PlacedEntry {
  readonly item: PageLayoutItem;
  readonly entry: PlaceableResource;
}

/**
 * Turned photos lie in turned frames. Here they lie in upright ones and are turned themselves, which
 * looks the same. What lies on no page is left out.
 */
export function withUprightFrames<Project extends PlacedProject>(project: Project): Project {
  const { library, layout } = project;
  if (!layout) return { ...project, library: [] };
  const entries = listToMapById(library);
  const placed = layout.pages.map(({ resources }) =>
    resources.flatMap((item) => {
      const entry = entries.get(item.placeableResourceId);
      return entry ? [isPhotoEntry(entry) ? upright(item, entry) : { item, entry }] : [];
    }),
  );
  const pages = layout.pages.map((page, index) => ({
    ...page,
    resources: (placed[index] ?? []).map(({ item }) => item),
  }));
  return {
    ...project,
    library: placed.flat().map(({ entry }) => entry),
    layout: { ...layout, pages },
  };
}

function upright(item: PageLayoutItem, entry: PlaceablePhoto): PlacedEntry {
  const { imagePlacement, resource } = entry;
  const { frameRotation, frameAspectRatio, imageTransformation } = imagePlacement;
  if (frameRotation === 0) return { item, entry };
  const size = rotatedBoundingSize(item.placement, Radian.fromDegree(frameRotation));
  const frame = frameAspectRatio.objectFitContain(resource.exif);
  const editor = new TransformationEditor(imageTransformation, resource.exif);
  const uprightPlacement = new ImagePlacement({
    ...imagePlacement,
    imageTransformation: editor.rotate(frameRotation, frame).matrix,
    frameAspectRatio: new AspectRatio(editor.turnedFrame(frameRotation, frame)),
    frameRotation: Degree(0),
  });
  return {
    item: { ...item, placement: { ...item.placement, ...size } },
    entry: { ...entry, imagePlacement: uprightPlacement },
  };
}
