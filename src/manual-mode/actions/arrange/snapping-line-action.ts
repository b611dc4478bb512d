import { inject, Injectable, signal } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ManualModeSnappingLinePersistor } from '../../view/snapping-line';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';

/** Changes how the page is worked on, not the page, and so cannot be undone. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SnappingLineAction')
export class SnappingLineAction implements UserAction {
  private readonly snappingLinePersistor = inject(ManualModeSnappingLinePersistor);
  private readonly analyticsService = inject(AnalyticsService);
  readonly canExecute = signal(true).asReadonly();

  __execute(event: ManualModeUserActionEvent): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SNAPPING_LINE_TOGGLE, event);
    this.snappingLinePersistor.toggleSnappingLinesEnabled();
  }
}
