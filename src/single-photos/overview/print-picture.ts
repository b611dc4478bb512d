import { booleanAttribute, Component, computed, input } from '@angular/core';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { croppedSizeOf } from '@/model/project/library';
import { imagePropsOf } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import type { SinglePhoto } from '../model/single-photo';

/** A photo on its paper, as it will be printed. What stands inside lies over the paper. */
@Component({
  selector: 'lv-print-picture',
  imports: [ImageLoadingComponent],
  template: `
    <div
      class="photo"
      [style.width.px]="imageDimensions().width"
      [style.height.px]="imageDimensions().height"
    >
      <lv-image-loading
        [imageProps]="imageProps()"
        [predefinedImageDimensions]="imageDimensions()"
        [borderSize]="0"
        [placeholder]="false"
        [enforceDisplayOfWarningIcon]="hasWarning()"
      />
    </div>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      position: relative;
      place-items: center;
      background: var(--color-surface);
      box-shadow: var(--shadow-raised);
      forced-color-adjust: none;
    }

    .photo {
      background: var(--color-sand-soft);
      transition: opacity var(--duration-fast);
    }

    :host(.deselected) .photo {
      opacity: 0.5;
    }
  `,
  host: {
    '[style.width.px]': 'pageDisplayDimensions().width',
    '[style.height.px]': 'pageDisplayDimensions().height',
    '[class.deselected]': '!singlePhoto().photo.selected',
  },
})
export class PrintPicture {
  readonly singlePhoto = input.required<SinglePhoto>();
  /** The paper is drawn as large as fits in here. */
  readonly space = input.required<Size<PX>>();
  readonly hasWarning = input(false, { transform: booleanAttribute });

  protected readonly pageDisplayDimensions = computed(() =>
    this.singlePhoto().productAspectRatioRotated.objectFitContain(this.space()),
  );
  protected readonly imageDimensions = computed(() => {
    const seen = new AspectRatio(croppedSizeOf(this.singlePhoto().photo));
    return seen.objectFitContain(this.pageDisplayDimensions());
  });
  protected readonly imageProps = computed(() => imagePropsOf(this.singlePhoto().photo));
}
