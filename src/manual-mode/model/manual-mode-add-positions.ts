import { computed, inject, Injectable } from '@angular/core';
import type { PageNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import type { Point } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { ManualModeFeatureDataQuery } from './manual-mode-features';
import { ManualModeQuery } from './manual-mode-query';
import type { AddPositions } from './manual-mode-state';
import { ManualModeStore } from './manual-mode-store';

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
export function addOffsetStep({ common: { position } }: PageNode): Point<MM> {
  return { x: MM(position.width / 20), y: MM(position.height / 20) };
}

/** From where the first thing of each kind is placed on a page. */
export function defaultAddPoint({ common: { position } }: UserEditableAreaNode): Point<MM> {
  return { x: MM(position.width / 4), y: MM(position.height / 4) };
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
  getPositioningData(start: Point<MM>, page: PageNode): Positioning {
    const step = addOffsetStep(page);
    const { rotation } = this.featureDataQuery.rotatePageFeature();
    return {
      nodeRotation: Degree(0 - rotation),
      basePosition: { x: MM(start.x + step.x), y: MM(start.y + step.y) },
    };
  }
}
