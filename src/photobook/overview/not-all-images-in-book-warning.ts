import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OverviewNavigation } from '@/projects/overview/overview-navigation';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { PortalService } from '@/ui/portal/portal-service';
import { CutoffAction, ImageCutoffActionDialog } from './image-cutoff-action-dialog';
import { OverviewWarningService } from './overview-warning-service';

/** Says how many photos the book has no room for, and leads to what can be done about it. */
@Component({
  selector: 'lv-overview-not-all-images-in-book-warning',
  imports: [IllustrationWarningFilled, TranslatePipe],
  template: `
    @if (warnings.imagesNotInBookCount(); as nof_images) {
      <button type="button" lv-button-unstyled (click)="openDialogForNotInBookWarning()">
        <lv-illustration-warning-filled />
        {{ 'WARNINGS.NOT_ALL_IMAGES_IN_BOOK.MESSAGE' | translate: { nof_images } }}
      </button>
    }
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: 44px;
      padding: var(--space-2) var(--space-4);
      border-top: 1px solid var(--color-line);
      background: var(--color-warning-soft);
      font-size: var(--text-sm);
      text-align: left;
    }
  `,
})
export class OverviewNotAllImagesInBookWarning {
  private readonly navigation = inject(OverviewNavigation);
  private readonly portalService = inject(PortalService);

  protected readonly warnings = inject(OverviewWarningService);

  protected async openDialogForNotInBookWarning(): Promise<void> {
    const action = await this.portalService.openDialog(ImageCutoffActionDialog);
    if (action === CutoffAction.ChooseStyle) await this.navigation.openDesignSettings('Style');
    if (action === CutoffAction.Organize) {
      await this.navigation.openStructureEditor({ oldStructureEditorPosition: 'END' });
    }
  }
}
