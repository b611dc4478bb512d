import { Location } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { WarningType } from '@/model/project-warnings';
import type { PlaceablePhoto } from '@/model/project/library';
import { GenericBookProjectValidationQuery } from '@/projects/paged-projects/validation/generic-book-project-validation-query';
import { DetailWarningBar } from '@/projects/warnings/detail-warning-bar';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { IconArrowCircleLeft, IconArrowCircleRight } from '@/ui/icons/arrow-icons';
import { NavbarMenu } from '@/ui/navigation/navbar-bars';
import { NavbarDesktopBack } from '@/ui/navigation/navbar-desktop-back';
import { NavbarV2 } from '@/ui/navigation/navbar-v2';
import { LvDateTime } from '@/ui/pipes/date-time';
import { PortalService } from '@/ui/portal/portal-service';
import { PhotoEditingAction } from '../editor/photo-editing-action';
import { SimilarImagesOverlayComponent } from '../similar/similar-images-overlay';
import { ImageDetailBar } from './image-detail-bar';
import { ImageDetailActions, ImageDetailQuery } from './image-detail-contracts';
import { PhotoSlides } from './photo-slides';

/** Translation keys by what is on screen: a photo of the pages, or the copy on a cover. */
const pageTexts = {
  title: undefined,
  selected: 'IMAGE.SELECTED',
  deselected: 'IMAGE.DESELECTED',
};
const coverTexts = {
  front: {
    title: 'IMAGE.COVER.FRONT_TITLE',
    selected: 'IMAGE.COVER.ON_FRONT',
    deselected: 'IMAGE.COVER.NOT_FRONT',
  },
  back: {
    title: 'IMAGE.COVER.BACK_TITLE',
    selected: 'IMAGE.COVER.ON_BACK',
    deselected: 'IMAGE.COVER.NOT_BACK',
  },
};

/** One photo of a project at a time, as large as the screen allows. */
@Component({
  selector: 'lv-image-detail',
  imports: [
    Checkbox2,
    DetailWarningBar,
    IconArrowCircleLeft,
    IconArrowCircleRight,
    ImageDetailBar,
    NavbarDesktopBack,
    NavbarMenu,
    NavbarV2,
    PageStickySections,
    PhotoSlides,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './image-detail.html',
  styleUrl: './image-detail.css',
  host: {
    '(document:keyup.arrowleft)': 'moveByKey($event)',
    '(document:keyup.arrowright)': 'moveByKey($event)',
  },
})
export class ImageDetailComponent {
  private readonly portalService = inject(PortalService);
  private readonly photoEditingAction = inject(PhotoEditingAction);
  private readonly warnings = inject(GenericBookProjectValidationQuery)
    .placedResourceValidationWarnings;

  protected readonly location = inject(Location);
  protected readonly query = inject(ImageDetailQuery);
  private readonly dateTime = inject(LvDateTime);
  protected readonly actions = inject(ImageDetailActions);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;

  protected readonly texts = computed(() => {
    const side = this.query.coverSide();
    return side ? coverTexts[side] : pageTexts;
  });
  protected readonly dateTaken = computed(() => {
    const dateTaken = this.query.selectedPhoto()?.resource.exif.dateTaken;
    return dateTaken ? this.dateTime.transform(dateTaken) : '';
  });
  private readonly photoWarnings = computed(
    () => this.warnings().get(this.query.selectedPhoto()?.id ?? '') ?? [],
  );
  /** The first is enough. */
  protected readonly shownWarnings = computed(() => this.photoWarnings().slice(0, 1));
  /** Its picture may still be on screen. */
  protected readonly isMissing = computed(() =>
    this.photoWarnings().some(({ warning }) => warning === WarningType.IMAGE_NOT_FOUND),
  );

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.location.back());
  }

  protected moveByKey({ key }: Event & { key?: string }): void {
    if (this.portalService.isAnyOverlayOpen()) return;
    if (key === 'ArrowLeft') this.actions.gotoPreviousImage();
    else this.actions.gotoNextImage();
  }

  protected async editImage(photo: PlaceablePhoto): Promise<void> {
    const edited = await this.photoEditingAction.edit(photo);
    if (edited) this.actions.updateImages([{ ...photo, ...edited }]);
  }

  protected async chooseAmongSimilar({ id }: PlaceablePhoto): Promise<void> {
    const { updatedSimilarImages, hasChanges } = await this.portalService.openDialog(
      SimilarImagesOverlayComponent,
      {
        originalImageId: id,
        similarImages: this.query.similarPhotos(),
        maxGroupId: this.query.maxGroupId(),
      },
    );
    if (hasChanges) this.actions.updateImages(updatedSimilarImages);
  }
}
