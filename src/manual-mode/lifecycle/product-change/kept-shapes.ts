import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isClipartNode, isFramePhotoNode } from '@/canvas/document/node-kinds';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { CenterRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import type { ShapeInPlace } from '@/model/project/stored-project';
import { placedAt, withNodes } from '../../document/node-changes';
import { isSameSize, shapeInPlace } from '../../document/shape-in-place';
import type { ManualModeDocument } from '../../document/state';

interface KeptShapes {
  readonly nodes: NodeMap;
  /** By the ids of their nodes. */
  readonly shapesInPlaces: Readonly<Record<string, ShapeInPlace>>;
}

/**
 * On pages of another shape cliparts would be distorted, and photos cut in another way. They fill as
 * much of their new places as they can, and all of the old ones when the pages are as before.
 */
export function withKeptShapes(
  { nodes: before, app }: ManualModeDocument,
  after: NodeMap,
  keepsPhotos: boolean,
): KeptShapes {
  const { shapesInPlaces: known = {} } = app.metadata.featureData;
  const kept = [...after.values()].flatMap((node) => {
    const old = before.get(node.id)?.common.position;
    const keepsShape = isClipartNode(node) || (keepsPhotos && isFramePhotoNode(node));
    return old && keepsShape ? [{ node, shape: shapeOn(node, old, known[node.id]) }] : [];
  });
  const changed = kept.filter(
    ({ node }) => before.get(node.id)?.common.position !== node.common.position,
  );
  return {
    nodes: withNodes(
      after,
      changed.map(({ node, shape }) => placedAt(node, { ...node.common.position, ...shape.size })),
    ),
    shapesInPlaces: Object.fromEntries(
      kept
        .filter(({ shape }) => !isSameSize(shape.size, shape.place))
        .map(({ node, shape }) => [node.id, shape]),
    ),
  };
}

/** The place grows with the page. */
function shapeOn(
  { common: { position } }: ManualModeNode,
  old: CenterRect,
  known: ShapeInPlace | undefined,
): ShapeInPlace<MM> {
  const { size, place } = shapeInPlace(old, known);
  const newPlace = {
    width: MM((place.width * position.width) / old.width),
    height: MM((place.height * position.height) / old.height),
  };
  return { size: new AspectRatio(size).objectFitContain(newPlace), place: newPlace };
}
