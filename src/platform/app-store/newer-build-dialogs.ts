import { Component, inject, signal } from '@angular/core';
import { ProgressBar } from '@/ui/controls/status/progress-bar';
import { Modal } from '@/ui/dialogs/modal';
import { MESSAGE, MessageDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';
import { OfflineTranslate } from '@/ui/offline-texts/offline-translate';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { APPLICATION_BUILDS_PLUGIN } from '../builds/application-builds-plugin';

export enum NewerBuild {
  /** The next start begins with it. */
  IsReady = 'IS_READY',
  IsMissing = 'IS_MISSING',
  IsNotWanted = 'IS_NOT_WANTED',
}

/** Shows how much of the newer build is there, and lets the customer go on without it. */
@Component({
  selector: 'lv-newer-build-download',
  imports: [Modal, OfflineTranslate, ProgressBar],
  template: `
    <lv-modal
      [title]="'UPDATE.DOWNLOAD.TITLE' | offlineTranslate"
      [cancelLabel]="'COMMON.CANCEL' | offlineTranslate"
      (cancelled)="cancel()"
    >
      <lv-progress-bar
        [title]="'UPDATE.DOWNLOAD.DETAILS' | offlineTranslate"
        [progress]="percent()"
      />
    </lv-modal>
  `,
})
export class NewerBuildDownload extends PortalOverlay<void, NewerBuild> {
  private readonly builds = inject(APPLICATION_BUILDS_PLUGIN);

  protected readonly percent = signal(0);

  override onOverlayInit(
    _: undefined,
    close: (outcome: NewerBuild) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(undefined, close, reject);
    this.download().then(close, reject);
  }

  override onDeviceBack(): void {
    this.cancel();
  }

  protected cancel(): void {
    this.close(NewerBuild.IsNotWanted);
  }

  private async download(): Promise<NewerBuild> {
    const answer = await this.builds?.fetchNewer({}, (percent) => this.percent.set(percent));
    return answer?.isNewer ? NewerBuild.IsReady : NewerBuild.IsMissing;
  }
}

/** The shop asks for a version that is not there yet. */
@Component({ selector: 'lv-newer-build-missing', imports: [TextModal], template: MESSAGE })
export class NewerBuildMissing extends MessageDialog {
  protected readonly content = {
    title: 'UPDATE.MISSING.TITLE',
    text: 'UPDATE.MISSING.DETAILS',
    confirm: 'COMMON.OK',
    isOffline: true,
  };
}
