import { Component, computed, DestroyRef, inject, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { UserSupportFlags } from '@/core/user-support';
import { isAlbumSelectionEmpty, selectedImagesOfGroups } from '@/model/album-selection';
import { isPageBasedProduct } from '@/model/project/product';
import {
  maxRecommendedNumberOfPhotos,
  minRecommendedNumberOfPhotos,
} from '@/products/catalogue/product-attributes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PreselectionDialog } from '@/ui/controls/bottom-bars/preselection-dialog';
import { ButtonSecondary } from '@/ui/controls/buttons/buttons';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { IconPlus } from '@/ui/icons/common-icons';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { AlbumPhotosSelection } from '../../albums/album-photos-selection';
import { toAlbumSelectionProps } from '../../albums/album-selection-props';
import { ImageSelectionComponentMode } from '../../albums/image-selection-component-mode';
import { WholeAlbums } from '../../albums/whole-albums';
import { confirmedPhotos } from '../confirmed-photos';
import type { ImageLoadConfirmEvent } from '../image-load-confirm-event';
import {
  MobileImageSelectionPersistor,
  MobileImageSelectionQuery,
} from '../mobile-image-selection-store';
import { AlbumSelectionPageComponent } from './album-selection-page';
import { GroupPlaceholder } from './group-placeholder';
import { ImageSelectionGroupComponent } from './image-selection-group';
import { MobileManualImageSelectionUserSupportComponent } from './user-support';

/** Photos for a new project, taken album by album. */
@Component({
  selector: 'lv-mobile-manual-image-selection',
  imports: [
    ButtonSecondary,
    GroupPlaceholder,
    IconPlus,
    ImageSelectionGroupComponent,
    LoadingScreen,
    PreselectionDialog,
    TranslatePipe,
  ],
  templateUrl: './mobile-manual-image-selection.html',
  styleUrl: './mobile-manual-image-selection.css',
})
@NamedLogger('MobileManualImageSelectionComponent')
export class MobileManualImageSelectionComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly cacheApi = inject(CacheApi);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly wholeAlbums = inject(WholeAlbums);
  private readonly persistor = inject(MobileImageSelectionPersistor);
  private readonly query = inject(MobileImageSelectionQuery);
  private readonly product = inject(SelectedProductQuery).requireSelectedProduct();

  readonly confirm = output<ImageLoadConfirmEvent>();

  protected readonly imageGroups = computed(() => this.query.state().imageGroups);
  protected readonly preselection = computed(() => selectedImagesOfGroups(this.imageGroups()));
  /** Pages that customers design by hand take the photos as they are. */
  protected readonly canBeAnalysed = !isPageBasedProduct(this.product);
  protected readonly recommendedMinimum = minRecommendedNumberOfPhotos(this.product);
  protected readonly recommendedMaximum = maxRecommendedNumberOfPhotos(this.product);
  protected readonly isReadingAlbums = signal(false);
  protected readonly showUserSupport = signal(false);

  constructor() {
    inject(Logger).info(this, 'showing manual image selection');
    void this.initUserSupport();
  }

  protected groupChanged(changed: AlbumPhotosSelection): void {
    this.persistor.setSelectedImageGroups(
      this.imageGroups().map((group) => (group.id === changed.id ? changed : group)),
    );
  }

  protected confirmPreselection(withAi: boolean): void {
    this.confirm.emit(confirmedPhotos(this.preselection(), withAi));
  }

  protected async navigateToAlbumSelection(): Promise<void> {
    const props = toAlbumSelectionProps(this.product, ImageSelectionComponentMode.PRESELECTION);
    const { data = [] } = await this.portalService.openDialog(AlbumSelectionPageComponent, props);
    const chosen = data.filter((selection) => !isAlbumSelectionEmpty(selection));
    this.isReadingAlbums.set(true);
    await this.failureNotice.watch(async () => {
      const groups = await this.wholeAlbums.populate(chosen);
      this.persistor.setSelectedImageGroups([...this.imageGroups(), ...groups]);
    });
    this.isReadingAlbums.set(false);
  }

  /**
   * Comes on every visit until the customer has closed it once. Whoever has photos here already knows
   * the way.
   */
  private async initUserSupport(): Promise<void> {
    const { MANUAL_IMAGE_SELECTION_SHOWN } = UserSupportFlags;
    const seen = await this.cacheApi.getValue(CacheDomain.APP_INFO, MANUAL_IMAGE_SELECTION_SHOWN);
    if (seen === 'true' || this.destroyRef.destroyed || this.imageGroups().length > 0) return;
    this.showUserSupport.set(true);
    await this.portalService.openDialog(MobileManualImageSelectionUserSupportComponent);
    this.showUserSupport.set(false);
    await this.cacheApi.setValue(CacheDomain.APP_INFO, MANUAL_IMAGE_SELECTION_SHOWN, 'true');
  }
}
