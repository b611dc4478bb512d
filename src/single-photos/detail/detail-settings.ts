import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { photoFormatOf, type PhotoFormatType } from '@/model/photo-formats';
import type { SelectableAttributeValue } from '@/products/catalogue/catalogue-model';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { InputCount } from '@/ui/controls/numbers/input-count';
import { IconEdit } from '@/ui/icons/common-icons';
import { NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { SinglePhotoAttributesQuery } from '../attributes/single-photo-attributes-query';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { MAX_QUANTITY, type SinglePhoto } from '../model/single-photo';
import { PrintEditing } from '../overview/print-editing';

/** The settings of one print in the bar above it, on large displays. */
@Component({
  selector: 'lv-single-photo-detail-settings',
  imports: [
    IconEdit,
    InputCount,
    NavbarActionWithIcon,
    Select,
    SelectOption,
    TranslatePipe,
    VerticalDivider,
  ],
  template: `
    @let print = singlePhoto();
    <lv-navbar-action-with-icon data-cy="navbar-edit-image" (dispatch)="editing.editPhoto(print)">
      <icon-edit lv-navbar-action-icon />
      <span lv-navbar-action-label>{{ 'SINGLE_PHOTOS_DETAIL.EDIT' | translate }}</span>
    </lv-navbar-action-with-icon>
    <lv-vertical-divider />
    @for (entry of selectableAttributes(); track entry.attribute.key) {
      <lv-select
        data-cy="format-select"
        [style]="'small'"
        [title]="'SINGLE_PHOTO_SELECTABLE_ATTRIBUTE.' + entry.attribute.key | translate"
        [value]="entry.selectedValue"
        [labelMapper]="titleOf"
        (valueChange)="
          editing.changeProduct(print, { attributes: [{ ...entry, selectedValue: $event }] })
        "
      >
        @for (value of entry.availableValues; track value.value) {
          <lv-select-option [value]="value" [data-cy]="'product-setting-' + value.value">
            {{ value.title }}
          </lv-select-option>
        }
      </lv-select>
    }
    <lv-select
      data-cy="type-select"
      [style]="'small'"
      [title]="'SINGLE_PHOTO_SELECTABLE_ATTRIBUTE.printFormat' | translate"
      [value]="selectedFormat().title | translate"
      (valueChange)="selectFormat($any($event))"
    >
      @for (format of selectableFormats(); track format.type) {
        <lv-select-option [value]="format.type" [data-cy]="'type-option-' + format.type">
          {{ format.title | translate }}
        </lv-select-option>
      }
      @if (selectableFormats().length > 1) {
        <lv-select-option data-cy="type-option-info">
          {{ 'SINGLE_PHOTOS_DETAIL.WHAT_IS_THIS' | translate }}
        </lv-select-option>
      }
    </lv-select>
    <div class="quantity">
      <span>{{ 'COMMON.QUANTITY' | translate }}</span>
      <lv-input-count
        [subject]="'COMMON.QUANTITY' | translate"
        [max]="maxQuantity"
        [value]="print.photo.selected ? print.quantity : 0"
        (valueChange)="actions.updateQuantity(print.id, $event)"
        (valueClicked)="editing.askForQuantity(print)"
      />
    </div>
  `,
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

      display: flex;
      flex: 1;
      gap: var(--space-3);
      align-items: center;
      min-width: 0;
      padding: 0 var(--space-4);
    }
  `,
  styleUrl: '../overview/print-settings.css',
})
export class DetailSettings {
  private readonly attributesQuery = inject(SinglePhotoAttributesQuery);
  protected readonly actions = inject(SinglePhotoLibraryActions);
  protected readonly editing = inject(PrintEditing);

  readonly singlePhoto = input.required<SinglePhoto>();

  protected readonly maxQuantity = MAX_QUANTITY;
  protected readonly selectableAttributes = computed(() =>
    this.attributesQuery.selectableAttributesOf(this.singlePhoto()),
  );
  protected readonly selectableFormats = computed(() =>
    this.attributesQuery.selectableFormatsOf(this.singlePhoto()),
  );
  protected readonly selectedFormat = computed(() =>
    photoFormatOf(this.singlePhoto().productSpecification.printFormat),
  );
  protected readonly titleOf = ({ title }: SelectableAttributeValue): string => title;

  /** The last option has no format: it explains them. */
  protected async selectFormat(format: PhotoFormatType | undefined): Promise<void> {
    const print = this.singlePhoto();
    if (format) await this.editing.changeProduct(print, { format });
    else await this.editing.explainFormats(print);
  }
}
