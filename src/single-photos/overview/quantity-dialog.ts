import { afterNextRender, Component, ElementRef, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { InputNumberV2 } from '@/ui/controls/numbers/input-number-v2';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { MAX_QUANTITY } from '../model/single-photo';

/** For quantities that are too far away to be reached step by step. */
@Component({
  selector: 'lv-single-photos-quantity-dialog',
  imports: [InputNumberV2, Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.TITLE' | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      [confirmLabel]="'COMMON.SAVE' | translate"
      [canConfirm]="!isInvalid()"
      (cancelled)="close(undefined)"
      (confirmed)="close(quantity())"
    >
      <div class="content">
        <lv-input-number-v2
          [aria-label]="'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INPUT_TITLE' | translate"
          [min]="0"
          [max]="maxQuantity"
          [value]="quantity()"
          (valueChange)="take($event)"
          (invalidChange)="isInvalid.set($event)"
          (keydown.enter)="confirmByKey($event)"
        />
        <p>
          {{
            'SINGLE_PHOTOS_OVERVIEW.CHANGE_QUANTITY_MODAL.INPUT_SUBTITLE'
              | translate: { count: maxQuantity }
          }}
        </p>
      </div>
    </lv-modal>
  `,
  styles: `
    .content {
      display: grid;
      gap: var(--space-2);
      justify-items: center;
      white-space: normal;
    }

    p {
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }
  `,
})
export class SinglePhotosQuantityDialog extends PortalOverlay<number, number | undefined> {
  protected readonly maxQuantity = MAX_QUANTITY;
  protected readonly quantity = signal(0);
  protected readonly isInvalid = signal(false);
  private isAsTyped = true;

  constructor() {
    super();
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const field = host.querySelector('input');
      field?.focus();
      field?.select();
    });
  }

  override onOverlayInit(
    quantity: number,
    close: (quantity: number | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(quantity, close, reject);
    this.quantity.set(quantity);
  }

  override onDeviceBack(): void {
    this.close(undefined);
  }

  protected take(quantity: number): void {
    this.isAsTyped = !this.isInvalid();
    this.quantity.set(quantity);
  }

  /** A number that had to be corrected is shown before it is taken. */
  protected confirmByKey(event: Event): void {
    if (!(event.target instanceof HTMLInputElement) || !this.isAsTyped) return;
    // The key would also press the button that gets the focus back.
    event.preventDefault();
    this.close(this.quantity());
  }
}
