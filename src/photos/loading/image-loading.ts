import { booleanAttribute, Component, input, output } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { ImageProps } from '../images/image-props';

/** Shows a picture in its frame, loaded once it comes near the visible part of the screen. */
@Component({
  selector: 'lv-image-loading',
  template: '',
  styles: `
    :host {
      display: block;
      block-size: 100%;
      background: var(--color-sand);
    }
  `,
})
export class ImageLoadingComponent {
  readonly imageProps = input.required<ImageProps>();
  /** Takes the place of the measured size of the element. */
  readonly predefinedImageDimensions = input<Size<PX>>();
  /** The element is as large as the turned frame; the frame itself is drawn inside it. */
  readonly adjustImageDimensions = input(true, { transform: booleanAttribute });
  /** The width of the border as a part of the frame's width; else the border's own. */
  readonly borderSize = input<number>();
  readonly placeholder = input(true, { transform: booleanAttribute });
  /** Shows the warning sign although the picture has loaded. */
  readonly enforceDisplayOfWarningIcon = input(false, { transform: booleanAttribute });

  readonly startedLoading = output();
  /** Also after a failure. */
  readonly loaded = output();
}
