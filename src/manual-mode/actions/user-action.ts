import type { Signal } from '@angular/core';
import type { AnalyticsEventSource } from '@/core/analytics-events';

export interface ManualModeUserActionEvent {
  readonly source: AnalyticsEventSource;
}

/** Runs after another action, with its event and without arguments. */
export type FollowupAction = UserAction<undefined, unknown>;

type FollowupActions = readonly FollowupAction[];

/**
 * Something that customers do. Screens and tools offer it while `canExecute` is true and hand it
 * to the `UserActionRunner`; nobody else calls `__execute`. What changes the document is written
 * in one `ManualModeHistory.step`.
 */
export interface UserAction<Args = undefined, Answer = void> {
  readonly canExecute: Signal<boolean>;
  /** Whether a drag that goes on, for example, has to be done before. */
  readonly finishesGestures?: boolean;
  readonly followupActions?:
    FollowupActions | ((args: Args) => FollowupActions | Promise<FollowupActions>);
  __execute(event: ManualModeUserActionEvent, args: Args): Answer | Promise<Answer>;
}

/** May be left out where an action takes none. */
export type ArgsOf<Args> = undefined extends Args ? [args?: Args] : [args: Args];
