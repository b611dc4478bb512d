import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { ImagePlacement } from '@/model/image-placement';
import { NO_FILTERS } from '@/model/project/library';
import type { LoadedPhoto } from '@/model/project/photo';
import { Checkbox } from '@/ui/controls/choices/checkbox';
import { type ImageProps, imagePropsOfPhoto } from '../images/image-props';
import { ImageLoadingComponent } from '../loading/image-loading';

/** A photo that can be chosen. What a click on the photo does is up to the screen around it. */
@Component({
  selector: 'lv-selectable-image',
  imports: [Checkbox, ImageLoadingComponent],
  template: `
    <button
      type="button"
      class="photo"
      [attr.tabindex]="isOneStop() ? -1 : null"
      [class.unselected]="!selected()"
      [class.album-card]="albumMode()"
      [attr.aria-label]="name()"
    >
      <lv-image-loading
        [imageProps]="imageProps()"
        [predefinedImageDimensions]="predefinedImageSize()"
        [borderSize]="0"
        [placeholder]="false"
      />
    </button>
    @if (!disableSelectButton()) {
      <button
        type="button"
        class="choice"
        role="checkbox"
        [attr.aria-checked]="selected()"
        [attr.aria-label]="name()"
        (click)="toggle($event)"
      >
        <lv-checkbox [checked]="selected()" />
      </button>
    }
  `,
  styleUrl: './selectable-image.css',
})
export class SelectableImageComponent {
  readonly resource = input.required<LoadedPhoto>();
  /** What the photo stands for; else it is called by its file. */
  readonly label = input<string>();
  readonly selected = input(false, { transform: booleanAttribute });
  readonly albumMode = input(false, { transform: booleanAttribute });
  readonly disableSelectButton = input(false, { transform: booleanAttribute });
  readonly predefinedImageSize = input<Size<PX>>();
  /** Without one the whole photo is shown. */
  readonly placement = input<ImagePlacement>();
  readonly selectedChange = output<boolean>();

  protected readonly name = computed(() => this.label() ?? this.resource().originalName);
  /** An album is chosen by its box but opened by its picture; a photo is chosen by both. */
  protected readonly isOneStop = computed(() => !this.disableSelectButton() && !this.albumMode());
  protected readonly imageProps = computed((): ImageProps => {
    const [image, imagePlacement] = [this.resource(), this.placement()];
    return imagePlacement
      ? { image, imagePlacement, filters: NO_FILTERS }
      : imagePropsOfPhoto(image);
  });

  protected toggle(event: Event): void {
    event.stopPropagation();
    this.selectedChange.emit(!this.selected());
  }
}
