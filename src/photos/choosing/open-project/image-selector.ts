import {
  booleanAttribute,
  Component,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NoSelectedProductException } from '@/core/errors';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { LoadedPhoto } from '@/model/project/photo';
import { AppStoreService } from '@/platform/app-store/app-store-service';
import type { ProductData } from '@/products/catalogue/product-data';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ToastService } from '@/ui/toast/toast-service';
import type {
  ImageChooserProgress,
  ImageChooserResult,
  ImageChooserService,
} from './image-chooser-service';
import type { TakeImages } from './image-selector-result';
import { NativeImageChooserService } from './native-image-chooser-service';
import { ImageUploadLimitDialogService } from './upload-limit/image-upload-limit-dialog-service';

/** Makes what stands inside it a way to add photos: by a press, or by dropping files on it. */
@Component({
  selector: 'lv-image-selector',
  imports: [TranslatePipe],
  templateUrl: './image-selector.html',
  styleUrl: './image-selector.css',
})
@NamedLogger('ImageSelectorComponent')
export class ImageSelectorComponent {
  private readonly imageChooserService: ImageChooserService = inject(NativeImageChooserService);
  private readonly uploadLimit = inject(ImageUploadLimitDialogService);
  private readonly toastService = inject(ToastService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly translateService = inject(TranslateService);
  private readonly navigationService = inject(NavigationService);
  private readonly appStoreService = inject(AppStoreService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly fileInput = viewChild.required<ElementRef<HTMLInputElement>>('fileInput');

  readonly selectedProduct = input<ProductData>();
  /** The photos that the project has already. */
  readonly preselectedPhotos = input<readonly LoadedPhoto[]>();
  readonly showAddExistingImages = input(false, { transform: booleanAttribute });
  /** A further element on which files may be dropped. */
  readonly additionalDropArea = input<HTMLElement>();
  /** Whether a new project begins with these photos. */
  readonly initialPhotoSelection = input(false, { transform: booleanAttribute });
  /**
   * Takes what the customer has chosen. No output, for this component may be gone by then, such as
   * after a tablet was turned.
   */
  readonly take = input.required<TakeImages>();
  readonly isLoading = output<boolean>();
  readonly imagesLoadedCounter = output<number>();

  constructor() {
    effect((onCleanup) => {
      const area = this.additionalDropArea();
      if (area) onCleanup(this.takeDropsOn(area));
    });
  }

  protected async choose(): Promise<void> {
    const product = this.requireProduct();
    if (await this.isStoppedByUploadLimit(product)) return;
    if (!this.imageChooserService.openNativeImageSelection) {
      this.fileInput().nativeElement.click();
      return;
    }
    const result = await this.imageChooserService.openNativeImageSelection(
      product,
      this.preselectedPhotos(),
      this.showAddExistingImages(),
    );
    await this.handle(result);
  }

  protected async takeFiles(files: FileList | null): Promise<void> {
    if (!files || files.length === 0) return;
    const product = this.requireProduct();
    await this.load(this.imageChooserService.loadPhotoResourcesFromFileList([...files], product));
  }

  /** Else the browser would open the files instead of handing them over. */
  protected allowDrop(event: DragEvent): void {
    if (carriesFiles(event)) event.preventDefault();
  }

  protected async takeDrop(event: DragEvent): Promise<void> {
    if (!carriesFiles(event)) return;
    event.preventDefault();
    event.stopPropagation();
    await this.load(this.imageChooserService.loadPhotosFromDragEvent(event, this.requireProduct()));
  }

  private async load(progress: ImageChooserProgress): Promise<void> {
    this.isLoading.emit(true);
    await this.failureNotice.watch(async () => {
      const result = await this.follow(progress).finally(() => this.endLoading());
      await this.handle(result);
    });
  }

  /** Repeats that it loads, for another load may have ended meanwhile. */
  private async follow(progress: ImageChooserProgress): Promise<ImageChooserResult> {
    let step = await progress.next();
    for (; !step.done; step = await progress.next()) {
      this.isLoading.emit(true);
      this.imagesLoadedCounter.emit(step.value);
    }
    return step.value;
  }

  /** The emptied field hears of the same files when they are chosen once more. */
  private endLoading(): void {
    this.fileInput().nativeElement.value = '';
    this.isLoading.emit(false);
  }

  private async handle(result: ImageChooserResult): Promise<void> {
    if (result.type === 'image-size-limit-exceeded') return this.offerWayAroundLimit();
    const skipped = result.skippedFiles.length;
    if (skipped > 0) {
      const key = 'IMAGE_SELECTOR.TOAST.SKIPPED_FILES';
      const text: string = this.translateService.instant(key, { skipped_files: skipped });
      this.toastService.displayMessage(text);
    }
    await this.take()({ type: 'photos-selected', photos: result.chosenPhotos });
  }

  private async isStoppedByUploadLimit(product: ProductData): Promise<boolean> {
    if (!(await this.uploadLimit.shouldShowImageUploadLimitInfoDialog(product))) return false;
    return (await this.uploadLimit.showImageUploadLimitInfoDialog()) === DialogResult.Cancel;
  }

  private async offerWayAroundLimit(): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.IMAGE_UPLOAD_LIMIT_REACHED, {});
    const isInitial = this.initialPhotoSelection();
    const answer = await this.uploadLimit.showImageUploadLimitWarningDialog(isInitial);
    if (answer !== DialogResult.Confirm) return;
    if (isInitial) await this.openStore();
    else await this.take()({ type: 'save-project-to-cloud' });
  }

  private async openStore(): Promise<void> {
    const { IMAGE_UPLOAD_LIMIT_DIALOG_APP_DOWNLOAD } = AnalyticsEvent;
    this.analyticsService.trackAndLogEvent(this, IMAGE_UPLOAD_LIMIT_DIALOG_APP_DOWNLOAD, {});
    const address = this.appStoreService.getStoreUrlForCurrentPlatform();
    await this.navigationService.redirectToExternalUrlOutsideApp(address);
  }

  private takeDropsOn(area: HTMLElement): () => void {
    const listening = new AbortController();
    const { signal } = listening;
    area.addEventListener('drop', (event) => void this.takeDrop(event), { signal });
    area.addEventListener('dragover', (event) => this.allowDrop(event), { signal });
    return () => listening.abort();
  }

  private requireProduct(): ProductData {
    const product = this.selectedProduct();
    if (!product) throw new NoSelectedProductException();
    return product;
  }
}

/** Photos of the page itself are dragged, too. */
function carriesFiles({ dataTransfer }: DragEvent): boolean {
  return dataTransfer?.types.includes('Files') ?? false;
}
