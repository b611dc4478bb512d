import { inject, type Signal } from '@angular/core';
import type { AnalyticsEvent } from '@/core/analytics-events';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ManualModeHistory } from '../document/history';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { ManualModeSelectionQuery } from '../view/selection';
import type { ManualModeUserActionEvent, UserAction } from './user-action';

/** Changes the document. Is tracked also when it turns out that it cannot be executed. */
export abstract class EditingAction<Args = undefined> implements UserAction<Args> {
  protected readonly query = inject(ManualModeQuery);
  protected readonly selectionQuery = inject(ManualModeSelectionQuery);
  protected readonly history = inject(ManualModeHistory);
  protected readonly persistor = inject(ManualModePersistor);
  private readonly analyticsService = inject(AnalyticsService);

  abstract readonly canExecute: Signal<boolean>;

  /** Absent for what happens too often to be tracked. */
  protected abstract readonly analyticsEvent:
    AnalyticsEvent | ((args: Args) => AnalyticsEvent) | undefined;

  __execute(event: ManualModeUserActionEvent, args: Args): void | Promise<void> {
    const { analyticsEvent } = this;
    const tracked = typeof analyticsEvent === 'function' ? analyticsEvent(args) : analyticsEvent;
    if (tracked) this.analyticsService.trackAndLogEvent(this, tracked, event);
    return this.canExecute() ? this.edit(args) : undefined;
  }

  protected abstract edit(args: Args): void | Promise<void>;
}
