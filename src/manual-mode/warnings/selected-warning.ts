import { inject, Injectable, linkedSignal } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { WarningSelectionChange } from '@/projects/warnings/warning-navigation';
import { SelectWarningAction } from '../actions/select-warning-action';
import { UserActionRunner } from '../actions/user-action-runner';

/** The warning that a bar shows. Screens provide it. */
@Injectable()
export class SelectedWarning {
  private readonly runner = inject(UserActionRunner);
  private readonly selectWarningAction = inject(SelectWarningAction);
  private readonly selected = linkedSignal(this.selectWarningAction.chosen);

  readonly warning = this.selected.asReadonly();

  /** Customers are led only to those for which they have asked. */
  readonly select = ({ warning, userInput }: WarningSelectionChange): void => {
    this.selected.set(warning);
    if (!warning || !userInput) return;
    const event = { source: AnalyticsEventSource.WARNING };
    void this.runner.run(this.selectWarningAction, event, warning);
  };
}
