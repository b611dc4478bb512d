import { DestroyRef, ElementRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { UserSupportFlags } from '@/core/user-support';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import { FtusPersistor } from '@/ui/user-support/ftus-persistor';
import { FtusPlayerService } from '@/ui/user-support/ftus-player-service';
import { FtusQuery } from '@/ui/user-support/ftus-store';
import { StructureEditorUserSupportComponent } from './structure-editor-user-support';

const HELP_ID = 'photobook-structure-editor';

const step: FtusStep = {
  key: UserSupportFlags.STRUCTURE_EDITOR_USER_SUPPORT_SHOWN,
  type: 'GENERIC_MANUAL_MODE',
  finishType: 'EXPLICIT',
  screenSize: 'ALL',
  descriptionKey: '',
};

/** Shows the first-time help over the screen that provides it. */
@Injectable()
export class StructureEditorHelp {
  private readonly query = inject(FtusQuery);
  private readonly persistor = inject(FtusPersistor);
  private readonly player = inject(FtusPlayerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly displayIn = inject<ElementRef<Element>>(ElementRef).nativeElement;

  /** There must be chapters to point at. */
  start(): void {
    this.query
      .startFtusFor$(HELP_ID)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.play());
  }

  private async play(): Promise<void> {
    const component = StructureEditorUserSupportComponent;
    await this.player.play({ steps: [{ ftusStep: step, component, displayIn: this.displayIn }] });
    this.persistor.setDone(HELP_ID);
  }
}
