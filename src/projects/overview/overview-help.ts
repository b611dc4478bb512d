import { ElementRef, inject, Injectable, type Type } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { UserSupportFlags } from '@/core/user-support';
import { FtusPersistor } from '@/ui/user-support/ftus-persistor';
import { FtusPlayerService, FtusPlayResult } from '@/ui/user-support/ftus-player-service';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import type { FtusStepComponent } from '@/ui/user-support/ftus-step-component';
import { FtusQuery } from '@/ui/user-support/ftus-store';
import { FtusOverviewStep } from '@/ui/user-support/overview-step';
import { GenericFtusOverviewBleed } from './overview-bleed';
import { ManualModeSwitch } from './manual-mode-switch';
import { OVERVIEW_KIND } from './overview-kind';

const MANUAL_MODE_HELP: FtusStep = {
  key: UserSupportFlags.OVERVIEW_MM_ENTRY,
  type: 'GENERIC_MANUAL_MODE',
  finishType: 'EXPLICIT',
  screenSize: 'DESKTOP',
  descriptionKey: 'MANUAL_MODE.FTUS.TO_MANUAL_MODE',
  selector: '[data-ftus-manual-mode-entry]',
};

/** Explains an overview to customers who see it for the first time. */
@Injectable()
export class OverviewHelp {
  private readonly kind = inject(OVERVIEW_KIND);
  private readonly query = inject(FtusQuery);
  private readonly persistor = inject(FtusPersistor);
  private readonly player = inject(FtusPlayerService);
  private readonly manualModeSwitch = inject(ManualModeSwitch);
  private readonly screen = inject<ElementRef<Element>>(ElementRef).nativeElement;

  readonly isDone = toSignal(this.query.ftusDone$(this.kind.helpId), { initialValue: false });

  constructor() {
    this.query
      .startFtusFor$(this.kind.helpId)
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.playFtus());
  }

  private async playFtus(): Promise<void> {
    const result = await this.player.play({ steps: this.steps() });
    if (result === FtusPlayResult.ABORTED || !this.screen.isConnected) return;
    this.persistor.setDone(this.kind.helpId);
  }

  private steps() {
    const { bleedHelp, organizeHelp } = this.kind;
    const steps: [FtusStep, Type<FtusStepComponent>][] = [
      [bleedHelp, GenericFtusOverviewBleed],
      [organizeHelp, FtusOverviewStep],
    ];
    if (this.manualModeSwitch.isOffered()) {
      steps.push([MANUAL_MODE_HELP, FtusOverviewStep]);
    }
    return steps.map(([ftusStep, component]) => ({ ftusStep, component, displayIn: this.screen }));
  }
}
