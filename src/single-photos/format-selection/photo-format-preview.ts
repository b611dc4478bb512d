import { Component, computed, input } from '@angular/core';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { size } from '@/core/geometry/geometry';
import { type PhotoFormat, PhotoFormatType } from '@/model/photo-formats';

const CONTAINER_ASPECT_RATIO = 1.5;
const CONTAINER = size(CONTAINER_ASPECT_RATIO, 1);

/** How a photo comes to lie on its paper, and what of it is cut off. */
@Component({
  selector: 'lv-photo-format-preview',
  template: `
    @if (photoSource(); as source) {
      <img class="cut-off" alt="" [src]="source" [style]="photo()" />
      <div class="paper" [class.cut]="isCut()">
        <img alt="" [src]="source" [style]="photo()" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      aspect-ratio: 1.5;
    }

    .paper {
      position: absolute;
      inset: 0;
      overflow: hidden;
      background: var(--color-surface);
      box-shadow: var(--shadow-raised);
    }

    .cut {
      outline: 1px dashed var(--color-ink-soft);
    }

    img {
      position: absolute;
      max-width: none;
    }

    .cut-off {
      opacity: 0.3;
    }
  `,
})
export class PhotoFormatPreview {
  readonly photoFormat = input.required<PhotoFormat>();
  readonly photoSource = input<string>();
  readonly photoOriginalAspectRatio = input.required<number>();

  private readonly isClassic = computed(() => this.photoFormat().type === PhotoFormatType.CLASSIC);

  /** Where the photo lies on the paper, and beyond it. */
  protected readonly photo = computed(() => {
    const ratio = new AspectRatio(this.photoOriginalAspectRatio());
    const size = this.isClassic()
      ? ratio.objectFitCover(CONTAINER)
      : ratio.objectFitContain(CONTAINER);
    const width = (size.width / CONTAINER.width) * 100;
    const height = (size.height / CONTAINER.height) * 100;
    const [left, top] = [(100 - width) / 2, (100 - height) / 2];
    return `width: ${width}%; height: ${height}%; left: ${left}%; top: ${top}%`;
  });
  protected readonly isCut = computed(
    () => this.isClassic() && this.photoOriginalAspectRatio() !== CONTAINER_ASPECT_RATIO,
  );
}
