import { computed, inject, Injectable } from '@angular/core';
import { frontCoverOf, type PageAndArea } from '@/canvas/document/page-nodes';
import type { Point } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { ManualModeFeatureDataQuery } from '../document/features';
import { ManualModeQuery } from '../document/query';
import type { AddPositions } from '../document/state';
import { ManualModeStore } from '../document/store';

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
    const step = addOffsetStep(shown);
    const { rotation } = this.featureDataQuery.rotatePageFeature();
    return {
      nodeRotation: Degree(0 - rotation),
      basePosition: { x: MM(start.x + step.x), y: MM(start.y + step.y) },
    };
  }
}
