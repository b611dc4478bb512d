import { effect, ElementRef, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { singleFlight } from '@/core/async/concurrency-pool';
import { FtusPersistor } from '@/ui/user-support/ftus-persistor';
import { FtusPlayerService, FtusPlayResult } from '@/ui/user-support/ftus-player-service';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import { FtusQuery } from '@/ui/user-support/ftus-store';
import { GenericFtusOverviewBleed } from '@/projects/overview/overview-bleed';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { TourStep } from './tour-step';

const HELP_ID = 'manual-mode';
/** What is explained shall have appeared and stand still, without a dialog above it. */
const REST = 500;

/**
 * Explains the designer to customers who see it for the first time. What only some pages have is
 * explained on the first of them. Screens provide it.
 */
@Injectable()
export class ManualModeHelp {
  private readonly query = inject(ManualModeQuery);
  private readonly player = inject(FtusPlayerService);
  private readonly persistor = inject(FtusPersistor);
  private readonly screen = inject<ElementRef<Element>>(ElementRef).nativeElement;

  constructor() {
    const { selectedPageId } = inject(ManualModePageQuery);
    // Customers may ask for all help again.
    const isDone = toSignal(inject(FtusQuery).ftusDone$(HELP_ID));
    effect((onCleanup) => {
      selectedPageId();
      isDone();
      const timer = setInterval(() => {
        if (this.screen.closest('[inert]')) return;
        clearInterval(timer);
        void this.play();
      }, REST);
      onCleanup(() => clearInterval(timer));
    });
  }

  /** That pages are trimmed, also for those who have seen it. */
  readonly explainBleed = singleFlight((ftusStep: FtusStep) =>
    this.player.explain({
      ftusStep,
      component: GenericFtusOverviewBleed,
      displayIn: this.screen,
    }),
  );

  private readonly play = singleFlight(async () => {
    const result = await this.player.play({ steps: this.steps() });
    if (result !== FtusPlayResult.ABORTED) this.persistor.setDone(HELP_ID);
  });

  private steps() {
    const { ftusSteps = [] } = this.query.selectedProduct();
    return ftusSteps.map((ftusStep) => ({
      ftusStep,
      component: ftusStep.type === 'BLEED' ? GenericFtusOverviewBleed : TourStep,
      displayIn: this.screen,
      isReady: () => isThere(ftusStep),
    }));
  }
}

function isThere({ selector }: FtusStep): boolean {
  return !selector || document.querySelector(selector) !== null;
}
