import { EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';
import { type CanDeactivateFn, Router } from '@angular/router';
import { OneAtATime } from '@/core/async/one-at-a-time';

type LeaveStep<Screen> = (
  ...deactivation: Parameters<CanDeactivateFn<Screen>>
) => Promise<boolean> | boolean;

/** The router asks all screens at once, while the outer ones depend on what the inner ones do. */
@Injectable({ providedIn: 'root' })
class LeaveQueue {
  private readonly router = inject(Router);
  private readonly steps = new OneAtATime();
  private refusedNavigation: number | undefined;

  /** Steps that still wait when their navigation is refused or replaced change nothing any more. */
  run(step: () => Promise<boolean> | boolean): Promise<boolean> {
    const navigation = this.router.currentNavigation()?.id;
    return this.steps.run(async () => {
      const isOver = navigation !== this.router.currentNavigation()?.id;
      if (isOver || navigation === this.refusedNavigation) return false;
      let mayLeave = false;
      try {
        mayLeave = await step();
        return mayLeave;
      } finally {
        if (!mayLeave) this.refusedNavigation = navigation;
      }
    });
  }
}

/** A leave guard that waits for those of the screens inside its own. */
export function leaveInTurn<Screen>(step: LeaveStep<Screen>): CanDeactivateFn<Screen> {
  return (...deactivation) => {
    const injector = inject(EnvironmentInjector);
    return inject(LeaveQueue).run(() =>
      runInInjectionContext(injector, () => step(...deactivation)),
    );
  };
}
