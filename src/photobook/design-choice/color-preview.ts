import { Component, computed, input } from '@angular/core';
import type { ColorCombination } from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import { imagePropsOf } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';

/** A small page in the colours of a book. */
@Component({
  selector: 'lv-color-preview',
  imports: [ImageLoadingComponent],
  template: `
    <span [style.color]="colors().fontColor">{{ title() }}</span>
    <div class="photo" [style.border-color]="colors().frameColor">
      @if (imageProps(); as imageProps) {
        <lv-image-loading [imageProps]="imageProps" [borderSize]="0" />
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 6%;
      align-items: center;
      justify-content: center;
      aspect-ratio: 1;
      border-radius: inherit;
      overflow: hidden;
      container-type: inline-size;
    }

    span {
      padding: 0 var(--space-2);
      font-size: max(15px, 6cqw);
      line-height: 1.2;
      text-align: center;
    }

    .photo {
      width: 50%;
      aspect-ratio: 1;
      border: 3px solid;
    }
  `,
  host: { '[style.background-color]': 'colors().backgroundColor' },
})
export class ColorPreviewComponent {
  readonly colors = input.required<ColorCombination>();
  /** Already translated. */
  readonly title = input.required<string>();
  readonly previewImage = input<PlaceablePhoto>();

  protected readonly imageProps = computed(() => {
    const image = this.previewImage();
    return image && imagePropsOf(image);
  });
}
