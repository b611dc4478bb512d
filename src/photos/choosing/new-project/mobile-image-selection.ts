import { Component, computed, DestroyRef, effect, inject, output, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AiBridge } from '@/analysis/run/ai-bridge';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isPageBasedProduct } from '@/model/project/product';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { TabsV2, TabV2 } from '@/ui/controls/tabs/tabs-v2';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { GalleryApi } from '../../gallery/gallery-api';
import { NewPhotos } from '../../gallery/new-photos';
import type { AlbumPhotosSelection } from '../albums/album-photos-selection';
import { toAlbumSelectionProps } from '../albums/album-selection-props';
import { ImageSelectionComponentMode } from '../albums/image-selection-component-mode';
import { MobileAlbumSelectionComponent } from '../albums/mobile-album-selection';
import { confirmedPhotos } from './confirmed-photos';
import { ExistingPhotos } from './existing-photos';
import { NativeHighlightSelectionComponent } from './highlights/highlight-selection';
import { TickedHighlights } from './highlights/ticked-highlights';
import type { ImageLoadConfirmEvent } from './image-load-confirm-event';
import { MobileManualImageSelectionComponent } from './manual/mobile-manual-image-selection';
import { MobileImageSelectionService } from './mobile-image-selection-service';
import {
  ImageSelectionTab,
  MobileImageSelectionPersistor,
  MobileImageSelectionQuery,
} from './mobile-image-selection-store';

/** Photos of the device for a new project: highlights found for the customer, or whole albums. */
@Component({
  selector: 'lv-mobile-image-selection',
  imports: [
    LoadingScreen,
    MobileAlbumSelectionComponent,
    MobileManualImageSelectionComponent,
    NativeHighlightSelectionComponent,
    Navbar,
    PageStickySections,
    TabsV2,
    TabV2,
    TakesLostFocus,
    TranslatePipe,
  ],
  providers: [MobileImageSelectionService],
  templateUrl: './mobile-image-selection.html',
  styleUrl: './mobile-image-selection.css',
})
@NamedLogger('MobileImageSelectionComponent')
export class MobileImageSelectionComponent {
  private readonly aiBridge = inject(AiBridge);
  private readonly destroyRef = inject(DestroyRef);
  private readonly failureNotice = inject(FailureNotice);
  private readonly newPhotos = inject(NewPhotos);
  private readonly existingPhotos = inject(ExistingPhotos);
  private readonly tickedHighlights = inject(TickedHighlights);
  private readonly portalService = inject(PortalService);
  private readonly mobileImageSelectionService = inject(MobileImageSelectionService);
  private readonly persistor = inject(MobileImageSelectionPersistor);
  private readonly query = inject(MobileImageSelectionQuery);
  private readonly product = inject(SelectedProductQuery).requireSelectedProduct();
  private readonly openedAt = performance.now();

  readonly lvCancel = output();
  readonly confirm = output<ImageLoadConfirmEvent>();

  protected readonly NavbarMode = NavbarMode;
  protected readonly TabId = ImageSelectionTab;
  protected readonly photos = this.mobileImageSelectionService.photos;
  protected readonly selectedTab = computed(() => this.query.state().selectedTab);
  protected readonly albumSelectionProps = toAlbumSelectionProps(
    this.product,
    ImageSelectionComponentMode.PRESELECTION,
  );
  /** The product says how many photos it takes, so that there is nothing to suggest. */
  protected readonly isDirectImageSelection =
    this.albumSelectionProps.maxSelectablePhotos !== undefined;

  constructor() {
    inject(Logger).info(this, 'show image selection');
    const { keepSelectedTab } = inject(ActivatedRoute).snapshot.queryParams;
    const hasChosenFromAlbums = this.query.getValue().imageGroups.length > 0;
    if (keepSelectedTab !== 'true' && !hasChosenFromAlbums) this.persistor.resetSelectedTab();
    inject(GalleryApi)
      .changes$.pipe(takeUntilDestroyed())
      .subscribe(() => void this.load());
    void this.load();
    effect(() => this.prepareAnalysis());
  }

  /** Who was led to the albums by new photos goes on with one choice, whichever tab is on show. */
  protected selectTab(tab: ImageSelectionTab): void {
    const { imageGroups } = this.query.getValue();
    const wasLedToAlbums = imageGroups.some(({ album }) => this.newPhotos.hasAlbum(album));
    if (tab === ImageSelectionTab.MANUAL && wasLedToAlbums) {
      this.tickedHighlights.moveToAlbums(this.photos() ?? []);
    }
    this.persistor.setSelectedTab(tab);
  }

  protected confirmDirectSelection(selections: readonly AlbumPhotosSelection[]): void {
    const photos = selections.flatMap(({ selectedImages }) => selectedImages);
    if (photos.length > 0) this.confirm.emit(confirmedPhotos(photos, false));
    else this.lvCancel.emit();
  }

  /** Projects wait until some photos are measured for their covers. */
  private prepareAnalysis(): void {
    const { selectedHighlights, imageGroups } = this.query.state();
    const photos = this.photos() ?? [];
    const hasChosen = selectedHighlights.length + imageGroups.length > 0;
    if (!hasChosen || isPageBasedProduct(this.product)) return;
    void untracked(() => this.aiBridge.prepare(photos));
  }

  /** Photos may come and go while the customer chooses, or did so on another screen. */
  private async load(): Promise<void> {
    await this.failureNotice.watch(async () => {
      await this.mobileImageSelectionService.loadImagesFromDefaultLocation();
      if (!this.isDirectImageSelection) await this.takeNewPhotos();
      await this.forgetMissingPhotos();
    });
    // Without any photos there is nothing to stay for.
    if (!this.photos() && !this.destroyRef.destroyed) this.lvCancel.emit();
  }

  /** What came before this choice is offered, not chosen. Albums over it take them themselves. */
  private async takeNewPhotos(): Promise<void> {
    if (this.portalService.isAnyDialogOpen()) return;
    const brought = await this.newPhotos.take(this.openedAt);
    const earlier = await this.newPhotos.take(0);
    if (!brought && !earlier) return;
    if (this.query.getValue().selectedTab === ImageSelectionTab.AUTO) {
      this.tickedHighlights.moveToAlbums(this.photos() ?? []);
    }
    this.persistor.setSelectedImageGroups([
      ...(earlier ? [{ ...earlier, groupSelected: false }] : []),
      ...this.query.getValue().imageGroups,
      ...(brought ? [brought] : []),
    ]);
    this.persistor.setSelectedTab(ImageSelectionTab.MANUAL);
  }

  private async forgetMissingPhotos(): Promise<void> {
    const { imageGroups } = this.query.getValue();
    const existing = await this.existingPhotos.keepExisting(imageGroups);
    // Whatever was chosen meanwhile was there a moment ago.
    if (imageGroups !== this.query.getValue().imageGroups) return;
    this.persistor.setSelectedImageGroups(existing);
  }
}
