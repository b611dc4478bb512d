import { Component, computed, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import { Select, SelectOption } from '@/ui/controls/choices/select';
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
  imports: [Modal, Select, SelectOption, TranslatePipe],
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
        <strong>{{ overlayInputData.missingFonts.join(', ') }}</strong>
      </p>
      <p id="replacement">{{ 'MANUAL_MODE.FONT_MISSING_DIALOG.REPLACE_LABEL' | translate }}</p>
      <div role="group" aria-labelledby="replacement" [style.font-family]="selected()?.id">
        <lv-select [value]="selected()" [labelMapper]="nameOf" (valueChange)="selected.set($event)">
          @for (font of fonts(); track font.id) {
            <lv-select-option [value]="font">
              <span [style.font-family]="font.id">{{ font.name }}</span>
            </lv-select-option>
          }
        </lv-select>
      </div>
    </lv-modal>
  `,
  styles: `
    #replacement {
      margin: var(--space-4) 0 var(--space-2);
    }
  `,
})
export class MissingFontsDialog extends PortalOverlay<MissingFontsInput, FontMetadata | undefined> {
  protected readonly fonts = computed(() =>
    this.overlayInputData.fontsMetadata.filter(({ enabled }) => enabled),
  );
  protected readonly selected = linkedSignal(() => {
    const { fontsMetadata, defaultFontFamilyId } = this.overlayInputData;
    return fontsMetadata.find(({ id }) => id === defaultFontFamilyId);
  });
  protected readonly nameOf = ({ name }: FontMetadata) => name;

  override onDeviceBack(): void {
    this.close(undefined);
  }
}
