import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { backendErrorOf } from '@/backend/http/backend-failure';
import { CancellationToken } from '@/core/async/cancellation-token';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { type Progress, progressOf } from '@/core/progress';
import { ProgressBar } from '@/ui/controls/status/progress-bar';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';

export interface ResourceDownloadTexts {
  readonly titleKey: string;
  readonly descriptionKey: string;
  /** Gets the progress as parameters. */
  readonly downloadProgressKey: string;
}

interface ResourceDownloadInput extends ResourceDownloadTexts {
  /** Starts the download when the dialog is open. */
  readonly waitFor: (token: CancellationToken) => AsyncIterable<Progress>;
}

export enum ResourceDownloadDialogResult {
  FINISHED = 'FINISHED',
  CANCELED = 'CANCELED',
  ERROR = 'ERROR',
}

type ResourceDownloadOutcome =
  | { readonly type: ResourceDownloadDialogResult.FINISHED | ResourceDownloadDialogResult.CANCELED }
  | { readonly type: ResourceDownloadDialogResult.ERROR; readonly error: unknown };

/** Shows how far a download is, and lets the customer stop it. */
@Component({
  selector: 'lv-on-demand-resource-download-dialog',
  imports: [Modal, ProgressBar, TranslatePipe],
  template: `
    @let texts = overlayInputData;
    <lv-modal
      [title]="texts.titleKey | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      (cancelled)="cancel()"
    >
      <p>{{ texts.descriptionKey | translate }}</p>
      <lv-progress-bar
        [title]="texts.downloadProgressKey | translate: progress()"
        [progress]="wholePercent()"
      />
    </lv-modal>
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
    }
  `,
})
@NamedLogger('OnDemandResourceDownloadModalComponent')
export class OnDemandResourceDownloadModalComponent extends PortalOverlay<
  ResourceDownloadInput,
  ResourceDownloadOutcome
> {
  private readonly translateService = inject(TranslateService);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);
  private readonly token = new CancellationToken();

  protected readonly progress = signal(progressOf(0, 0));
  protected readonly wholePercent = computed(() => Math.floor(this.progress().percent));

  override onOverlayInit(
    input: ResourceDownloadInput,
    close: (outcome: ResourceDownloadOutcome) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.download(input).then(close, reject);
  }

  override onDeviceBack(): void {
    this.cancel();
  }

  protected cancel(): void {
    this.token.setCancelled();
    this.close({ type: ResourceDownloadDialogResult.CANCELED });
  }

  private async download({ waitFor }: ResourceDownloadInput): Promise<ResourceDownloadOutcome> {
    try {
      for await (const progress of waitFor(this.token)) this.progress.set(progress);
      return { type: ResourceDownloadDialogResult.FINISHED };
    } catch (error) {
      // Whatever breaks off after a cancellation is no news to the customer.
      if (this.token.cancelled) {
        this.logger.info(this, 'Download process cancelled!');
        return { type: ResourceDownloadDialogResult.CANCELED };
      }
      this.logger.error(this, 'unable to recover from error during download', error);
      await this.tellFailure(error);
      return { type: ResourceDownloadDialogResult.ERROR, error };
    }
  }

  private async tellFailure(error: unknown): Promise<void> {
    const translate = (key: string, parameters?: object): string =>
      this.translateService.instant(key, parameters);
    const { id: code = '' } = backendErrorOf(error);
    await this.portalService.openDialog(ErrorConfirmDialogComponent, {
      title: translate('COMMON.ERROR.TITLE'),
      text: translate('COMMON.ERROR.DESCRIPTION'),
      confirmLabel: translate('COMMON.ALRIGHT'),
      errorMessage: translate('COMMON.ERROR_CODE', { code }),
    });
  }
}
