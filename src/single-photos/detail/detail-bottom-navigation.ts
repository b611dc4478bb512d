import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type PhotoFormat, photoFormatOf } from '@/model/photo-formats';
import { ProductSelectableAttributeComponent } from '@/products/attributes/product-selectable-attribute';
import type { SelectedAttribute } from '@/products/attributes/product-selectable-attribute-repository';
import type { SelectableAttributeValue } from '@/products/catalogue/catalogue-model';
import { TabTitles } from '@/ui/controls/tabs/tab-titles';
import { IconArrowDown } from '@/ui/icons/arrow-icons';
import { IconEdit } from '@/ui/icons/common-icons';
import { IconFormat } from '@/ui/icons/project-icons';
import { SinglePhotoAttributesQuery } from '../attributes/single-photo-attributes-query';
import { PhotoFormatChoice } from '../format-selection/photo-format-choice';
import type { SinglePhoto } from '../model/single-photo';
import { PrintEditing } from '../overview/print-editing';

const PRINT_FORMAT = 'printFormat';

/** The settings of one print below it, on phones and tablets. */
@Component({
  selector: 'lv-single-photo-detail-bottom-navigation',
  imports: [
    IconArrowDown,
    IconEdit,
    IconFormat,
    PhotoFormatChoice,
    ProductSelectableAttributeComponent,
    TabTitles,
    TranslatePipe,
  ],
  template: `
    @let print = singlePhoto();
    @if (isActionMenuOpen()) {
      <div class="menu">
        <header>
          <lv-tab-titles [tabs]="tabs()" (chosen)="activeSubAction.set(tabs()[$event]?.key)" />
          <button
            type="button"
            lv-button-unstyled
            [attr.aria-label]="'CONTROLS.CLOSE' | translate"
            (click)="isActionMenuOpen.set(false)"
          >
            <icon-arrow-down />
          </button>
        </header>
        @for (entry of selectableAttributes(); track entry.attribute.key) {
          @if (entry.attribute.key === activeSubAction()) {
            <lv-product-selectable-attribute
              [selectedAttribute]="entry"
              [displayOptions]="{ alignment: 'center' }"
              (selectedAttributeValueChange)="selectAttribute(entry, $event)"
            />
          }
        }
        @if (activeSubAction() === 'printFormat') {
          <lv-photo-format-choice
            [photoFormats]="selectableFormats()"
            [selected]="selectedFormat()"
            [product]="product()"
            (selectedChange)="selectFormat($event)"
          />
        }
      </div>
    }
    <nav>
      <button type="button" lv-button-unstyled (click)="editing.askForQuantity(print)">
        <span class="pill" [textContent]="print.photo.selected ? print.quantity : 0"></span>
        {{ 'SINGLE_PHOTOS_DETAIL.QUANTITY' | translate }}
      </button>
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-expanded]="isActionMenuOpen()"
        (click)="isActionMenuOpen.set(!isActionMenuOpen())"
      >
        <icon-format />{{ 'SINGLE_PHOTOS_DETAIL.FORMAT' | translate }}
      </button>
      <button type="button" lv-button-unstyled (click)="editing.editPhoto(print)">
        <icon-edit />{{ 'SINGLE_PHOTOS_DETAIL.EDIT' | translate }}
      </button>
    </nav>
  `,
  styleUrls: [
    '../../ui/navigation/overview-bottom-navigation.css',
    './detail-bottom-navigation.css',
  ],
})
export class DetailBottomNavigation {
  private readonly translateService = inject(TranslateService);
  private readonly attributesQuery = inject(SinglePhotoAttributesQuery);
  protected readonly editing = inject(PrintEditing);

  readonly singlePhoto = input.required<SinglePhoto>();

  protected readonly isActionMenuOpen = signal(false);
  protected readonly selectableAttributes = computed(() =>
    this.attributesQuery.selectableAttributesOf(this.singlePhoto()),
  );
  protected readonly selectableFormats = computed(() =>
    this.attributesQuery.selectableFormatsOf(this.singlePhoto()),
  );
  protected readonly product = computed(() =>
    this.attributesQuery.productOf(this.singlePhoto().productSpecification),
  );
  protected readonly selectedFormat = computed(() =>
    photoFormatOf(this.singlePhoto().productSpecification.printFormat),
  );

  private readonly keys = computed(
    () => [...this.selectableAttributes().map(({ attribute }) => attribute.key), PRINT_FORMAT],
    { equal: (a, b) => a.join() === b.join() },
  );
  protected readonly activeSubAction = linkedSignal<string | undefined>(() => this.keys()[0]);
  protected readonly tabs = computed(() =>
    this.keys().map((key) => ({
      key,
      title: String(this.translateService.instant(`SINGLE_PHOTO_SELECTABLE_ATTRIBUTE.${key}`)),
      dataCy: `tab-${key}`,
      active: key === this.activeSubAction(),
    })),
  );

  protected async selectAttribute(
    entry: SelectedAttribute,
    selectedValue: SelectableAttributeValue,
  ): Promise<void> {
    const attributes = [{ ...entry, selectedValue }];
    await this.editing.changeProduct(this.singlePhoto(), { attributes });
  }

  protected async selectFormat({ type }: PhotoFormat): Promise<void> {
    await this.editing.changeProduct(this.singlePhoto(), { format: type });
  }
}
