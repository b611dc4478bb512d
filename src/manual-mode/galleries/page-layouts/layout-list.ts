import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import { Component, computed, effect, input, output } from '@angular/core';
import { viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { MultipleSizesScroll } from '@/ui/directives/multiple-sizes-scroll-strategy';
import { scrollOffsetUpdate, viewportWidth } from '@/ui/scroll/viewport-helpers';
import type { ApplyPageLayoutArgs } from '../../page-layouts/apply-page-layout-action';
import { layoutContents } from '../../page-layouts/layout-contents';
import type { PageDesign } from '../../page-layouts/page-design';
import {
  type ArrangedLines,
  GAP,
  type LayoutLine,
  linesOf,
  type OfferedLayout,
  placesOf,
  samePlace,
} from './arrange-lines';
import { LayoutTile } from './layout-tile';

const SINGLE_PAGE: readonly PageOrHalf[] = ['Left', 'Right', 'Full'];
const WHOLE: readonly PageOrHalf[] = ['Full'];

export interface LayoutMenuRequest {
  readonly layout: PageDesign;
  readonly event: MouseEvent;
}

/** Layouts below each other, in groups by the number of their photos. */
@Component({
  selector: 'lv-layout-list',
  imports: [LayoutTile, MultipleSizesScroll, ScrollingModule, TranslatePipe],
  template: `
    <cdk-virtual-scroll-viewport
      lvMultipleSizesScrollStrategy
      [itemOffsetsAndTotalHeight]="arranged().places"
    >
      <ng-container *cdkVirtualFor="let line of arranged().lines; trackBy: keyOf">
        @if (line.imageCount !== undefined) {
          <h3>{{ headingText() | translate: { img_count: line.imageCount } }}</h3>
        } @else {
          <div
            class="line"
            [style.height.px]="tileHeight(hasTwoColumns())"
            [class.two-columns]="hasTwoColumns()"
          >
            @for (each of line.layouts; track each.id) {
              <lv-manual-mode-layout-tile
                [picture]="each.picture"
                [content]="contents().get(each.layout)"
                [sides]="each.layout.singlePageLayout ? singlePage : whole"
                (chosen)="chosen.emit({ layout: each.layout, layoutDistinction: $event })"
                (contextmenu)="menuRequested.emit({ layout: each.layout, event: $event })"
              />
            }
          </div>
        }
      </ng-container>
    </cdk-virtual-scroll-viewport>
  `,
  styleUrl: './layout-list.css',
})
export class LayoutList {
  private readonly viewport = viewChild.required(CdkVirtualScrollViewport);
  private readonly width = viewportWidth(this.viewport);

  readonly layouts = input.required<readonly OfferedLayout[]>();
  readonly hasTwoColumns = input.required<boolean>();
  /** Width to height of the tiles. */
  readonly aspectRatio = input.required<number>();
  /** The key of the text above each group. */
  readonly headingText = input.required<string>();
  readonly chosen = output<ApplyPageLayoutArgs>();
  readonly menuRequested = output<LayoutMenuRequest>();

  protected readonly singlePage = SINGLE_PAGE;
  protected readonly whole = WHOLE;
  protected readonly contents = computed(() =>
    layoutContents(this.layouts().map(({ layout }) => layout)),
  );
  protected readonly arranged = computed(() => this.arrange(this.hasTwoColumns()));

  constructor() {
    effect(() => {
      this.layouts();
      this.viewport().scrollToOffset(0);
    });
    const keepPlace = scrollOffsetUpdate(
      () => this.viewport(),
      (hasTwoColumns: boolean, offset) =>
        samePlace(offset, this.arrange(!hasTwoColumns), this.arrange(hasTwoColumns)),
    );
    toObservable(this.hasTwoColumns).pipe(keepPlace, takeUntilDestroyed()).subscribe();
  }

  protected readonly keyOf = (_index: number, { key }: LayoutLine): string => key;

  protected tileHeight(hasTwoColumns: boolean): number {
    const width = hasTwoColumns ? (this.width() - GAP) / 2 : this.width();
    return Math.max(0, Math.round(width / this.aspectRatio()));
  }

  private arrange(hasTwoColumns: boolean): ArrangedLines {
    const lines = linesOf(this.layouts(), hasTwoColumns ? 2 : 1);
    return { lines, places: placesOf(lines, this.tileHeight(hasTwoColumns)) };
  }
}
