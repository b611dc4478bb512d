import { Component, ElementRef, inject, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { elementSize$ } from '@/core/dom/element-size';
import { isPhotoEntry, type PlaceableResource } from '@/core/project-model/library';
import { OverviewPage } from '@/rendering/pages/overview-page';
import type { OverviewPageLayout } from '@/rendering/pages/overview-page-layout';
import { overviewPageSizeStyle, overviewPageWidthPx } from '@/rendering/pages/page-size';
import { WidestPageVirtualScrollConfig } from '@/rendering/pages/widest-page-virtual-scroll-config';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { PhotobookPagesQuery } from '../project/photobook-pages-query';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';
import { OverviewNavigation } from '@/projects/overview/overview-navigation';
import { OverviewPageTitle } from './overview-page-title';
import { OverviewSectionMarker } from './overview-section-marker';

/** All pages of the book, one below the other. */
@Component({
  selector: 'lv-overview-content',
  imports: [
    OverviewPage,
    OverviewPageTitle,
    OverviewSectionMarker,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  templateUrl: './overview-content.html',
  styleUrl: './overview-content.css',
})
export class OverviewContent {
  private readonly navigation = inject(OverviewNavigation);
  private readonly projectPersistor = inject(PhotobookProjectPersistor);
  private readonly virtualScroll = viewChild(VirtualScrollDirective);

  readonly ready = output<boolean>();

  protected readonly contentLayouts = inject(PhotobookPagesQuery).pages;
  protected readonly offsetDimensions = toSignal(
    elementSize$(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement),
  );
  protected readonly vsConfig = new WidestPageVirtualScrollConfig(this.contentLayouts);
  protected readonly overviewPageSizeStyle = overviewPageSizeStyle;
  protected readonly overviewPageWidthPx = overviewPageWidthPx;

  protected singlePageSide({ title }: OverviewPageLayout): string {
    if (title.left && title.right) return '';
    return title.right ? 'single right' : 'single left';
  }

  scrollTo(index: number, offset = 0): void {
    this.virtualScroll()?.scrollTo({ index, offset });
  }

  protected async onImageClick(entry: PlaceableResource, page: OverviewPageLayout, index: number) {
    if (isPhotoEntry(entry)) {
      this.projectPersistor.setPageToReturnTo(index);
      await this.navigation.openImageDetail(entry.id);
    } else if (page.contentLayoutType === 'COVER') {
      await this.navigation.openDesignSettings('Title');
    }
  }

  protected async gotoSectionInStructureEditor(section: number, index: number): Promise<void> {
    this.projectPersistor.setPageToReturnTo(index);
    await this.navigation.openStructureEditor({ navigatedSection: section - 1 });
  }
}
