import { inject } from '@angular/core';
import type { CanDeactivateFn } from '@angular/router';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { leaveInTurn } from './leave-queue';

/**
 * For screens whose work enters the project when they are left. Where that fails, the customer is
 * told and stays with the work.
 */
export function commitOnLeaving<Screen>(
  commit: (screen: Screen) => void | Promise<void>,
): CanDeactivateFn<Screen> {
  return leaveInTurn<Screen>(async (screen) => {
    let isCommitted = false;
    await inject(FailureNotice).watch(async () => {
      await commit(screen);
      isCommitted = true;
    });
    return isCommitted;
  });
}
