import { Component, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import {
  albumSelectionCount,
  isAlbumFullySelected,
  isAlbumSelectionEmpty,
  newAlbumSelection,
} from '@/model/album-selection';
import type { LoadedPhoto } from '@/model/project/photo';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { AddFilesButtons } from '../../gallery/add-files-buttons';
import { EmptyGalleryComponent } from '../../gallery/empty-gallery';
import { GalleryApi } from '../../gallery/gallery-api';
import { MobileAlbumService } from '../../gallery/mobile-album-service';
import { NewPhotos } from '../../gallery/new-photos';
import type { Album } from '../../gallery/album';
import { noteTickedPhotos } from '../note-ticked-photos';
import type { AlbumPhotosSelection } from './album-photos-selection';
import type { AlbumSelectionProps } from './album-selection-props';
import { ImageSelectionComponentMode } from './image-selection-component-mode';
import { MobileAlbumImageSelectionComponent } from './mobile-album-image-selection';
import { MobileAlbumSelectionAlbumSelector } from './mobile-album-selection-album-selector';
import { MobileImagePreselectionBottomBar } from './mobile-image-preselection-bottom-bar';

/** The albums of the device, to be taken whole or opened for some of their photos. */
@Component({
  selector: 'lv-mobile-album-selection',
  imports: [
    AddFilesButtons,
    EmptyGalleryComponent,
    LvNumberThousandDividerPipe,
    MobileAlbumSelectionAlbumSelector,
    MobileImagePreselectionBottomBar,
    TranslatePipe,
  ],
  templateUrl: './mobile-album-selection.html',
  styleUrl: './mobile-album-selection.css',
})
@NamedLogger('MobileAlbumSelectionComponent')
export class MobileAlbumSelectionComponent {
  private readonly logger = inject(Logger);
  private readonly albumService = inject(MobileAlbumService);
  private readonly newPhotos = inject(NewPhotos);
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);

  readonly albumSelectionProps = input.required<AlbumSelectionProps>();
  /** What was taken when the albums were last shown. */
  readonly chosenBefore = input<readonly AlbumPhotosSelection[]>([]);
  /** When the choice began, of which these albums may be one part. */
  readonly openedAt = input(performance.now());
  /** All albums, after one of them was taken whole or given back. */
  readonly albumsImageSelectionsChanged = output<readonly AlbumPhotosSelection[]>();
  /** All albums, after photos were chosen in one of them. */
  readonly albumImageSelectionClosed = output<readonly AlbumPhotosSelection[]>();

  /** The customer goes on with the albums that were taken whole. */
  readonly confirmed = output();

  /** Absent until the albums are read. */
  protected readonly albumsImageSelections = signal<readonly AlbumPhotosSelection[] | undefined>(
    undefined,
  );
  protected readonly selectedAlbums = computed(() =>
    (this.albumsImageSelections() ?? []).filter(isAlbumFullySelected),
  );
  protected readonly selectedImagesCount = computed(() =>
    (this.albumsImageSelections() ?? []).reduce(
      (count, selection) => count + albumSelectionCount(selection),
      0,
    ),
  );

  constructor() {
    this.logger.info(this, 'showing album selection');
    inject(GalleryApi)
      .changes$.pipe(takeUntilDestroyed())
      .subscribe(() => void this.load());
    noteTickedPhotos(() => this.selectedImagesCount() > 0);
    void this.load();
  }

  protected selectAlbum(selection: AlbumPhotosSelection, selectAll: boolean): void {
    if (!this.albumSelectionProps().allowAlbumSelection) return;
    this.replace({ ...selection, selectAll, selectedImages: [] });
    this.emitChange();
  }

  protected async openAlbum(currSelection: AlbumPhotosSelection): Promise<void> {
    const { mode, maxSelectablePhotos } = this.albumSelectionProps();
    const { data } = await this.portalService.openDialog(MobileAlbumImageSelectionComponent, {
      currSelection,
      isMultiSelection: mode !== ImageSelectionComponentMode.COVER_SELECTION,
      maxSelectablePhotos,
    });
    if (!data) return;
    this.replace(data);
    const changed = isAlbumSelectionEmpty(data)
      ? this.albumsImageSelectionsChanged
      : this.albumImageSelectionClosed;
    changed.emit(this.albumsImageSelections() ?? []);
  }

  private replace(changed: AlbumPhotosSelection): void {
    void this.newPhotos.forgetChosen(changed);
    this.albumsImageSelections.update((selections) =>
      selections?.map((selection) =>
        selection.id === changed.id ? changed : this.besideChosen(selection),
      ),
    );
  }

  /** Photos of one album may end the choice: those of an earlier try, which failed, don't count. */
  private besideChosen(selection: AlbumPhotosSelection): AlbumPhotosSelection {
    const { allowAlbumSelection } = this.albumSelectionProps();
    return allowAlbumSelection ? selection : { ...selection, selectedImages: [] };
  }

  /** Also when the gallery has changed under the choice; what was taken stays taken. */
  private async load(): Promise<void> {
    await this.failureNotice.watch(async () => {
      const albums = await this.albumService.getAlbums();
      const waiting = await this.waitingPhotos();
      await this.newPhotos.forgetMissing(this.selectionsBefore().map(({ album }) => album));
      this.show(waiting ? [waiting, ...albums] : albums);
      const brought = await this.newPhotos.take(this.openedAt());
      if (brought) this.takeNewPhotos(brought);
    });
  }

  /** Stands above the albums from the beginning, or not at all. */
  private async waitingPhotos(): Promise<Album | undefined> {
    const isBeginning = !this.albumsImageSelections() && this.chosenBefore().length === 0;
    return isBeginning ? this.newPhotos.waitingBefore(this.openedAt()) : undefined;
  }

  private selectionsBefore(): readonly AlbumPhotosSelection[] {
    return this.albumsImageSelections() ?? this.chosenBefore();
  }

  private show(albums: readonly Album[]): void {
    const before = this.selectionsBefore();
    const known = new Map(before.map((selection) => [selection.album.id, selection]));
    const selections = albums.map((album) => ({
      ...newAlbumSelection<Album, LoadedPhoto>(album),
      ...known.get(album.id),
      album,
    }));
    const shown = new Set(albums.map(({ id }) => id));
    const brought = before
      .filter(({ album }) => !shown.has(album.id))
      .flatMap((selection) => this.newPhotos.whatIsLeftOf(selection) ?? []);
    this.albumsImageSelections.set([...brought, ...selections]);
    if (!before.every(isAlbumSelectionEmpty)) this.emitChange();
  }

  /** Where albums are not taken whole, the customer chooses among too many. */
  private takeNewPhotos(brought: AlbumPhotosSelection): void {
    const { allowAlbumSelection, maxSelectablePhotos = 1 } = this.albumSelectionProps();
    const fits = allowAlbumSelection || brought.selectedImages.length <= maxSelectablePhotos;
    const selection = fits ? brought : { ...brought, selectedImages: [] };
    this.albumsImageSelections.update((others = []) => [
      selection,
      ...others.map((other) => this.besideChosen(other)),
    ]);
    if (!fits) void this.openAlbum(selection);
    else if (allowAlbumSelection) this.emitChange();
    else this.albumImageSelectionClosed.emit(this.albumsImageSelections() ?? []);
  }

  private emitChange(): void {
    this.albumsImageSelectionsChanged.emit(this.albumsImageSelections() ?? []);
  }
}
