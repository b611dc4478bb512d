import {
  Component,
  computed,
  inject,
  InjectionToken,
  input,
  output,
  type Type,
} from '@angular/core';
import type { ProductData } from '@/products/catalogue/product-data';
import { ComponentOutlet } from '@/ui/outlet/component-outlet';
import { MobileAddImagesComponent } from '../adding/mobile-add-images';
import type { ImageSelectionComponentMode } from '../albums/image-selection-component-mode';
import type { ChosenPhotos } from '../selection/post-image-selection-finalizer';
import type { ImageSelectorResult } from './image-selector-result';

/** Where added photos go. */
export enum ImageSelectionImportMode {
  ADD_TO_FRONT,
  ADD_TO_BACK,
}

/** How photos are added here. The component takes what it needs of `lv-image-selector-new`. */
export const PLATFORM_ADD_IMAGES_COMPONENT = new InjectionToken<Type<unknown>>(
  'PLATFORM_ADD_IMAGES_COMPONENT',
  { providedIn: 'root', factory: () => MobileAddImagesComponent },
);

/** Adds photos to a project, or chooses one for its cover, as part of another screen. */
@Component({
  selector: 'lv-image-selector-new',
  imports: [ComponentOutlet],
  template: `
    <ng-container
      [lvComponentOutlet]="component"
      [lvComponentOutletInputs]="inputs()"
      [lvComponentOutletOutputs]="outputs"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class ImageSelectorNewComponent {
  protected readonly component = inject(PLATFORM_ADD_IMAGES_COMPONENT);

  readonly images = input.required<ChosenPhotos>();
  readonly selected = input.required<ChosenPhotos | undefined>();
  readonly componentMode = input.required<ImageSelectionComponentMode>();
  readonly importMode = input(ImageSelectionImportMode.ADD_TO_FRONT);
  readonly title = input<string>();
  readonly selectedProduct = input<ProductData>();
  /** Photos that came from outside while the component was open. */
  readonly imagesChange = output<ImageSelectorResult>();
  readonly selectedChange = output<ChosenPhotos>();
  readonly lvCancel = output();
  readonly confirm = output();

  protected readonly inputs = computed(() => ({
    images: this.images(),
    selected: this.selected() ?? { photos: [], errors: [] },
    componentMode: this.componentMode(),
    importMode: this.importMode(),
    title: this.title(),
    selectedProduct: this.selectedProduct(),
  }));

  protected readonly outputs = {
    imagesChange: (result: ImageSelectorResult) => this.imagesChange.emit(result),
    selectedChange: (photos: ChosenPhotos) => this.selectedChange.emit(photos),
    lvCancel: () => this.lvCancel.emit(),
    confirm: () => this.confirm.emit(),
  };
}
