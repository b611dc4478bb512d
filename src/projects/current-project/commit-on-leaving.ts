import { inject } from '@angular/core';
import type { CanDeactivateFn } from '@angular/router';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { leaveInTurn } from './leave-queue';

/**
 * For screens whose work enters the project when they are left. Where that fails, the customer is
 * told and stays with the work. A commit that has told it itself answers false.
 */
export function commitOnLeaving<Screen>(
  commit: (screen: Screen) => unknown,
): CanDeactivateFn<Screen> {
  return leaveInTurn<Screen>(async (screen) => {
    let isCommitted = false;
    await inject(FailureNotice).watch(async () => {
      isCommitted = (await commit(screen)) !== false;
    });
    return isCommitted;
  });
}
