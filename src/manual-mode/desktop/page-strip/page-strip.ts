import { Component, computed, effect, inject, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { debounceTime } from 'rxjs';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import {
  type ItemSize,
  ScrollBehaviour,
  VirtualScrollConfig,
} from '@/ui/scroll/virtual-scroll-config';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { ManualModePageChangeActions } from '../../model/manual-mode-page-change';
import { ManualModePageQuery } from '../../model/manual-mode-page-query';
import { ManualModeQuery } from '../../model/manual-mode-query';
import { PageLabelGeneratorService } from '../../lifecycle/page-label-generator-service';
import { PagePreview } from '../../page-previews/page-preview';

/** Thumbnails wait until the customer pauses. */
const REST = 200;
const THUMBNAIL_WIDTH = 104;
/** The label above a thumbnail, and the room around both. */
const AROUND = { width: 20, height: 44 };

class PageStripScrollConfig extends VirtualScrollConfig<PageNode> {
  override readonly bufferOffset = 4;
  override readonly keptViews = 0;
  override readonly trackBy = (_index: number, { id }: PageNode): string => id;

  sizeBy(_referenceSizes: readonly DOMRect[], page: PageNode): ItemSize {
    return {
      width: THUMBNAIL_WIDTH + AROUND.width,
      height: thumbnailHeight(page) + AROUND.height,
    };
  }
}

/** All pages of the project beside the one that is being designed. */
@Component({
  selector: 'lv-manual-mode-project-navigation',
  imports: [PagePreview, VirtualScrollDirective, VirtualScrollHostComponent],
  templateUrl: './page-strip.html',
  styleUrl: './page-strip.css',
})
export class PageStrip {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly labelGenerator = inject(PageLabelGeneratorService);
  private readonly virtualScroll = viewChild(VirtualScrollDirective);

  protected readonly pageChange = inject(ManualModePageChangeActions);
  protected readonly pages = this.pageQuery.pageNodes;
  protected readonly selectedPageId = this.pageQuery.selectedPageId;
  protected readonly restingNodes = toSignal(
    toObservable(this.query.nodes).pipe(debounceTime(REST)),
    { initialValue: this.query.nodes() },
  );
  protected readonly scrollConfig = new PageStripScrollConfig();
  protected readonly thumbnailHeight = thumbnailHeight;

  private readonly selectedIndex = computed(() =>
    this.pageQuery.pages().indexOf(this.selectedPageId()),
  );

  constructor() {
    effect(() => {
      const request = { index: this.selectedIndex(), scrollBehaviour: ScrollBehaviour.NEAREST };
      this.virtualScroll()?.scrollTo(request);
    });
  }

  protected labelsOf({ custom }: PageNode) {
    const { selectedProduct, metadata } = this.query;
    return this.labelGenerator.getNavigationPageLabels(selectedProduct(), metadata(), custom);
  }
}

function thumbnailHeight({ common: { position } }: PageNode): number {
  return (THUMBNAIL_WIDTH * position.height) / position.width;
}
