import { Component } from '@angular/core';
import { Modal } from '@/ui/dialogs/modal';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface GridWarnings {
  readonly warnings: readonly string[];
  /** How many parts are too small to be seen. */
  readonly tooSmallNodes: number;
}

export type GridWarningsAnswer = 'export' | 'cancel' | 'select-small-nodes';

/** Lists what is probably wrong with a grid before it is exported. */
@Component({
  selector: 'lv-component-group-editor-validation-warnings-dialog',
  imports: [IllustrationWarningFilled, Modal],
  template: `
    <lv-modal
      [title]="'Kalendarium enthält potentielle Probleme'"
      confirmLabel="Trotzdem exportieren"
      denyLabel="Abbrechen"
      [showCancelTopRight]="true"
      (confirmed)="close('export')"
      (denied)="close('cancel')"
      (cancelled)="close('cancel')"
    >
      <lv-illustration-warning-filled />
      @for (warning of overlayInputData.warnings; track $index) {
        <p>{{ warning }}</p>
      }
      @if (overlayInputData.tooSmallNodes; as count) {
        <p>
          Es gibt {{ count }} sehr kleine Element (kleiner als 1mm), diese werden wahrscheinlich
          nichts anzeigen und brauchen unnötig Leistung
        </p>
        <button type="button" lv-button-primary (click)="close('select-small-nodes')">
          zu kleine Elemente auswählen
        </button>
      }
    </lv-modal>
  `,
  styles: `
    lv-illustration-warning-filled {
      display: block;
      width: 64px;
      margin: 0 auto var(--space-4);
    }

    p {
      margin-bottom: var(--space-2);
    }
  `,
})
export class GridWarningsDialog extends PortalOverlay<GridWarnings, GridWarningsAnswer> {
  override onDeviceBack(): void {
    this.close('cancel');
  }
}
