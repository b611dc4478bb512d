import { Component, input } from '@angular/core';
import {
  IconCrop16x9,
  IconCrop1x1,
  IconCrop2x3,
  IconCrop3x2,
  IconCrop3x4,
  IconCrop4x3,
  IconCrop9x16,
  IconCropManual,
  IconCropOriginal,
} from '@/ui/icons/photo-icons';
import * as options from './crop-option';

@Component({
  selector: 'lv-aspect-ratio-icon',
  imports: [
    IconCrop16x9,
    IconCrop1x1,
    IconCrop2x3,
    IconCrop3x2,
    IconCrop3x4,
    IconCrop4x3,
    IconCrop9x16,
    IconCropManual,
    IconCropOriginal,
  ],
  template: `
    @switch (selection()) {
      @case (options.CUSTOM_CROP_1_1) {
        <icon-crop-1x1 />
      }
      @case (options.CUSTOM_CROP_3_2) {
        <icon-crop-3x2 />
      }
      @case (options.CUSTOM_CROP_2_3) {
        <icon-crop-2x3 />
      }
      @case (options.CUSTOM_CROP_3_4) {
        <icon-crop-3x4 />
      }
      @case (options.CUSTOM_CROP_4_3) {
        <icon-crop-4x3 />
      }
      @case (options.CUSTOM_CROP_16_9) {
        <icon-crop-16x9 />
      }
      @case (options.CUSTOM_CROP_9_16) {
        <icon-crop-9x16 />
      }
      @case (options.MANUAL_CROP) {
        <icon-crop-manual />
      }
      @case (options.ORIGINAL_CROP) {
        <icon-crop-original />
      }
      @default {
        @if (selection().ratio; as ratio) {
          @if (ratio.value > 1) {
            <icon-crop-4x3 />
          } @else {
            <icon-crop-3x4 />
          }
        }
      }
    }
  `,
})
export class AspectRatioIcon {
  readonly selection = input.required<options.CropOption>();

  protected readonly options = options;
}
