import { inject, Injectable, signal } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { ProjectWarning } from '@/core/project-warnings';
import type { WarningSelectionChange } from '@/projects/warnings/warning-navigation';
import { SelectAllAction } from '../actions/select-warning-action';
import { UserActionRunner } from '../actions/user-action-runner';

/** The warning that a bar shows. Screens provide it. */
@Injectable()
export class SelectedWarning {
  private readonly runner = inject(UserActionRunner);
  private readonly selectAllAction = inject(SelectAllAction);
  private readonly selected = signal<ProjectWarning | undefined>(undefined);

  readonly warning = this.selected.asReadonly();

  /** Customers are led only to those for which they have asked. */
  readonly select = ({ warning, userInput }: WarningSelectionChange): void => {
    this.selected.set(warning);
    if (!warning || !userInput) return;
    const event = { source: AnalyticsEventSource.WARNING };
    void this.runner.run(this.selectAllAction, event, warning);
  };
}
