import { computed, inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { ManualModeSelectionQuery } from '../../model/manual-mode-selection';
import { EditingAction } from '../editing-action';
import { ManualModeZIndexPersistor } from './manual-mode-z-index-persistor';

@Injectable({ providedIn: 'root' })
export class ManualModeZIndexManipulationQuery {
  private readonly selectionQuery = inject(ManualModeSelectionQuery);

  readonly canExecuteZIndexManipulationAction = computed(
    () =>
      this.selectionQuery.selectedNodes().length > 0 && !this.selectionQuery.isBackgroundSelected(),
  );
}

abstract class StackingAction extends EditingAction {
  protected readonly zIndexPersistor = inject(ManualModeZIndexPersistor);
  readonly canExecute = inject(ManualModeZIndexManipulationQuery)
    .canExecuteZIndexManipulationAction;

  protected override edit(): void {
    this.history.step(() => this.restack(this.selectionQuery.selectedNodeIds()));
  }

  protected abstract restack(ids: readonly string[]): void;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringToFrontAction')
export class BringToFrontAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_TO_FRONT;

  protected override restack(ids: readonly string[]): void {
    this.zIndexPersistor.bringNodesToFront(ids);
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringToBackAction')
export class BringToBackAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_TO_BACK;

  protected override restack(ids: readonly string[]): void {
    this.zIndexPersistor.bringNodesToBack(ids);
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringForwardAction')
export class BringForwardAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_FORWARD;

  protected override restack(ids: readonly string[]): void {
    this.zIndexPersistor.bringNodesForward(ids);
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringBackwardAction')
export class BringBackwardAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_BACKWARD;

  protected override restack(ids: readonly string[]): void {
    this.zIndexPersistor.bringNodesBackward(ids);
  }
}
