import { Component, inject } from '@angular/core';
import { ButtonSecondary } from '../../controls/buttons/buttons';
import { ConfirmDialogComponent } from '../../dialogs/confirm-dialog';
import { ContinueAutosavedProjectDialog } from '../../dialogs/continue-autosaved-project-dialog';
import { MissingAddOnDialog } from '../../dialogs/conversion-dialogs';
import { waitCovered } from '../../dialogs/loading-overlay';
import { UnknownErrorRetryDialog } from '../../dialogs/offline-dialogs';
import { MissingProductDialog } from '../../dialogs/project-error-dialogs';
import { ProjectUnsavedChangesDialog } from '../../dialogs/unsaved-changes-dialogs';
import { PortalService } from '../../portal/portal-service';
import { ToastService } from '../../toast/toast-service';

const LONG_TEXT = 'Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen sind selten. '.repeat(
  40,
);

/** Opens one dialog of every build; an address such as `#Dialogs` shows the buttons for them. */
@Component({
  selector: 'lv-dialog-samples',
  imports: [ButtonSecondary],
  template: `
    <div class="row">
      @for (sample of samples; track sample.name) {
        <button lv-button-secondary type="button" (click)="sample.open()">{{ sample.name }}</button>
      }
    </div>
  `,
  styleUrl: '../samples.css',
})
export class DialogSamples {
  private readonly portal = inject(PortalService);
  private readonly toast = inject(ToastService);

  protected readonly samples: readonly { readonly name: string; open(): unknown }[] = [
    {
      name: 'Question',
      open: () =>
        this.portal.openDialog(ConfirmDialogComponent, {
          title: 'Kapitel löschen?',
          text: 'Die Fotos bleiben in deiner Auswahl.',
          confirmLabel: 'Löschen',
          cancelLabel: 'Behalten',
        }),
    },
    {
      name: 'Long question',
      open: () =>
        this.portal.openDialog(ConfirmDialogComponent, {
          title: 'Donaudampfschifffahrtsgesellschaftskapitänsmützenabzeichen entfernen?',
          text: LONG_TEXT,
          confirmLabel: 'Abzeichen unwiderruflich entfernen',
          denyLabel: 'Nur verstecken',
          cancelLabel: 'Alles so lassen, wie es ist',
        }),
    },
    { name: 'Unsaved changes', open: () => this.portal.openDialog(ProjectUnsavedChangesDialog) },
    { name: 'One button', open: () => this.portal.openDialog(MissingProductDialog) },
    {
      name: 'Flat actions',
      open: () =>
        this.portal.openDialog(MissingAddOnDialog, [
          { localizedName: 'Goldprägung' },
          { localizedName: 'Schuber' },
        ]),
    },
    {
      name: 'Error',
      open: () =>
        this.portal.openDialog(UnknownErrorRetryDialog, {
          showCancel: true,
          errorMessage: 'upload 503, request 8f2c',
        }),
    },
    {
      name: 'Autosaved project',
      open: () =>
        this.portal.openDialog(ContinueAutosavedProjectDialog, {
          projectName: 'Sommer am Attersee',
          productDisplayInfo: 'Fotobuch A4 mit Hardcover',
          lastModifiedDate: new Date(2026, 7, 5, 9, 7, 3),
          isManualMode: false,
          isCloudProject: true,
          previewImage: { exif: { width: 4000, height: 3000 } },
        }),
    },
    {
      name: 'Loading',
      open: () =>
        waitCovered(this.portal, () => new Promise((resolve) => setTimeout(resolve, 2000))),
    },
    {
      name: 'Toast',
      open: () => this.toast.displayMessage('Dein Projekt ist gespeichert.'),
    },
    { name: 'Long toast', open: () => this.toast.displayMessage(LONG_TEXT.slice(0, 220)) },
  ];
}
