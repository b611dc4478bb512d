import {
  booleanAttribute,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NoSelectedProductException } from '@/core/errors';
import { isAlbumSelectionEmpty } from '@/model/album-selection';
import type { ProductData } from '@/products/catalogue/product-data';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { Tab, TabView } from '@/ui/controls/tabs/tab-view';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IconBack } from '@/ui/icons/arrow-icons';
import { IconCancel, IconCheckmark } from '@/ui/icons/common-icons';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarTitle, NavbarV2 } from '@/ui/navigation/navbar-v2';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { AlbumPhotosSelection } from '../albums/album-photos-selection';
import { toAlbumSelectionProps } from '../albums/album-selection-props';
import { ImageSelectionComponentMode } from '../albums/image-selection-component-mode';
import { MobileAlbumSelectionComponent } from '../albums/mobile-album-selection';
import type { ChosenPhotos } from '../post-image-selection-finalizer';
import { AddExistingImagesComponent } from './add-existing-images';
import { ProjectNewImageLoaderService } from './project-new-image-loader-service';

const ALBUMS_TAB = 0;

const NO_PHOTOS: ChosenPhotos = { photos: [], errors: [] };

/** Photos for an open project: from the albums of the device, or once more from the project. */
@Component({
  selector: 'lv-add-images',
  imports: [
    AddExistingImagesComponent,
    IconBack,
    IconCancel,
    IconCheckmark,
    LoadingScreen,
    MobileAlbumSelectionComponent,
    NavbarActionV2,
    NavbarTitle,
    NavbarV2,
    PageStickySections,
    Tab,
    TabView,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './mobile-add-images.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class MobileAddImagesComponent {
  private readonly failureNotice = inject(FailureNotice);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);
  private readonly projectNewImageLoaderService = inject(ProjectNewImageLoaderService);
  /** Reads the photos of whole albums; only the latest choice counts. Answers whether it could. */
  private loading = Promise.resolve(true);
  private readonly isShowingAlbums = signal(true);
  protected readonly openedAt = performance.now();
  protected readonly albumSelections = signal<readonly AlbumPhotosSelection[]>([]);

  /** Those of the project. */
  readonly images = input<ChosenPhotos>(NO_PHOTOS);
  /** What the screen around it keeps of the choice. */
  readonly selected = input<ChosenPhotos>(NO_PHOTOS);
  readonly componentMode = input.required<ImageSelectionComponentMode>();
  readonly title = input<string>();
  readonly selectedProduct = input<ProductData>();
  readonly showAddExistingImages = input(true, { transform: booleanAttribute });
  readonly selectedChange = output<ChosenPhotos>();
  readonly lvCancel = output();
  readonly confirm = output();

  protected readonly isFinishing = signal(false);
  /** A whole album counts before its photos are read. */
  protected readonly hasChosen = computed(
    () =>
      this.selected().photos.length > 0 ||
      (this.isShowingAlbums() &&
        this.albumSelections().some((selection) => !isAlbumSelectionEmpty(selection))),
  );
  protected readonly isMultiSelection = computed(
    () => this.componentMode() !== ImageSelectionComponentMode.COVER_SELECTION,
  );
  protected readonly albumSelectionProps = computed(() => {
    const product = this.selectedProduct();
    if (!product) throw new NoSelectedProductException();
    return toAlbumSelectionProps(product, this.componentMode());
  });

  protected albumImageSelectionsChanged(selections: readonly AlbumPhotosSelection[]): void {
    this.albumSelections.set(selections);
    const loading: Promise<boolean> = this.read(selections, () => loading === this.loading);
    this.loading = loading;
  }

  protected async albumImageSelectionClosed(
    selections: readonly AlbumPhotosSelection[],
  ): Promise<void> {
    this.albumImageSelectionsChanged(selections);
    await this.finish();
  }

  protected changeManualSelection(ids: ReadonlySet<string>): void {
    const photos = this.images().photos.filter(({ id }) => ids.has(id));
    this.selectedChange.emit({ photos, errors: [] });
  }

  /** Only the shown tab counts. The albums keep their choice, as it may be photos just brought. */
  protected onTabChange(tab: number): void {
    this.isShowingAlbums.set(tab === ALBUMS_TAB);
    this.loading = Promise.resolve(true);
    this.selectedChange.emit(NO_PHOTOS);
    if (this.isShowingAlbums()) this.albumImageSelectionsChanged(this.albumSelections());
  }

  /** Photos that could not be read are tried once more; without them nothing is finished. */
  protected async finish(): Promise<void> {
    this.isFinishing.set(true);
    if (!(await this.loading)) this.albumImageSelectionsChanged(this.albumSelections());
    if (await this.loading) this.confirm.emit();
    this.isFinishing.set(false);
  }

  async leave(): Promise<void> {
    if (!this.hasChosen()) return this.lvCancel.emit();
    await this.leaveSelectionAction.leave({
      apply: () => void this.finish(),
      discard: () => this.lvCancel.emit(),
    });
  }

  private async read(
    selections: readonly AlbumPhotosSelection[],
    isLatest: () => boolean,
  ): Promise<boolean> {
    let couldRead = false;
    await this.failureNotice.watch(async () => {
      const photos = await this.projectNewImageLoaderService.loadNewImagesForProject(selections);
      if (isLatest()) this.selectedChange.emit({ photos, errors: [] });
      couldRead = true;
    });
    return couldRead;
  }
}
