import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ManualModeHistory } from '../document/history';
import { CanvasAnnouncer } from '../view/canvas-announcer';
import { ShownChange } from './shown-change';
import type { ManualModeUserActionEvent, UserAction } from './user-action';

@Injectable({ providedIn: 'root' })
@NamedLogger('UndoAction')
export class UndoAction implements UserAction {
  private readonly history = inject(ManualModeHistory);
  private readonly shownChange = inject(ShownChange);
  private readonly announcer = inject(CanvasAnnouncer);
  private readonly analyticsService = inject(AnalyticsService);

  readonly finishesGestures = true;
  readonly canExecute = this.history.canUndo;

  __execute(event: ManualModeUserActionEvent): void {
    this.shownChange.after(() => this.history.undo());
    this.announcer.tell('UNDONE');
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.MANUAL_UNDO, event);
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('RedoAction')
export class RedoAction implements UserAction {
  private readonly history = inject(ManualModeHistory);
  private readonly shownChange = inject(ShownChange);
  private readonly announcer = inject(CanvasAnnouncer);
  private readonly analyticsService = inject(AnalyticsService);

  readonly finishesGestures = true;
  readonly canExecute = this.history.canRedo;

  __execute(event: ManualModeUserActionEvent): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.MANUAL_REDO, event);
    this.shownChange.after(() => this.history.redo());
    this.announcer.tell('REDONE');
  }
}
