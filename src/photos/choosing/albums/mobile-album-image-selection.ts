import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { fileNameOf } from '@/core/values';
import type { LoadedPhoto } from '@/model/project/photo';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { LeaveSelectionAction, whenScreenIsLeft } from '@/ui/dialogs/leave-selection-action';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ToastService } from '@/ui/toast/toast-service';
import { GalleryApi } from '../../gallery/gallery-api';
import { MobileAlbumService } from '../../gallery/mobile-album-service';
import { noteTickedPhotos } from '../note-ticked-photos';
import { AlbumPhotosChoice } from './album-photos-choice';
import type { AlbumPhotosSelection } from './album-photos-selection';
import { MobileImagePreselectionBottomBar } from './mobile-image-preselection-bottom-bar';
import { PhotoGridComponent } from './photo-grid';
import { SelectAllButton } from './select-all-button';

export interface AlbumImageSelectionInput {
  readonly currSelection: AlbumPhotosSelection;
  readonly isMultiSelection: boolean;
  readonly maxSelectablePhotos: number | undefined;
}

export interface AlbumImageSelectionResult {
  /** Absent when the customer left the album without taking anything over. */
  readonly data: AlbumPhotosSelection | undefined;
}

/** The photos of one album, to choose from. */
@Component({
  selector: 'lv-mobile-album-image-selection',
  imports: [
    LvNumberThousandDividerPipe,
    MobileImagePreselectionBottomBar,
    Navbar,
    PageStickySections,
    PhotoGridComponent,
    SelectAllButton,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './mobile-album-image-selection.html',
  styleUrl: './selection-overlay.css',
})
@NamedLogger('MobileAlbumImageSelectionComponent')
export class MobileAlbumImageSelectionComponent extends PortalOverlay<
  AlbumImageSelectionInput,
  AlbumImageSelectionResult
> {
  private readonly logger = inject(Logger);
  private readonly albumService = inject(MobileAlbumService);
  private readonly toastService = inject(ToastService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);
  private readonly galleryChanges$ = inject(GalleryApi).changes$.pipe(takeUntilDestroyed());

  private withdrawMessage: (() => void) | undefined;

  protected choice!: AlbumPhotosChoice;
  protected title = '';

  constructor() {
    super();
    whenScreenIsLeft(() => this.close({ data: undefined }));
    noteTickedPhotos(() => this.choice.hasChanges());
    inject(DestroyRef).onDestroy(() => this.withdrawMessage?.());
  }

  override onOverlayInit(
    input: AlbumImageSelectionInput,
    close: (result: AlbumImageSelectionResult) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.logger.info(this, 'showing album image selection');
    this.title = fileNameOf(input.currSelection.album);
    this.choice = new AlbumPhotosChoice(input.currSelection, input);
    this.galleryChanges$.subscribe(() => void this.load());
    void this.load();
  }

  override onDeviceBack(): void {
    void this.leave();
  }

  protected navbarMode(): NavbarMode {
    if (!this.choice.canBeTaken()) return NavbarMode.MENU;
    return this.choice.hasChanges() ? NavbarMode.CANCEL_CONFIRM : NavbarMode.IMAGE_SELECTION;
  }

  protected confirm(): void {
    this.close({ data: this.choice.result() });
  }

  protected async leave(): Promise<void> {
    const discard = () => this.close({ data: undefined });
    if (!this.choice.hasChanges() || !this.choice.canBeTaken()) return discard();
    await this.leaveSelectionAction.leave({ apply: () => this.confirm(), discard });
  }

  protected selectAll(): void {
    this.logger.info(this, 'selecting all images');
    this.choice.selectAll(!this.choice.isAllSelected());
  }

  protected toggle(photo: LoadedPhoto): void {
    if (this.choice.toggle(photo)) return this.withdrawMessage?.();
    this.withdrawMessage = this.toastService.translateAndDisplayMessage(
      'PRE_SELECTION.MANUAL.NO_MORE_SPACE_IN_PRODUCT',
    );
  }

  private async load(): Promise<void> {
    const { album } = this.overlayInputData.currSelection;
    await this.failureNotice.watch(async () => {
      const photos = await this.albumService.getAlbumPhotos(album);
      // An album goes with its last photo.
      if (photos.length === 0) this.close({ data: undefined });
      else this.choice.show(photos);
    });
  }
}
