import {
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, switchMap } from 'rxjs';
import { elementSize$ } from '@/core/dom/element-size';
import { NavbarDesktop } from '@/dashboard/web-sidebar/navbar-desktop';
import { isCropped } from '@/model/project/library';
import { DetailWarningBar } from '@/projects/warnings/detail-warning-bar';
import type { WarningSelectionChange } from '@/projects/warnings/warning-navigation';
import { Swipe } from '@/ui/controls/carousel/swipe';
import { Checkbox } from '@/ui/controls/choices/checkbox';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { IconArrowLeft, IconArrowRight } from '@/ui/icons/arrow-icons';
import { IconPicture } from '@/ui/icons/common-icons';
import { IconScissors } from '@/ui/icons/editor-icons';
import { Navbar } from '@/ui/navigation/navbar';
import { DetailNavbarMode, NavbarMode } from '@/ui/navigation/navbar-modes';
import { LvDateTime } from '@/ui/pipes/date-time';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { groupIdOf } from '../library/similar-prints';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { type SinglePhoto, SinglePhotoFactory } from '../model/single-photo';
import { PrintEditing } from '../overview/print-editing';
import { PrintPicture } from '../overview/print-picture';
import { ProducedEndsize } from '../overview/produced-endsize';
import {
  type PrintWarning,
  SinglePhotoValidationQuery,
} from '../validation/single-photo-validation-query';
import { DetailBottomNavigation } from './detail-bottom-navigation';
import { DetailSettings } from './detail-settings';

/** One print large on its paper, with all that can be changed about it. */
@Component({
  selector: 'lv-single-photo-detail',
  imports: [
    Checkbox,
    DetailBottomNavigation,
    DetailSettings,
    DetailWarningBar,
    IconArrowLeft,
    IconArrowRight,
    IconPicture,
    IconScissors,
    Navbar,
    NavbarDesktop,
    PrintPicture,
    ProducedEndsize,
    Swipe,
    TranslatePipe,
  ],
  templateUrl: './single-photo-detail.html',
  styleUrl: './single-photo-detail.css',
  hostDirectives: [TakesLostFocus],
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    '[attr.aria-label]': 'singlePhoto()?.photo?.resource?.originalName',
    '(window:keydown.arrowLeft)': 'walkByKey($event, -1)',
    '(window:keydown.arrowRight)': 'walkByKey($event, 1)',
  },
})
export class SinglePhotoDetailComponent extends PortalOverlay<SinglePhoto> {
  private readonly dateTime = inject(LvDateTime);
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly validationQuery = inject(SinglePhotoValidationQuery);
  private readonly portalService = inject(PortalService);
  private readonly imageContainer = viewChild<ElementRef<Element>>('imageContainer');
  protected readonly actions = inject(SinglePhotoLibraryActions);
  protected readonly editing = inject(PrintEditing);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;

  protected readonly DetailNavbarMode = DetailNavbarMode;
  protected readonly NavbarMode = NavbarMode;
  protected readonly singlePhoto = this.libraryQuery.activePhoto;
  /** What the grid shows when this opens; a photo deselected here stays within reach. */
  protected readonly allPhotos = untracked(this.libraryQuery.filteredPhotos);
  protected readonly space = toSignal(
    toObservable(this.imageContainer).pipe(
      switchMap((container) => (container ? elementSize$(container.nativeElement) : EMPTY)),
    ),
  );

  /** When the photo was taken. A blank keeps the bar from its own title. */
  protected readonly title = computed(() => {
    const { dateTaken = 0 } = this.singlePhoto()?.photo.resource.exif ?? {};
    return dateTaken === 0 ? ' ' : this.dateTime.transform(dateTaken);
  });
  protected readonly isCropped = computed(() => {
    const print = this.singlePhoto();
    return print !== undefined && isCropped(print.photo);
  });
  protected readonly similarImagesCount = computed(() => {
    const print = this.singlePhoto();
    return print ? (this.libraryQuery.similarPrints().get(groupIdOf(print))?.length ?? 1) : 1;
  });

  protected readonly warnings = this.validationQuery.validationErrors;
  protected readonly warningsOfPhoto = computed(
    () => this.validationQuery.warningsByPhoto().get(this.singlePhoto()?.photo.id ?? '') ?? [],
  );
  private readonly chosenWarning = signal<PrintWarning | undefined>(undefined);
  /** Another warning of the same photo follows the one that is settled. */
  protected readonly selectedWarning = computed(() => {
    const own = this.warningsOfPhoto();
    return own.find((warning) => warning === this.chosenWarning()) ?? own[0];
  });

  override onDeviceBack(): void {
    this.close();
  }

  protected producedSizeOf(print: SinglePhoto) {
    return SinglePhotoFactory.getProducedDimensionsRotated(print);
  }

  protected walk(step: 1 | -1): void {
    const { length } = this.allPhotos;
    const index = this.allPhotos.findIndex(({ id }) => id === this.singlePhoto()?.id);
    const next = index < 0 ? undefined : this.allPhotos[(index + step + length) % length];
    if (next) this.actions.setActivePhoto(next.id);
  }

  protected walkByKey(event: Event, step: 1 | -1): void {
    const isUsed = event.target instanceof Element && event.target.closest('input, lv-select.open');
    const isInFront = this.portalService.dialogs$.value.at(-1)?.instance === this;
    if (this.isDesktop() && isInFront && !isUsed) this.walk(step);
  }

  /** The bar also tells of warnings that nobody has chosen; they must not lead to other photos. */
  protected selectWarning({ warning, userInput }: WarningSelectionChange): void {
    const chosen = this.warnings().find((candidate) => candidate === warning);
    if (!chosen || !userInput) return;
    const print = this.libraryQuery
      .allSinglePhotos()
      .find(({ photo }) => photo.id === chosen.placeableResourceId);
    this.chosenWarning.set(chosen);
    this.actions.setActivePhoto(print?.id);
  }
}
