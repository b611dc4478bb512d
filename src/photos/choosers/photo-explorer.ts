import { Component, inject, InjectionToken, input, output, type Type } from '@angular/core';
import type { PhotoResource } from '@/core/project-model/photo';
import { ComponentOutlet } from '@/ui/outlet/component-outlet';

/** Photos marked in the files of a computer; only a platform that can show these provides it. */
export abstract class PhotoExplorerQuery {
  abstract selectedResources(): readonly PhotoResource[];
}

/** Provided where `PhotoExplorerQuery` is. */
export abstract class PhotoExplorerPersistor {
  abstract clearSelection(): void;
  abstract reset(): void;
}

/** Shows the files of a computer. The component has the inputs and outputs of the one below. */
export const PLATFORM_IMAGE_FILE_EXPLORER_COMPONENT = new InjectionToken<Type<unknown>>(
  'PLATFORM_IMAGE_FILE_EXPLORER_COMPONENT',
);

/** Where a platform has no files to show, there is nothing here. */
@Component({
  selector: 'lv-image-file-explorer',
  imports: [ComponentOutlet],
  template: `
    <ng-container
      [lvComponentOutlet]="component"
      [lvComponentOutletInputs]="{
        usageCountByPhotoResource: usageCountByPhotoResource(),
        usedImagesLocationByPhotoResource: usedImagesLocationByPhotoResource(),
      }"
      [lvComponentOutletOutputs]="outputs"
    />
  `,
})
export class ImageFileExplorerComponent {
  protected readonly component =
    inject(PLATFORM_IMAGE_FILE_EXPLORER_COMPONENT, { optional: true }) ?? undefined;

  readonly usageCountByPhotoResource = input<unknown>();
  readonly usedImagesLocationByPhotoResource = input<unknown>();
  readonly photosAdded = output<readonly PhotoResource[]>();
  readonly contextMenu = output<unknown>();

  protected readonly outputs = {
    photosAdded: (photos: readonly PhotoResource[]) => this.photosAdded.emit(photos),
    contextMenu: (event: unknown) => this.contextMenu.emit(event),
  };
}
