import { Component, inject, type OnInit, signal } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { StaticResourceService } from '@/resources/static-resource-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface WhatsNewDialogProps {
  readonly title: string;
  readonly description: string;
  /** The resource with a picture of the news. */
  readonly previewImageId?: string;
  readonly confirmation: string;
}

@Component({
  selector: 'lv-whats-new-dialog',
  imports: [Modal],
  template: `
    <lv-modal
      [title]="overlayInputData.title"
      [confirmLabel]="overlayInputData.confirmation"
      (confirmed)="close(result.Confirm)"
      (cancelled)="close(result.Cancel)"
    >
      @if (previewUrl(); as url) {
        <img [src]="url" alt="" />
      }
      {{ overlayInputData.description }}
    </lv-modal>
  `,
  styles: `
    img {
      display: block;
      width: 100%;
      max-height: 40vh;
      margin-bottom: var(--space-4);
      border-radius: var(--radius-md);
      object-fit: cover;
    }
  `,
})
@NamedLogger('WhatsNewDialogComponent')
export class WhatsNewDialogComponent
  extends PortalOverlay<WhatsNewDialogProps, DialogResult>
  implements OnInit
{
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly logger = inject(Logger);

  protected readonly result = DialogResult;
  protected readonly previewUrl = signal<string | undefined>(undefined);

  async ngOnInit(): Promise<void> {
    const { previewImageId } = this.overlayInputData;
    if (!previewImageId) return;
    try {
      this.previewUrl.set(await this.staticResourceService.getResourceUrl(previewImageId));
    } catch (error) {
      this.logger.warn(this, `Cannot load preview image resource ${previewImageId}!`, error);
    }
  }

  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
}
