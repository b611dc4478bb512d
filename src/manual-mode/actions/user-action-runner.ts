import { inject, Injectable } from '@angular/core';
import { finishOpenGestures } from '@/canvas/tools/open-gestures';
import { ConcurrencyPool } from '@/core/async/concurrency-pool';
import { CompletablePromise } from '@/core/async/promises';
import { sleep } from '@/core/async/timing';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ManualModeHistory } from '../document/history';
import { ReadableText } from '../texts/readable-text';
import type { ArgsOf, ManualModeUserActionEvent, UserAction } from './user-action';

/** Quicker actions show no overlay, which would only flicker. */
const OVERLAY_DELAY_MS = 250;
/** So long texts may be looked at without one, as the customer may still hold down a key. */
const UNSEEN_MS = 1000;

/** Runs one action after the other, in the order in which they come. */
@Injectable({ providedIn: 'root' })
@NamedLogger('UserActionRunner')
export class UserActionRunner {
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);
  private readonly history = inject(ManualModeHistory);
  private readonly readableText = inject(ReadableText);
  private readonly turns = new ConcurrencyPool(1);
  /** Actions that wait for their turn count as well. */
  private readonly running: unknown[] = [];
  private loadingSpinnerBlocked = 0;
  private closeOverlay: (() => void) | undefined;

  /** Does not ask whether the action can be executed. */
  async run<Args, Answer>(
    action: UserAction<Args, Answer>,
    event: ManualModeUserActionEvent,
    ...[args]: ArgsOf<Args>
  ): Promise<Answer> {
    if (action.finishesGestures) finishOpenGestures();
    this.running.push(action);
    this.updateOverlay();
    const turn = await this.turns.acquireToken();
    try {
      return await this.execute(action, event, args as Args);
    } finally {
      turn.release();
      this.running.splice(this.running.indexOf(action), 1);
      this.updateOverlay();
    }
  }

  /** For the parts of an action that wait for the customer or show their own progress. */
  async withoutLoadingSpinner<T>(work: () => Promise<T>): Promise<T> {
    if (this.running.length === 0) {
      this.logger.error(this, 'withoutLoadingSpinner should not be called outside UserActions');
    }
    this.loadingSpinnerBlocked++;
    this.updateOverlay();
    try {
      return await work();
    } finally {
      this.loadingSpinnerBlocked--;
      this.updateOverlay();
    }
  }

  acquireIdlePromise(): Promise<void> {
    return this.turns.acquireIdlePromise();
  }

  private updateOverlay(): void {
    if (this.running.length > 0 && this.loadingSpinnerBlocked === 0) {
      this.closeOverlay ??= this.openOverlaySoon();
    } else {
      this.closeOverlay?.();
      this.closeOverlay = undefined;
    }
  }

  private openOverlaySoon(): () => void {
    const end = new CompletablePromise<void>();
    const timer = setTimeout(
      () => void waitCovered(this.portalService, () => end),
      OVERLAY_DELAY_MS,
    );
    return () => {
      clearTimeout(timer);
      end.resolve();
    };
  }

  private async execute<Args, Answer>(
    action: UserAction<Args, Answer>,
    event: ManualModeUserActionEvent,
    args: Args,
  ): Promise<Answer> {
    const before = this.history.snapshot();
    const answer = await action.__execute(event, args);
    const { followupActions = [] } = action;
    const followups =
      typeof followupActions === 'function'
        ? await followupActions.call(action, args)
        : followupActions;
    for (const followup of followups) await followup.__execute(event, undefined);
    await this.keepTextsReadable(action);
    // They may change something where the action itself had nothing to do.
    if (followups.length > 0) this.history.step(() => {}, before);
    return answer;
  }

  /** While a key is held, the last action does it for all. Others keep it in their own step of undo. */
  private async keepTextsReadable(action: unknown): Promise<void> {
    if (this.running.filter((each) => each === action).length > 1) return;
    const done = this.readableText.follow();
    await this.withoutLoadingSpinner(() => Promise.race([done, sleep(UNSEEN_MS)]));
    await done;
  }
}
