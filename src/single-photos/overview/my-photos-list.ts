import {
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AddPhotoTileComponent } from '@/photos/choosing/open-project/add-photo-tile';
import { TileFocus } from '@/photos/structure-editor/tile-focus';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import type { SinglePhoto } from '../model/single-photo';
import { AddedPhotos } from './added-photos';
import { type GridSize, PhotoTile } from './photo-tile';
import {
  addedPhotoToShow,
  type GridTile,
  SinglePhotoGridScrollConfig,
  TileType,
} from './photos-grid-layout';

/** All prints of the order, as many in a row as fit. */
@Component({
  selector: 'lv-my-photos-list',
  imports: [
    AddPhotoTileComponent,
    LoadingScreen,
    PhotoTile,
    TileFocus,
    TranslatePipe,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  template: `
    <!-- A turned tablet gets a list of its own, as it shows other tiles. -->
    @for (display of [isDesktop()]; track display) {
      <lv-virtual-scroll-host lvTileFocus=".cell">
        <div
          *lvVirtualScroll="
            let tile of tiles();
            config: config;
            let index = index;
            let allVisible = allElementsVisible
          "
          class="cell"
          [class]="gridSize().class"
          [class.format-shown]="libraryQuery.nameAndFormatVisible()"
        >
          @if (tile?.type === TileType.PHOTO) {
            <lv-photo-tile
              [singlePhoto]="tile.photo"
              [gridSize]="gridSize()"
              [isSelectedWarning]="tile.photo.photo.id === activeWarningPhotoId()"
            />
          } @else if (tile && (index === 0 || !allVisible)) {
            <lv-add-photo-tile
              [gridSize]="gridSize()"
              [selectedProduct]="selectedProduct()"
              [take]="addedPhotos.take"
              (isLoading)="isLoading.set($event)"
              (imagesLoadedCounter)="imagesLoadedCounter.set($event)"
            />
          }
        </div>
      </lv-virtual-scroll-host>
    }
    <lv-loading-screen [isLoading]="isLoading()">
      @if (imagesLoadedCounter() > 0) {
        {{ 'PRE_SELECTION.MANUAL.ADDED_IMAGES' | translate: { nof_images: imagesLoadedCounter() } }}
      }
    </lv-loading-screen>
  `,
  styleUrl: './my-photos-list.css',
})
export class MyPhotosList {
  private readonly virtualScroll = viewChild(VirtualScrollDirective);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  protected readonly addedPhotos = inject(AddedPhotos);
  protected readonly selectedProduct = inject(SelectedProductQuery).selectedProduct;

  readonly gridSize = input.required<GridSize>();
  readonly photos = input.required<readonly SinglePhoto[]>();

  protected readonly TileType = TileType;
  protected readonly config = new SinglePhotoGridScrollConfig();
  protected readonly isLoading = signal(false);
  protected readonly imagesLoadedCounter = signal(0);
  protected readonly activeWarningPhotoId = this.libraryQuery.activeWarningPhotoId;
  protected readonly tiles = computed((): readonly GridTile[] => {
    const photos = this.photos().map((photo) => ({ type: TileType.PHOTO, photo }) as const);
    const add = { type: TileType.DND } as const;
    return this.isDesktop() ? [add, ...photos, add] : photos;
  });

  private shownPhotos: readonly SinglePhoto[] | undefined;
  private firstPhoto = 0;

  constructor() {
    // Before the other list comes, which begins where this one was.
    effect(() => {
      const isNowDesktop = this.isDesktop();
      const shown = untracked(this.virtualScroll)?.firstShown ?? 0;
      this.firstPhoto = isNowDesktop ? shown : shown - 1;
    });
    effect(() => {
      this.virtualScroll();
      if (this.firstPhoto > 0) untracked(() => this.scrollTo(this.firstPhoto));
      this.firstPhoto = 0;
    });
    effect(() => {
      this.gridSize();
      this.libraryQuery.nameAndFormatVisible();
      untracked(() => this.virtualScroll()?.triggerResize());
    });
    effect(() => {
      const photos = this.photos();
      const added = this.shownPhotos && addedPhotoToShow(this.shownPhotos, photos);
      this.shownPhotos = photos;
      if (added !== undefined) untracked(() => this.scrollTo(added));
    });
    effect(() => {
      const warning = this.libraryQuery.activeWarning();
      // Its print may have moved.
      this.libraryQuery.sorting();
      this.libraryQuery.unselectedPhotosVisible();
      this.libraryQuery.nameAndFormatVisible();
      if (warning) untracked(() => this.scrollToPhoto(warning.photoId));
    });
  }

  private scrollToPhoto(placeableResourceId: string): void {
    const index = this.photos().findIndex(({ photo }) => photo.id === placeableResourceId);
    if (index >= 0) this.scrollTo(index);
  }

  private scrollTo(photoIndex: number): void {
    const index = this.isDesktop() ? photoIndex + 1 : photoIndex;
    this.virtualScroll()?.scrollTo({ index });
  }
}
