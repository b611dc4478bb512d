import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FileNotFoundException } from '@/core/errors';
import type { AspectRatio } from '@/core/geometry/aspect-ratio';
import { Degree } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { type ImagePlacement, imagePlacementsEqual } from '@/model/image-placement';
import type { ImageFilter } from '@/model/project/image-filter';
import type { LoadedPhoto } from '@/model/project/photo';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ApplyChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplay } from '@/ui/display/is-display';
import { IconReset } from '@/ui/icons/project-icons';
import { NavbarDesktopBack } from '@/ui/navigation/navbar-desktop-back';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { filtersEqual } from '../filters/image-filters';
import {
  AspectRatioMode,
  type CropOption,
  cropOptionsOfPaper,
  MINIMAL_OPTIONS,
  OPTIONS,
} from './crop-option';
import { ImageEditorCanvasComponent } from './image-editor-canvas';
import { ImageEditorAction, ImageEditorMenuComponent } from './image-editor-menu';
import { NavbarEditDark } from './navbar-edit-dark';
import { PhotoColors } from './photo-colors';
import { PhotoCropper } from './photo-cropper';
import { ResetPhotoDialog } from './reset-photo-dialog';

/** Which crops are offered. */
export enum ImageEditorMode {
  ALL_CROPS,
  CLASSIC_PRINT,
  FIXED_FRAME,
}

const optionsByMode: Readonly<Record<ImageEditorMode, readonly CropOption[]>> = {
  [ImageEditorMode.ALL_CROPS]: OPTIONS,
  [ImageEditorMode.CLASSIC_PRINT]: MINIMAL_OPTIONS,
  [ImageEditorMode.FIXED_FRAME]: [],
};

export interface ImageEditorInput {
  readonly resource: LoadedPhoto;
  readonly placement: ImagePlacement;
  readonly filters: readonly ImageFilter[];
  readonly mode: ImageEditorMode;
  /** That of a classic print: other shapes would be cut once more. */
  readonly paper?: AspectRatio | undefined;
  /** Quarter turns belong to the frame and not to the photo in it. */
  readonly useFrameRotation?: boolean;
  readonly pngCorrectionAllowed: boolean;
}

export interface ImageEditorResult {
  readonly imagePlacement: ImagePlacement;
  readonly filters: readonly ImageFilter[];
}

/** Lets the customer crop, turn, mirror and colour one photo. Answers nothing to leave it as it is. */
@Component({
  selector: 'lv-image-editor',
  imports: [
    IconReset,
    ImageEditorCanvasComponent,
    ImageEditorMenuComponent,
    IsDisplay,
    NavbarDesktopBack,
    NavbarEditDark,
    TranslatePipe,
  ],
  templateUrl: './image-editor.html',
  styleUrl: './image-editor.css',
  hostDirectives: [TakesLostFocus],
  host: { role: 'dialog', 'aria-modal': 'true', 'aria-labelledby': 'image-editor-title' },
})
@NamedLogger('ImageEditorComponent')
export class ImageEditorComponent extends PortalOverlay<
  ImageEditorInput,
  ImageEditorResult | undefined
> {
  private readonly portalService = inject(PortalService);
  private readonly toastService = inject(ToastService);
  private readonly logger = inject(Logger);

  protected readonly ImageEditorAction = ImageEditorAction;
  protected readonly Degree = Degree;
  protected cropper!: PhotoCropper;
  protected colors!: PhotoColors;
  protected cropOptions: readonly CropOption[] = [];

  protected readonly activeAction = signal(ImageEditorAction.CROP);
  protected readonly selectedCrop = signal<CropOption | undefined>(undefined);
  protected readonly hasSideControls = computed(
    () => this.selectedCrop()?.mode === AspectRatioMode.Manual,
  );

  /** Not every product prints the transparent parts of a corrected picture as they should be. */
  protected get canCorrect(): boolean {
    const { resource, pngCorrectionAllowed } = this.overlayInputData;
    return pngCorrectionAllowed || resource.mimeType !== 'image/png';
  }

  override onOverlayInit(
    input: ImageEditorInput,
    close: (result: ImageEditorResult | undefined) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    const { resource, placement, filters, mode, paper, useFrameRotation = false } = input;
    const cropOptions = paper ? cropOptionsOfPaper(paper) : optionsByMode[mode];
    const isFixed = mode === ImageEditorMode.FIXED_FRAME;
    const rules = { isFixed, useFrameRotation, cropOptions };
    this.cropOptions = cropOptions;
    this.cropper = new PhotoCropper(resource.exif, placement, rules);
    this.colors = new PhotoColors(filters);
    this.selectedCrop.set(this.cropper.selectedCrop);
  }

  override onDeviceBack(): void {
    void this.onCancel();
  }

  protected selectCrop(option: CropOption): void {
    this.selectedCrop.set(option);
    this.cropper.selectCrop(option);
  }

  protected async onCancel(): Promise<void> {
    if (!this.hasChanges()) return this.close(undefined);
    const answer = await this.portalService.openDialog(ApplyChangesDialog);
    if (answer === DialogResult.Confirm) this.onConfirm();
    if (answer === DialogResult.Deny) this.close(undefined);
  }

  protected onConfirm(): void {
    // Else there would be a step to undo that changes nothing.
    if (!this.hasChanges()) return this.close(undefined);
    this.close({ imagePlacement: this.cropper.imagePlacement, filters: this.colors.filters() });
  }

  protected async reset(): Promise<void> {
    const answer = await this.portalService.openDialog(ResetPhotoDialog);
    if (answer !== DialogResult.Confirm) return;
    this.cropper.reset();
    this.colors.reset();
  }

  protected giveUp(error: unknown): void {
    this.logger.warn(this, 'could not init image editor', error);
    const isGone = error instanceof FileNotFoundException;
    this.toastService.translateAndDisplayMessage(
      isGone ? 'WARNINGS.LINK_MISSING' : 'COMMON.ERROR.DESCRIPTION',
    );
    this.close(undefined);
  }

  private hasChanges(): boolean {
    const { placement, filters } = this.overlayInputData;
    const edited = this.colors.filters();
    const isColoredAlike =
      edited.length === filters.length &&
      edited.every((filter, index) => filtersEqual(filter, filters[index] as ImageFilter));
    return !isColoredAlike || !imagePlacementsEqual(this.cropper.imagePlacement, placement);
  }
}
