import { DestroyRef, ElementRef, inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FtusPersistor } from '@/ui/user-support/ftus-persistor';
import { FtusPlayerService, FtusPlayResult } from '@/ui/user-support/ftus-player-service';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import { FtusQuery } from '@/ui/user-support/ftus-store';
import {
  SECTIONS_HELP,
  type SectionsHelp,
  StructureEditorUserSupportComponent,
} from './structure-editor-user-support';

/** Shows the first-time help over the screen that provides it. */
@Injectable()
export class StructureEditorHelp {
  private readonly query = inject(FtusQuery);
  private readonly persistor = inject(FtusPersistor);
  private readonly player = inject(FtusPlayerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly displayIn = inject<ElementRef<Element>>(ElementRef).nativeElement;

  /** There must be sections to point at. */
  start(help: SectionsHelp): void {
    this.query
      .startFtusFor$(help.id)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.play(help));
  }

  private async play(help: SectionsHelp): Promise<void> {
    const step = {
      ftusStep: stepOf(help),
      component: StructureEditorUserSupportComponent,
      displayIn: this.displayIn,
      injector: Injector.create({ providers: [{ provide: SECTIONS_HELP, useValue: help }] }),
    };
    const result = await this.player.play({ steps: [step] });
    if (result === FtusPlayResult.ABORTED) return;
    this.persistor.setDone(help.id);
  }
}

function stepOf({ shownFlag }: SectionsHelp): FtusStep {
  return {
    key: shownFlag,
    type: 'GENERIC_MANUAL_MODE',
    finishType: 'EXPLICIT',
    screenSize: 'ALL',
    descriptionKey: '',
  };
}
