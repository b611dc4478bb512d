import {
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PhotoGroup } from '@/analysis/groups/photo-group';
import { PhotoGroupsService } from '@/analysis/groups/photo-groups-service';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { uniqueBy } from '@/core/util/arrays';
import { selectedImagesOfGroups } from '@/model/album-selection';
import type { LoadedPhoto } from '@/model/project/photo';
import { isPageBasedProduct } from '@/model/project/product';
import {
  maxRecommendedNumberOfPhotos,
  minRecommendedNumberOfPhotos,
} from '@/products/catalogue/product-attributes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PreselectionDialog } from '@/ui/controls/bottom-bars/preselection-dialog';
import { ButtonPrimary, ButtonSecondary } from '@/ui/controls/buttons/buttons';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { AddFilesButtons } from '../../../gallery/add-files-buttons';
import { EmptyGalleryComponent } from '../../../gallery/empty-gallery';
import { confirmedPhotos } from '../confirmed-photos';
import type { ImageLoadConfirmEvent } from '../image-load-confirm-event';
import {
  ImageSelectionTab,
  MobileImageSelectionPersistor,
  MobileImageSelectionQuery,
} from '../mobile-image-selection-store';
import { HighlightComponent } from './highlight';
import { getPreviewImageId } from './highlight-preview';

/** Suggests what could become a book: journeys, busy days, the last year. */
@Component({
  selector: 'lv-mobile-highlight-selection',
  imports: [
    AddFilesButtons,
    ButtonPrimary,
    ButtonSecondary,
    EmptyGalleryComponent,
    HighlightComponent,
    PreselectionDialog,
    TranslatePipe,
  ],
  templateUrl: './highlight-selection.html',
  styleUrl: './highlight-selection.css',
})
@NamedLogger('NativeHighlightSelectionComponent')
export class NativeHighlightSelectionComponent {
  private readonly failureNotice = inject(FailureNotice);
  private readonly photoGroupsService = inject(PhotoGroupsService);
  private readonly persistor = inject(MobileImageSelectionPersistor);
  private readonly query = inject(MobileImageSelectionQuery);
  private readonly product = inject(SelectedProductQuery).requireSelectedProduct();
  private readonly photoGroups = signal<readonly PhotoGroup[] | undefined>(undefined);

  /** The photos of the device. */
  readonly photos = input.required<readonly LoadedPhoto[]>();
  readonly confirm = output<ImageLoadConfirmEvent>();

  /** Pages that customers design by hand take the photos as they are. */
  protected readonly canBeAnalysed = !isPageBasedProduct(this.product);
  protected readonly recommendedMinimum = minRecommendedNumberOfPhotos(this.product);
  protected readonly recommendedMaximum = maxRecommendedNumberOfPhotos(this.product);
  private readonly photosById = computed(
    () => new Map(this.photos().map((photo) => [photo.id, photo])),
  );
  /** Absent until they are found. */
  protected readonly highlights = computed(() => {
    const selected = this.query.state().selectedHighlights;
    return this.photoGroups()?.map((group) => ({
      group,
      previewImage: this.photosById().get(getPreviewImageId(group.imageMetadata) ?? ''),
      isSelected: selected.some((other) => isSameHighlight(other, group)),
    }));
  });
  /** A year holds photos that a journey holds, too. What was taken from albums comes along. */
  protected readonly chosenPhotos = computed(() => {
    const selected = this.highlights()?.filter(({ isSelected }) => isSelected) ?? [];
    const ids = new Set(selected.flatMap(({ group }) => group.imageMetadata.map(({ id }) => id)));
    if (ids.size === 0) return [];
    const ticked = this.photos().filter(({ id }) => ids.has(id));
    const fromAlbums = selectedImagesOfGroups(this.query.state().imageGroups);
    return uniqueBy([...ticked, ...fromAlbums], ({ id }) => id);
  });

  constructor() {
    inject(Logger).info(this, 'showing highlight-selection');
    effect((onCleanup) => {
      const photos = this.photos();
      let isLatest = true;
      onCleanup(() => (isLatest = false));
      void untracked(() => this.findHighlights(photos, () => isLatest));
    });
  }

  protected handlePhotoGroupSelection(group: PhotoGroup): void {
    const { selectedHighlights } = this.query.getValue();
    const others = selectedHighlights.filter((other) => !isSameHighlight(other, group));
    const isRemoved = others.length < selectedHighlights.length;
    this.persistor.setSelectedHighlights(isRemoved ? others : [...others, group]);
  }

  protected confirmPreselection(withAi: boolean): void {
    this.confirm.emit(confirmedPhotos(this.chosenPhotos(), withAi));
  }

  protected navigateToManualImageSelection(): void {
    this.persistor.setSelectedTab(ImageSelectionTab.MANUAL);
  }

  private async findHighlights(
    photos: readonly LoadedPhoto[],
    isLatest: () => boolean,
  ): Promise<void> {
    await this.failureNotice.watch(async () => {
      const groups = await this.photoGroupsService.generateHighlights(photos);
      if (isLatest()) this.photoGroups.update((shown = []) => inShownOrder(groups, shown));
    });
  }
}

/** New photos may make a journey longer; it stays the same one. */
function isSameHighlight(a: PhotoGroup, b: PhotoGroup): boolean {
  return a.country === b.country && a.startDate <= b.endDate && b.startDate <= a.endDate;
}

/** While photos come in, nothing moves away under the customer's finger: what is new comes last. */
function inShownOrder(
  groups: readonly PhotoGroup[],
  shown: readonly PhotoGroup[],
): readonly PhotoGroup[] {
  const known = shown.flatMap((each) => groups.find((group) => isSameHighlight(each, group)) ?? []);
  return [...new Set([...known, ...groups])];
}
