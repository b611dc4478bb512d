import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import { size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { isCropped } from '@/model/project/library';
import type { gridSizeEnum } from '@/photos/tiles/grid-sizes';
import { productDisplayName } from '@/products/catalogue/product-variants';
import { Checkbox } from '@/ui/controls/choices/checkbox';
import { InputCount } from '@/ui/controls/numbers/input-count';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { IconEdit, IconPicture } from '@/ui/icons/common-icons';
import { IconScissors } from '@/ui/icons/editor-icons';
import { IconDuplicate } from '@/ui/icons/project-icons';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { SinglePhotoAttributesQuery } from '../attributes/single-photo-attributes-query';
import { groupIdOf } from '../library/similar-prints';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { MAX_QUANTITY, type SinglePhoto, SinglePhotoFactory } from '../model/single-photo';
import { SinglePhotoValidationQuery } from '../validation/single-photo-validation-query';
import { PrintEditing } from './print-editing';
import { PrintPicture } from './print-picture';
import { ProducedEndsize } from './produced-endsize';

export type GridSize = (typeof gridSizeEnum)[keyof typeof gridSizeEnum];

const MOBILE_SPACE = size(PX(140), PX(100));

/** One print among the others, with what is changed most often. */
@Component({
  selector: 'lv-photo-tile',
  imports: [
    Checkbox,
    IconDuplicate,
    IconEdit,
    IconPicture,
    IconScissors,
    InputCount,
    PrintPicture,
    ProducedEndsize,
    TranslatePipe,
  ],
  templateUrl: './photo-tile.html',
  styleUrl: './photo-tile.css',
  host: { '[class.is-selected-warning]': 'isSelectedWarning() && singlePhoto().photo.selected' },
})
export class PhotoTile {
  private readonly attributesQuery = inject(SinglePhotoAttributesQuery);
  private readonly validationQuery = inject(SinglePhotoValidationQuery);
  private readonly portalService = inject(PortalService);
  private readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  protected readonly actions = inject(SinglePhotoLibraryActions);
  protected readonly editing = inject(PrintEditing);

  readonly singlePhoto = input.required<SinglePhoto>();
  readonly gridSize = input.required<GridSize>();
  readonly isSelectedWarning = input(false, { transform: booleanAttribute });

  protected readonly maxPhotoQuantity = MAX_QUANTITY;
  protected readonly space = computed(() => {
    const side = PX(this.gridSize().size);
    return this.isDesktop() ? size(side, side) : MOBILE_SPACE;
  });
  protected readonly isCropped = computed(() => isCropped(this.singlePhoto().photo));
  protected readonly producedEndSize = computed(() =>
    SinglePhotoFactory.getProducedDimensionsRotated(this.singlePhoto()),
  );
  protected readonly similarImagesCount = computed(
    () => this.libraryQuery.similarPrints().get(groupIdOf(this.singlePhoto()))?.length ?? 0,
  );
  protected readonly hasWarning = computed(() =>
    this.validationQuery.warningsByPhoto().has(this.singlePhoto().photo.id),
  );
  protected readonly productTitle = computed(() => {
    const { productSpecification } = this.singlePhoto();
    const product = this.attributesQuery.productOf(productSpecification);
    const variant = product?.productVariants.find(
      ({ key }) => key === productSpecification.variantKey,
    );
    return product ? productDisplayName(variant, product) : '';
  });

  /**
   * Whatever print is shown large in the end, the grid knows of none afterwards. A double click opens
   * one screen, for a second one would stay behind without a print.
   */
  protected readonly openDetail = singleFlight(async (): Promise<void> => {
    const { SinglePhotoDetailComponent } = await waitCovered(
      this.portalService,
      () => import('../detail/single-photo-detail'),
      { canBeLeft: true },
    );
    const singlePhoto = this.singlePhoto();
    this.actions.setActivePhoto(singlePhoto.id);
    await this.portalService.openDialog(SinglePhotoDetailComponent, singlePhoto);
    this.actions.setActivePhoto(undefined);
  });
}
