import type { CenterRect, Size, XywhRect } from '@/core/geometry/geometry';
import { boundsOf, turnedCorners } from '@/core/geometry/polygon';
import {
  cornerRectToXywhRect,
  rectIntersection,
  xywhRectToCornerRect,
} from '@/core/geometry/rectangles';
import { type Degree, MM, Radian } from '@/core/geometry/units';
import { deepEqual } from '@/core/util/equality';
import type { RegionDistinction } from '@/products/catalogue/page-geometry';
import type { NodeCommon } from './manual-mode-node';

/** A part of a page before and after the page has changed its format. */
export interface RegionPair {
  readonly oldRegion: XywhRect<MM>;
  readonly newRegion: XywhRect<MM>;
}

/** What reaches less than this into a region does not lie there. */
const LEAST_OVERLAP = 0.5;

/** Where a page has halves, those say where things belong. */
export function pairRegionDistinctions(
  oldRegions: readonly RegionDistinction[] = [],
  newRegions: readonly RegionDistinction[] = [],
): RegionPair[] {
  const parts = newRegions.filter(({ type }) => type === 'PartialRegion');
  return (parts.length > 0 ? parts : newRegions).flatMap((part) => {
    const old = oldRegions.find(({ id }) => id === part.id);
    if (!old) return [];
    return [{ oldRegion: ownRegionOf(old, oldRegions), newRegion: ownRegionOf(part, newRegions) }];
  });
}

/** The left region of a cover has the spine in it, but only for backgrounds. */
function ownRegionOf(
  { position, region }: RegionDistinction,
  regions: readonly RegionDistinction[],
): XywhRect<MM> {
  const spine = regions.find((each) => each.position === 'Spine')?.region;
  return position === 'Left' && spine ? { ...region, width: MM(spine.x - region.x) } : region;
}

/** Puts a node to the same place of the regions on which it lies, in the same proportion. */
export function remapPositionToRegions(
  pairs: readonly RegionPair[],
  common: Pick<NodeCommon, 'position' | 'rotation' | 'modificationFlags'>,
): CenterRect<MM> {
  const { position, rotation, modificationFlags } = common;
  const touched = pairs.filter(({ oldRegion }) => liesOn(oldRegion, common));
  if (touched.length === 0) return position;
  const before = unionOf(touched.map(({ oldRegion }) => oldRegion));
  const after = unionOf(touched.map(({ newRegion }) => newRegion));
  if (deepEqual(before, after)) return position;
  const growth = { width: after.width / before.width, height: after.height / before.height };
  return {
    ...(modificationFlags.scalable ? grown(position, rotation, growth) : position),
    centerX: MM((position.centerX - before.x) * growth.width + after.x),
    centerY: MM((position.centerY - before.y) * growth.height + after.y),
  };
}

/**
 * A node that lies across its page grows in height by what the page grows in width. A tilted one
 * grows by powers of both, so that it is as before on a page that is.
 */
function grown({ width, height }: Size<MM>, rotation: Degree, growth: Size): Size<MM> {
  const angle = Radian.fromDegree(rotation);
  const [along, across] = [Math.cos(angle) ** 2, Math.sin(angle) ** 2];
  return {
    width: MM(width * growth.width ** along * growth.height ** across),
    height: MM(height * growth.width ** across * growth.height ** along),
  };
}

/** Whether a node reaches into a region. */
export function liesOn(
  region: XywhRect,
  { position, rotation }: Pick<NodeCommon, 'position' | 'rotation'>,
): boolean {
  const { min, max } = boundsOf(Object.values(turnedCorners(position, rotation)));
  const box = { topLeft: min, bottomRight: max };
  const overlap = rectIntersection(box, xywhRectToCornerRect(region));
  if (!overlap) return false;
  const { width, height } = cornerRectToXywhRect(overlap);
  return width >= LEAST_OVERLAP && height >= LEAST_OVERLAP;
}

function unionOf(regions: readonly XywhRect[]): XywhRect {
  const corners = regions.map(xywhRectToCornerRect);
  const { min, max } = boundsOf(corners.flatMap((each) => [each.topLeft, each.bottomRight]));
  return cornerRectToXywhRect({ topLeft: min, bottomRight: max });
}
