import { Component, computed, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FontSelect } from '@/canvas/rich-text/editing/font-select';
import { nameFromFamily } from '@/model/font-tables';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

export interface MissingFontsInput {
  readonly missingFonts: readonly string[];
  readonly fontsMetadata: readonly FontMetadata[];
  readonly defaultFontFamilyId: string;
}

/** Lets the customer choose a font for the texts whose own is not there any more. */
@Component({
  selector: 'lv-manual-mode-missing-fonts-dialog',
  imports: [FontSelect, Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'MANUAL_MODE.FONT_NOT_AVAILABLE_DIALOG.TITLE' | translate"
      [confirmLabel]="'COMMON.CONTINUE' | translate"
      [cancelLabel]="'USER_SUPPORT.CANCEL' | translate"
      [canConfirm]="selected() !== undefined"
      [overflowHidden]="false"
      (confirmed)="close(selected())"
      (cancelled)="onDeviceBack()"
    >
      <p>
        {{ 'MANUAL_MODE.FONT_MISSING_DIALOG.INFO' | translate }}
        <strong>{{ names() }}</strong>
      </p>
      <lv-font-select
        [title]="'MANUAL_MODE.FONT_MISSING_DIALOG.REPLACE_LABEL' | translate"
        [choices]="fonts()"
        [selectedId]="selected()?.id"
        (selectedChange)="selected.set($event)"
      />
    </lv-modal>
  `,
  styles: `
    lv-font-select {
      display: block;
      margin-top: var(--space-6);
    }
  `,
})
export class MissingFontsDialog extends PortalOverlay<MissingFontsInput, FontMetadata | undefined> {
  protected readonly names = computed(() =>
    this.overlayInputData.missingFonts.map(nameFromFamily).join(', '),
  );
  protected readonly fonts = computed(() =>
    this.overlayInputData.fontsMetadata.filter(({ enabled }) => enabled).map((font) => ({ font })),
  );
  protected readonly selected = linkedSignal(() => {
    const { fontsMetadata, defaultFontFamilyId } = this.overlayInputData;
    return fontsMetadata.find(({ id }) => id === defaultFontFamilyId);
  });

  override onDeviceBack(): void {
    this.close(undefined);
  }
}
