import { Component, inject, InjectionToken, model, output, type Type } from '@angular/core';
import { ComponentOutlet } from '@/ui/outlet/component-outlet';
import type { ImageLoadConfirmEvent } from './image-load-confirm-event';
import { MobileImageSelectionComponent } from './mobile-image-selection';

/**
 * How photos for a new project are chosen here. The component has the inputs and outputs of
 * `lv-image-load`.
 */
export const PLATFORM_IMAGE_LOAD_COMPONENT = new InjectionToken<Type<unknown>>(
  'PLATFORM_IMAGE_LOAD_COMPONENT',
  { providedIn: 'root', factory: () => MobileImageSelectionComponent },
);

@Component({
  selector: 'lv-image-load',
  imports: [ComponentOutlet],
  template: `
    <ng-container
      [lvComponentOutlet]="component"
      [lvComponentOutletInputs]="{ isLoadingImages: isLoadingImages() }"
      [lvComponentOutletOutputs]="outputs"
    />
  `,
})
export class ImageLoadComponent {
  protected readonly component = inject(PLATFORM_IMAGE_LOAD_COMPONENT);

  readonly isLoadingImages = model(false);
  readonly lvCancel = output();
  readonly confirm = output<ImageLoadConfirmEvent>();
  /** How many photos are loaded so far. */
  readonly imagesLoadedCounter = output<number>();

  protected readonly outputs = {
    isLoadingImagesChange: (isLoading: boolean) => this.isLoadingImages.set(isLoading),
    lvCancel: () => this.lvCancel.emit(),
    confirm: (event: ImageLoadConfirmEvent) => this.confirm.emit(event),
    imagesLoadedCounter: (count: number) => this.imagesLoadedCounter.emit(count),
  };
}
