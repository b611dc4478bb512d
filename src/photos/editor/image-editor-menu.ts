import { Component, computed, inject, input, model, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { ColorMatrixFilter } from '@/model/project/image-filter';
import type { LoadedPhoto } from '@/model/project/photo';
import { IconCorrection, IconFilter } from '@/ui/icons/photo-icons';
import { ScrollsSideways } from '@/ui/scroll/scrolls-sideways';
import { filtersEqual } from '../filters/image-filters';
import { ImageFiltersQuery } from '../filters/predefined-image-filters';
import { imagePropsOfPhoto } from '../images/image-props';
import { ImageLoadingComponent } from '../loading/image-loading';
import { AspectRatioIcon } from './aspect-ratio-icon';
import { CorrectionSlider } from './correction-slider';
import type { CropOption } from './crop-option';
import { CORRECTIONS, type PhotoColors } from './photo-colors';

export enum ImageEditorAction {
  CROP = 'crop',
  ROTATE = 'rotate',
  FILTER = 'filter',
  CORRECTION = 'correction',
}

/** The tools of the photo editor, one group at a time. */
@Component({
  selector: 'lv-image-editor-menu',
  imports: [
    AspectRatioIcon,
    CorrectionSlider,
    IconCorrection,
    IconFilter,
    ImageLoadingComponent,
    ScrollsSideways,
    TranslatePipe,
  ],
  templateUrl: './image-editor-menu.html',
  styleUrl: './image-editor-menu.css',
})
export class ImageEditorMenuComponent {
  private readonly imageFilters = toSignal(inject(ImageFiltersQuery).allFilters$);

  readonly activeAction = model.required<ImageEditorAction>();
  readonly cropOptions = input.required<readonly CropOption[]>();
  readonly selectedCrop = input<CropOption>();
  readonly resource = input.required<LoadedPhoto>();
  readonly colors = input.required<PhotoColors>();
  readonly imageFilterCorrectionEnabled = input.required<boolean>();

  readonly selectedCropChange = output<CropOption>();
  readonly rotateRight = output();
  readonly rotateLeft = output();
  /** Top and bottom change places. */
  readonly flipHorizontally = output();
  /** Left and right change places. */
  readonly flipVertically = output();

  protected readonly editorActions = ImageEditorAction;
  protected readonly corrections = CORRECTIONS;
  protected readonly filterEntries = computed(() => {
    const photo = imagePropsOfPhoto(this.resource());
    const entries = (this.imageFilters() ?? []).map(({ id, matrix }) => {
      const filter: ColorMatrixFilter = { type: 'ColorMatrix', matrix };
      return { id, filter, preview: { ...photo, filters: [filter] } };
    });
    return [{ id: 'none', filter: undefined, preview: photo }, ...entries];
  });

  protected isSelected(filter: ColorMatrixFilter | undefined): boolean {
    const selected = this.colors().filter();
    return filter && selected ? filtersEqual(filter, selected) : filter === selected;
  }
}
