import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ManualModeHistory } from '../model/manual-mode-history';
import type { ManualModeUserActionEvent, UserAction } from './user-action';

/** For those who keep something in step with the document, but only write it with a new change. */
@Injectable({ providedIn: 'root' })
export class UndoRedoEvents {
  readonly undid$ = new Subject<void>();
  readonly redid$ = new Subject<void>();
}

@Injectable({ providedIn: 'root' })
@NamedLogger('UndoAction')
export class UndoAction implements UserAction {
  private readonly history = inject(ManualModeHistory);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly undoRedoEvents = inject(UndoRedoEvents);

  readonly canExecute = this.history.canUndo;

  __execute(event: ManualModeUserActionEvent): void {
    this.history.undo();
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.MANUAL_UNDO, event);
    this.undoRedoEvents.undid$.next();
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('RedoAction')
export class RedoAction implements UserAction {
  private readonly history = inject(ManualModeHistory);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly undoRedoEvents = inject(UndoRedoEvents);

  readonly canExecute = this.history.canRedo;

  __execute(event: ManualModeUserActionEvent): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.MANUAL_REDO, event);
    this.history.redo();
    this.undoRedoEvents.redid$.next();
  }
}
