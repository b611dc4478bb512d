import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SortOrder } from '@/products/creation/sort-resources';
import { InputRadio, RadioButton, RadioButtonGroup } from '@/ui/controls/choices/radio-button';
import { Modal } from '@/ui/dialogs/modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { type SinglePhotoSorting, sortByOptions } from '../model/single-photo-sorting';

/** Sorts the prints on phones and tablets. */
@Component({
  selector: 'lv-mobile-photo-list-sort',
  imports: [InputRadio, Modal, RadioButton, RadioButtonGroup, TranslatePipe],
  template: `
    <lv-modal
      [title]="'SINGLE_PHOTOS_SORT.TITLE' | translate"
      [cancelLabel]="'COMMON.CANCEL' | translate"
      [confirmLabel]="'COMMON.OK' | translate"
      (cancelled)="close(undefined)"
      (confirmed)="close(sorting())"
    >
      <div class="content">
        <lv-radio-button-group
          [attr.aria-label]="'SINGLE_PHOTOS_SORT.TITLE' | translate"
          [value]="sorting().by"
          (valueChange)="change({ by: $event })"
        >
          @for (option of sortByOptions; track option.id) {
            <lv-radio-button [value]="option.id" [attr.data-cy]="'sorting-id-' + option.id">
              <lv-input-radio [checked]="option.id === sorting().by" />
              {{ option.label | translate }}
            </lv-radio-button>
          }
        </lv-radio-button-group>
        <lv-radio-button-group
          class="orders"
          [value]="sorting().order"
          (valueChange)="change({ order: $event })"
        >
          @for (order of orders; track order.id) {
            <lv-radio-button [value]="order.id">
              <lv-input-radio [checked]="order.id === sorting().order" />
              {{ order.label | translate }}
            </lv-radio-button>
          }
        </lv-radio-button-group>
      </div>
    </lv-modal>
  `,
  styles: `
    .content {
      white-space: normal;
    }

    .orders {
      margin-top: var(--space-3);
      padding-top: var(--space-3);
      border-top: 1px solid var(--color-line);
    }
  `,
})
export class PhotoListSortDialog extends PortalOverlay<
  SinglePhotoSorting,
  SinglePhotoSorting | undefined
> {
  protected readonly sortByOptions = sortByOptions;
  protected readonly orders = [
    { id: SortOrder.ASC, label: 'SINGLE_PHOTOS_SORT.ORDER.ASC' },
    { id: SortOrder.DESC, label: 'SINGLE_PHOTOS_SORT.ORDER.DESC' },
  ] as const;
  private readonly changes = signal<Partial<SinglePhotoSorting>>({});

  override onDeviceBack(): void {
    this.close(undefined);
  }

  protected sorting(): SinglePhotoSorting {
    return { ...this.overlayInputData, ...this.changes() };
  }

  protected change(changes: Partial<SinglePhotoSorting>): void {
    this.changes.update((earlier) => ({ ...earlier, ...changes }));
  }
}
