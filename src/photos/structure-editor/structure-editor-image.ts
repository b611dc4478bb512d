import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { PlaceableResource } from '@/model/project/library';
import { Checkbox } from '@/ui/controls/choices/checkbox';
import { IconPicture } from '@/ui/icons/common-icons';
import { imagePropsOf } from '../images/image-props';
import { ImageLoadingComponent } from '../loading/image-loading';

/**
 * A photo among those of its chapter or month. Arrow keys lead to it and the space bar selects it;
 * with the tab key, a thousand photos would be a thousand stops on the way to the next button.
 */
@Component({
  selector: 'lv-structure-editor-image',
  imports: [Checkbox, IconPicture, ImageLoadingComponent],
  template: `
    <div
      class="photo"
      role="button"
      tabindex="-1"
      aria-keyshortcuts="Shift+ArrowLeft Shift+ArrowRight"
      [class.deselected]="!selected()"
      [attr.aria-label]="name()"
      (click)="dispatch.emit()"
      (keydown.enter)="dispatch.emit()"
      (keydown.space)="toggle($event)"
    >
      <lv-image-loading
        [imageProps]="imageProps()"
        [predefinedImageDimensions]="imageSize()"
        [borderSize]="0"
        [placeholder]="false"
        [enforceDisplayOfWarningIcon]="enforceDisplayOfWarningIcon()"
      />
    </div>
    <button
      type="button"
      class="choice"
      role="checkbox"
      tabindex="-1"
      [attr.aria-checked]="selected()"
      [attr.aria-label]="name()"
      (click)="toggle($event)"
    >
      <lv-checkbox [checked]="selected()" />
    </button>
    @if (similarImagesCount() > 1) {
      <span class="similar">{{ similarImagesCount() }}<icon-picture /></span>
    }
  `,
  styleUrl: './structure-editor-image.css',
})
export class StructureEditorImageComponent {
  readonly image = input.required<PlaceableResource>();
  /** Spares each tile to be measured. */
  readonly imageSize = input<Size<PX>>();
  readonly selected = input(false, { transform: booleanAttribute });
  /** The photos of the same, this one included. */
  readonly similarImagesCount = input(0);
  readonly enforceDisplayOfWarningIcon = input(false, { transform: booleanAttribute });
  readonly dispatch = output();
  readonly selectedChange = output<boolean>();

  protected readonly imageProps = computed(() => imagePropsOf(this.image()));
  protected readonly name = computed(() => {
    const { resource } = this.image();
    return 'originalName' in resource ? resource.originalName : undefined;
  });

  protected toggle(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.selectedChange.emit(!this.selected());
  }
}
