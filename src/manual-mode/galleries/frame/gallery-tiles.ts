import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  inject,
  Injector,
  input,
  output,
} from '@angular/core';
import { type TemplateRef, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { chunk } from '@/core/util/arrays';
import { TileFocus } from '@/photos/structure-editor/tile-focus';
import { ScrollsSideways } from '@/ui/scroll/scrolls-sideways';
import {
  hideOverflowForAFrame,
  scrollOffsetUpdate,
  simpleOffsetChangeCalculation,
  viewportWidth,
} from '@/ui/scroll/viewport-helpers';
import { gapThatCutsOff } from './cut-off';
import type { GalleryTile } from './gallery-tile';

/** In px. */
const LIST_GAP = 8;
const ROW_GAP = 4;
const ROW_MARGIN = 16;

/** The tiles of a gallery in a list or in a row. Only those near the visible part are drawn. */
@Component({
  selector: 'lv-gallery-tiles',
  imports: [NgTemplateOutlet, ScrollingModule, ScrollsSideways, TileFocus],
  template: `
    <cdk-virtual-scroll-viewport
      lvScrollsSideways
      lvTileFocus=".line > .tile"
      [orientation]="isRow() ? 'horizontal' : 'vertical'"
      [itemSize]="pitch()"
      [minBufferPx]="isRow() ? 2000 : 1500"
      [maxBufferPx]="isRow() ? 3000 : 2000"
    >
      <div
        *cdkVirtualFor="
          let line of lines();
          let lineIndex = index;
          trackBy: keyOfLine;
          templateCacheSize: 0
        "
        class="line"
        [style.--pitch.px]="pitch()"
        [style.--columns]="columns()"
      >
        @for (each of line; track keyOf()(each)) {
          <div class="tile">
            <ng-container
              *ngTemplateOutlet="
                tile().template;
                context: { $implicit: each, place: lineIndex * columns() + $index + 1 }
              "
            />
          </div>
        } @empty {
          <div class="tile"><ng-container *ngTemplateOutlet="end() ?? null" /></div>
        }
      </div>
    </cdk-virtual-scroll-viewport>
  `,
  styleUrl: './gallery-tiles.css',
  host: {
    '[class.row]': 'isRow()',
    '[style.--row-tile-size.px]': 'rowTileSize()',
    '[style.--row-tile-width.px]': 'rowTileWidth()',
    '(click)': 'hearClick($event)',
  },
})
export class GalleryTiles<Tile> {
  private readonly viewport = viewChild.required(CdkVirtualScrollViewport);
  private readonly width = viewportWidth(this.viewport);
  private readonly injector = inject(Injector);

  readonly tile = input.required<GalleryTile<Tile>>();
  readonly isRow = input.required<boolean>();
  readonly hasTwoColumns = input.required<boolean>();
  /** Width to height in a list. */
  readonly aspectRatio = input.required<number>();
  /** The height in a row, in px. */
  readonly rowTileSize = input.required<number>();
  /** Width to height in a row. */
  readonly rowTileShape = input.required<number>();
  /** Stands behind the last tile. */
  readonly end = input<TemplateRef<unknown>>();
  readonly clickBeside = output<MouseEvent>();

  protected readonly keyOf = computed(() => this.tile().lvGalleryTileKey());
  protected readonly columns = computed(() => (!this.isRow() && this.hasTwoColumns() ? 2 : 1));
  protected readonly lines = computed(() => {
    // Before it is known how many fit, all would be drawn.
    if (this.width() === 0) return [];
    const lines = chunk(this.tile().lvGalleryTileOf(), this.columns());
    return this.end() ? [...lines, []] : lines;
  });
  protected readonly rowTileWidth = computed(() => this.rowTileSize() * this.rowTileShape());
  /** How far each line is from the next one, in the direction of scrolling. */
  protected readonly pitch = computed(() =>
    this.isRow() ? this.rowPitch(this.rowTileWidth()) : this.listPitch(this.columns()),
  );

  constructor() {
    const keepPlace = scrollOffsetUpdate(
      () => this.viewport(),
      (hasTwoColumns: boolean, offset) =>
        simpleOffsetChangeCalculation(offset, this.listPitch(1), this.listPitch(2), hasTwoColumns),
    );
    toObservable(this.hasTwoColumns).pipe(keepPlace, takeUntilDestroyed()).subscribe();
  }

  /** One that has only just come can be reached once the list is drawn with it. */
  scrollToTile(index: number): void {
    const scroll = () => this.viewport().scrollToIndex(Math.floor(index / this.columns()));
    afterNextRender({ write: scroll }, { injector: this.injector });
  }

  async scrollToStart(): Promise<void> {
    await hideOverflowForAFrame(this.viewport().getElementRef().nativeElement);
    this.viewport().scrollToOffset(0);
  }

  protected hearClick(event: MouseEvent): void {
    const isOnTile = (event.target as Element).closest('button, [role=button]');
    if (!isOnTile) this.clickBeside.emit(event);
  }

  protected readonly keyOfLine = (_index: number, line: readonly Tile[]): string =>
    line.map(this.keyOf()).join(' ');

  private listPitch(columns: number): number {
    const tileWidth = (this.width() - (columns - 1) * LIST_GAP) / columns;
    return Math.max(0, Math.round(tileWidth / this.aspectRatio())) + LIST_GAP;
  }

  private rowPitch(tileWidth: number): number {
    const pitch = tileWidth + ROW_GAP;
    const begun = Math.min(this.lines().length, Math.ceil(this.width() / pitch));
    const tiles = Array.from({ length: begun }, (_, index) => {
      const left = ROW_MARGIN + index * pitch;
      return { left, right: left + tileWidth };
    });
    return tileWidth + gapThatCutsOff(tiles, this.width(), ROW_GAP);
  }
}
