import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { Switch } from '@/ui/controls/choices/switch';
import { Modal } from '@/ui/dialogs/modal';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

interface Initially {
  readonly initialSaveAutomaticModeProject: boolean;
}

export type ManualModeInitializationAnswer =
  | { readonly type: 'confirmed'; readonly saveAutomaticModeProject: boolean }
  | { readonly type: 'canceled' };

/** There is no way back from the manual mode, so customers can keep the project as it is. */
@Component({
  selector: 'lv-manual-mode-initialization-dialog',
  imports: [Checkbox2, Modal, Switch, TranslatePipe],
  templateUrl: './initialization-dialog.html',
  styleUrl: './initialization-dialog.css',
})
export class ManualModeInitializationDialogComponent extends PortalOverlay<
  Initially,
  ManualModeInitializationAnswer
> {
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly saveAutomaticModeProject = signal(false);

  override onOverlayInit(
    initially: Initially,
    close: (answer: ManualModeInitializationAnswer) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(initially, close, reject);
    this.saveAutomaticModeProject.set(initially.initialSaveAutomaticModeProject);
  }

  override onDeviceBack(): void {
    this.cancel();
  }

  protected confirm(): void {
    const saveAutomaticModeProject = this.saveAutomaticModeProject();
    this.close({ type: 'confirmed', saveAutomaticModeProject });
  }

  protected cancel(): void {
    this.close({ type: 'canceled' });
  }
}
