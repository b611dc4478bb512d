import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { elementSize$ } from '@/core/dom/element-size';
import { isCalendariumResource, isSimpleTextResource } from '@/core/resource-kinds';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import { OverviewPage } from '@/rendering/pages/overview-page';
import type { OverviewPageLayout } from '@/rendering/pages/overview-page-layout';
import { overviewPageSizeStyle, overviewPageWidthPx } from '@/rendering/pages/page-size';
import { WidestPageVirtualScrollConfig } from '@/rendering/pages/widest-page-virtual-scroll-config';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { PagedProjectPersistor } from '../paged-projects/paged-project-store';
import { OverviewNavigation } from './overview-navigation';
import type { OverviewPages } from './overview-pages';

/** All pages of a book or calendar, one below the other. */
@Component({
  selector: 'lv-overview-content',
  imports: [NgTemplateOutlet, OverviewPage, VirtualScrollDirective, VirtualScrollHostComponent],
  templateUrl: './overview-content.html',
  styleUrl: './overview-content.css',
})
export class OverviewContent {
  private readonly navigation = inject(OverviewNavigation);
  private readonly projectPersistor = inject(PagedProjectPersistor);
  private readonly virtualScroll = viewChild(VirtualScrollDirective);

  readonly pages = input.required<OverviewPages<OverviewPageLayout>>();
  readonly ready = output<boolean>();

  protected readonly contentLayouts = computed(() => this.pages().lvOverviewPagesOf());
  protected readonly offsetDimensions = toSignal(
    elementSize$(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement),
  );
  protected readonly vsConfig = new WidestPageVirtualScrollConfig(this.contentLayouts);
  protected readonly overviewPageSizeStyle = overviewPageSizeStyle;
  protected readonly overviewPageWidthPx = overviewPageWidthPx;

  protected singlePageSide({ title }: OverviewPageLayout): string {
    if (Boolean(title.left) === Boolean(title.right)) return '';
    return title.right ? 'single right' : 'single left';
  }

  /** The keyboard goes from photo to photo; a page without any would be passed over. */
  protected hasPhotos({ designRegions }: OverviewPageLayout): boolean {
    return designRegions.some(({ resources }) => [...resources.values()].some(isPhotoEntry));
  }

  scrollTo(index: number, takesFocus = false): void {
    this.virtualScroll()?.scrollTo({ index, takesFocus });
  }

  protected async onImageClick(entry: PlaceableResource, index: number): Promise<void> {
    this.projectPersistor.setPageToReturnTo(index, entry.id);
    if (isPhotoEntry(entry)) await this.navigation.openImageDetail(entry.id);
    if (isSimpleTextResource(entry.resource)) await this.navigation.openDesignSettings('Title');
    if (isCalendariumResource(entry.resource)) {
      await this.navigation.openDesignSettings('Calendarium');
    }
  }
}
