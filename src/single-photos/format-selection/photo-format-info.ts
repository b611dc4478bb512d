import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PhotoFormat } from '@/model/photo-formats';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductPictures } from '@/products/catalogue/product-pictures';
import {
  LvPhotoFormatDescriptionTranslate,
  LvPhotoFormatSubtitleTranslate,
} from '@/ui/pipes/photo-format-texts';
import { printAreaOf } from '../model/product-specification';
import { PhotoFormatPreview } from './photo-format-preview';

const SAMPLES = [
  { id: 'ideal_classic_selection_classic', ratio: 1.5 },
  { id: 'ideal_classic_selection_square', ratio: 1 },
  { id: 'ideal_classic_selection_landscape', ratio: 2 },
] as const;

/** What a format means, in words and with photos of different shapes. */
@Component({
  selector: 'lv-photo-format-info',
  imports: [
    LvPhotoFormatDescriptionTranslate,
    LvPhotoFormatSubtitleTranslate,
    PhotoFormatPreview,
    TranslatePipe,
  ],
  template: `
    <div class="samples">
      @for (sample of samples; track sample.id) {
        <lv-photo-format-preview
          [photoFormat]="photoFormat()"
          [photoSource]="pictures.addressOf(sample.id)"
          [photoOriginalAspectRatio]="sample.ratio"
        />
      }
    </div>
    <div>
      <strong>{{ photoFormat().title | translate }}</strong>
      @if (variant(); as area) {
        <span class="subtitle">{{ photoFormat() | lvPhotoFormatSubtitleTranslate: area }}</span>
        <p [textContent]="photoFormat() | lvPhotoFormatDescriptionTranslate: area"></p>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
      align-content: start;
    }

    .samples {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--space-8);
      padding: var(--space-6) var(--space-5);
      border-radius: var(--radius-sm);
      background: var(--color-paper);
    }

    strong {
      margin-right: var(--space-2);
      font-size: var(--text-lg);
    }

    .subtitle,
    p {
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }

    p {
      padding-right: var(--room-beside-description, 0);
    }
  `,
})
export class PhotoFormatInfo {
  protected readonly pictures = inject(ProductPictures);

  readonly photoFormat = input.required<PhotoFormat>();
  readonly product = input.required<ProductData>();

  protected readonly samples = SAMPLES;
  protected readonly variant = computed(() => printAreaOf(this.product(), this.photoFormat().type));
}
