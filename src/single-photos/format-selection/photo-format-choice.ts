import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PhotoFormat } from '@/model/photo-formats';
import type { ProductData } from '@/products/catalogue/product-data';
import { RadioButton, RadioButtonGroup } from '@/ui/controls/choices/radio-button';
import { LvPhotoFormatDescriptionTranslate } from '@/ui/pipes/photo-format-texts';
import { printAreaOf } from '../model/product-specification';
import { PhotoFormatStack } from './photo-format-stack';

/** The formats side by side. The choice moves when the owner passes it back. */
@Component({
  selector: 'lv-photo-format-choice',
  imports: [
    LvPhotoFormatDescriptionTranslate,
    PhotoFormatStack,
    RadioButton,
    RadioButtonGroup,
    TranslatePipe,
  ],
  template: `
    <lv-radio-button-group
      [attr.aria-label]="'SINGLE_PHOTO_SELECTABLE_ATTRIBUTE.printFormat' | translate"
      [value]="selected()"
      (valueChange)="selectedChange.emit($any($event))"
    >
      @for (format of photoFormats(); track format.type) {
        <lv-radio-button
          [value]="format"
          [class.selected]="format === selected()"
          [attr.data-cy]="'type-option-' + format.type"
        >
          <lv-photo-format-stack [photoFormat]="format" />
          {{ format.title | translate }}
          @if (format.isRecommended) {
            <span class="badge">{{ 'COMMON.RECOMMENDATION' | translate }}</span>
          }
        </lv-radio-button>
      }
    </lv-radio-button-group>
    @if (selected(); as format) {
      @if (area(); as area) {
        <p [textContent]="format | lvPhotoFormatDescriptionTranslate: area"></p>
      }
    }
  `,
  styleUrl: './recommendation.css',
  styles: `
    lv-radio-button-group {
      display: flex;
      gap: var(--space-3);
      justify-content: center;
    }

    lv-radio-button {
      position: relative;
      flex: 0 1 180px;
      flex-direction: column;
      justify-content: center;
      padding: var(--space-3);
      border: 2px solid var(--color-line);
      border-radius: var(--radius-md);
      background: var(--color-surface);
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }

    .selected {
      border-color: var(--color-primary);
      color: var(--color-primary);
      font-weight: var(--weight-medium);
    }

    p {
      margin-top: var(--space-3);
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
      text-align: center;
    }
  `,
})
export class PhotoFormatChoice {
  readonly photoFormats = input.required<readonly PhotoFormat[]>();
  readonly selected = input.required<PhotoFormat | undefined>();
  /** What the chosen format means depends on its paper. */
  readonly product = input.required<ProductData | undefined>();
  readonly selectedChange = output<PhotoFormat>();

  protected readonly area = computed(() => {
    const [product, format] = [this.product(), this.selected()];
    return product && format && printAreaOf(product, format.type);
  });
}
