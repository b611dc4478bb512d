import { computed, inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { EditingAction } from '../editing-action';
import { ManualModeZIndexPersistor } from './manual-mode-z-index-persistor';
import {
  bringBackward,
  bringForward,
  bringToBack,
  bringToFront,
  onlyIfSeen,
  type Restack,
} from './stacking';

abstract class StackingAction extends EditingAction {
  private readonly zIndexPersistor = inject(ManualModeZIndexPersistor);

  readonly canExecute = computed(
    () =>
      this.selectionQuery.selectedNodes().length > 0 && !this.selectionQuery.isBackgroundSelected(),
  );

  protected abstract readonly restack: Restack;

  protected override edit(): void {
    const ids = this.selectionQuery.selectedNodeIds();
    this.history.step(() => this.zIndexPersistor.restack(onlyIfSeen(this.restack), ids));
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringToFrontAction')
export class BringToFrontAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_TO_FRONT;
  protected readonly restack = bringToFront;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringToBackAction')
export class BringToBackAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_TO_BACK;
  protected readonly restack = bringToBack;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringForwardAction')
export class BringForwardAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_FORWARD;
  protected readonly restack = bringForward;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('BringBackwardAction')
export class BringBackwardAction extends StackingAction {
  protected readonly analyticsEvent = AnalyticsEvent.BRING_BACKWARD;
  protected readonly restack = bringBackward;
}
