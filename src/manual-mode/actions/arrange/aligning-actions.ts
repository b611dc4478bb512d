import { computed, inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { ManualModeFeatureDataQuery } from '../../document/features';
import { EditingAction } from '../editing-action';
import {
  alignNodes,
  type AlignObjectsDirection,
  type DistributeDirection,
  distributeNodes,
} from './aligning';

abstract class ArrangingAction<Args> extends EditingAction<Args> {
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);

  protected readonly movableNodes = computed(() =>
    this.selectionQuery.selectedNodes().filter(({ common }) => common.modificationFlags.movable),
  );
  protected readonly isPageTurned = computed(
    () => this.featureDataQuery.currentPageOrientation() === 'PORTRAIT',
  );
}

/** Directions are those that the customer sees, also on a turned page. */
@Injectable({ providedIn: 'root' })
@NamedLogger('AlignObjectsAction')
export class AlignObjectsAction extends ArrangingAction<AlignObjectsDirection> {
  protected readonly analyticsEvent = AnalyticsEvent.ALIGN_OBJECTS;
  readonly canExecute = computed(() => this.movableNodes().length > 1);

  protected override edit(direction: AlignObjectsDirection): void {
    const aligned = alignNodes(this.movableNodes(), direction, this.isPageTurned());
    this.history.step(() => this.persistor.updateNodes(aligned));
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('DistributeObjectsAction')
export class DistributeObjectsAction extends ArrangingAction<DistributeDirection> {
  protected readonly analyticsEvent = AnalyticsEvent.DISTRIBUTE_OBJECTS;
  readonly canExecute = computed(() => this.movableNodes().length > 2);

  protected override edit(direction: DistributeDirection): void {
    const distributed = distributeNodes(this.movableNodes(), direction, this.isPageTurned());
    this.history.step(() => this.persistor.updateNodes(distributed));
  }
}
