import { computed, inject, Injectable } from '@angular/core';
import { frontCoverOf, type PageAndArea, regionForPosition } from '@/canvas/document/page-nodes';
import { isInRange, type Point, range, type Size, type XywhRect } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import type { NonEmptyArray } from '@/core/util/arrays';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeQuery } from '../document/query';
import type { AddPositions } from '../document/state';
import { ManualModeStore } from '../document/store';
import { partForNewText } from '../texts/text-room';

/** Where the last thing of each kind was added, and the context menu opened. */
@Injectable({ providedIn: 'root' })
export class ManualModeAddResourcesQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly positions = computed(() => this.query.pluginData().addResources ?? {});

  readonly lastContextMenuPosition = computed(() => this.positions().lastContextMenuPosition);
  readonly lastAddedPhotoPosition = computed(() => this.positions().lastAddedPhotoPosition);
  readonly lastAddedClipartPosition = computed(() => this.positions().lastAddedClipartPosition);
  readonly lastAddedTextPosition = computed(() => this.positions().lastAddedTextPosition);
}

type Position = Point<MM> | undefined;

@Injectable({ providedIn: 'root' })
export class ManualModeAddResourcesPersistor {
  private readonly store = inject(ManualModeStore);

  setLastAddedPhotoPosition(position: Position): void {
    this.set({ lastAddedPhotoPosition: position });
  }

  setLastAddedClipartPosition(position: Position): void {
    this.set({ lastAddedClipartPosition: position });
  }

  setLastAddedTextPosition(position: Position): void {
    this.set({ lastAddedTextPosition: position });
  }

  setLastContextMenuPosition(position: Position): void {
    this.set({ lastContextMenuPosition: position });
  }

  /** The next things begin where a page begins. */
  reset(): void {
    this.store.update(({ temporary }) => {
      temporary.pluginData.addResources = {};
    });
  }

  private set(position: AddPositions): void {
    this.store.update(({ temporary: { pluginData } }) => {
      pluginData.addResources = { ...pluginData.addResources, ...position };
    });
  }
}

/** How far things lie apart that are added one after the other. */
export function addOffsetStep(shown: PageAndArea): Point<MM> {
  const { width, height } = shown.page.common.position;
  const room = frontCoverOf(shown)?.width ?? width;
  return { x: MM(room / 20), y: MM(height / 20) };
}

/** New photos and stickers fit into a box of this size. */
export function newNodeBox({ page }: PageAndArea): Size<MM> {
  const { width, height } = page.common.position;
  return { width: MM(width / 3), height: MM(height / 3) };
}

/** After so many steps things begin below the ones that were added before. */
const STEPS_TO_NEXT_ROW = 5;

/** A step beside the last thing. Where the page ends, it goes on at the other side. */
export function nextAddPoint(last: Point<MM>, shown: PageAndArea): Point<MM> {
  const { width, height, right, bottom } = roomAround(last, shown);
  const box = newNodeBox(shown);
  const step = addOffsetStep(shown);
  const isRowFull = last.x + step.x > right;
  const nextX = last.x + step.x - (isRowFull ? width - box.width : 0);
  const nextY = last.y + step.y * (isRowFull ? STEPS_TO_NEXT_ROW : 1);
  return { x: MM(nextX), y: MM(nextY > bottom ? nextY - height + box.height : nextY) };
}

/** From one thing to the next of those that were dropped together. */
export function stepsFromDrop(
  start: Point<MM>,
  count: number,
  shown: PageAndArea,
): typeof nextAddPoint {
  if (count > STEPS_TO_NEXT_ROW) return nextAddPoint;
  const { right, bottom } = roomAround(start, shown);
  const { x: stepX, y: stepY } = addOffsetStep(shown);
  const wayX = start.x + (count - 1) * stepX > right ? -stepX : stepX;
  const wayY = start.y + (count - 1) * stepY > bottom ? -stepY : stepY;
  return ({ x, y }) => ({ x: MM(x + wayX), y: MM(y + wayY) });
}

/** The page on which a point lies, and how far right and down new things lie whole on it. */
function roomAround(point: Point, shown: PageAndArea) {
  const [first, second = first] = pagesOf(shown);
  const isOnFirst = isInRange(point.x, range(first.x, first.x + first.width));
  const { x, y, width, height } = isOnFirst ? first : second;
  const box = newNodeBox(shown);
  const [right, bottom] = [x + width - box.width / 2, y + height - box.height / 2];
  return { width, height, right, bottom };
}

/**
 * The pages that are seen, where none lies in a fold. The front of a cover comes first. The half for
 * the address is left out.
 */
export function pagesOf(shown: PageAndArea): NonEmptyArray<XywhRect<MM>> {
  const { userEditableArea: area } = shown;
  const front = frontCoverOf(shown);
  if (front) return [front, { ...front, x: MM(0) }];
  const [left, right] = [regionForPosition('Left', area), regionForPosition('Right', area)];
  const { width, height } = area.common.position;
  const whole = partForNewText(shown) ?? { x: MM(0), y: MM(0), width, height };
  return left && right ? [left, right] : [whole];
}

/** From where the first thing of each kind is placed: it comes to the middle of a front cover. */
export function defaultAddPoint(shown: PageAndArea): Point<MM> {
  const { width, height } = shown.userEditableArea.common.position;
  const front = frontCoverOf(shown);
  const x = front ? front.x + front.width / 2 - addOffsetStep(shown).x : width / 4;
  return { x: MM(x), y: MM(height / 4) };
}

/** Where the first of several things is added, and how all of them are turned. */
export interface Positioning {
  readonly basePosition: Point<MM>;
  readonly nodeRotation: Degree;
}

@Injectable({ providedIn: 'root' })
export class ManualModeResourceAddPositionQuery {
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);

  /** Upright on a page that is turned, and a step beside the latest thing of its kind. */
  getPositioningData(start: Point<MM>, shown: PageAndArea): Positioning {
    const { rotation } = this.featureDataQuery.rotatePageFeature();
    return { nodeRotation: Degree(0 - rotation), basePosition: nextAddPoint(start, shown) };
  }
}
