import { Component, computed, effect, ElementRef, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ConcurrencyPool, latestCallWins } from '@/core/async/concurrency-pool';
import { elementSize$ } from '@/core/dom/element-size';
import type { Size } from '@/core/geometry/geometry';
import type { Section } from '@/model/project/layout';
import { type PlaceablePhoto, toSelectedLibraryPhoto } from '@/model/project/library';
import { ImageSelectionQuery } from '@/photos/choosing/image-selection-store';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { maxImagesPerPageAI } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PageScreenshotFactory, type ProjectPages } from '@/rendering/pages/page-screenshots';
import { ApplyCalendarProjectLayoutQuery } from '../project/calendar-layout';
import { newCalendarProject } from '../project/calendar-project';
import type { CalendarDesignSettings } from './calendar-design-settings';

interface Month {
  readonly section: Section;
  readonly photos: readonly PlaceablePhoto[];
}

/** The cover comes before it. */
const FIRST_MONTH = 1;

/** Shows the first month of a calendar as it is printed in a design. */
@Component({
  selector: 'lv-month-preview',
  template: '<canvas #canvas aria-hidden="true"></canvas>',
  styles: `
    :host {
      display: grid;
      position: relative;
      place-items: center;
    }

    canvas {
      position: absolute;
      box-shadow: var(--shadow-raised);
    }
  `,
})
export class MonthPreview {
  private readonly pageScreenshotFactory = inject(PageScreenshotFactory);
  private readonly layoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly product = inject(SelectedProductQuery).selectedProduct;
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private readonly size = toSignal(
    elementSize$(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement),
  );

  readonly designSettings = input.required<CalendarDesignSettings>();

  private readonly firstMonth = computed((): Month | undefined => {
    const [section] = this.sectionQuery.sections();
    const ids = new Set(section?.items);
    const photos = this.libraryQuery.photos().filter(({ id }) => ids.has(id));
    return section && { section, photos };
  });
  private readonly pages = computed((): ProjectPages | undefined => {
    const product = this.product();
    if (!product) return undefined;
    const { section, photos } = this.firstMonth() ?? this.monthOfChosenPhotos(product);
    const calendar = {
      ...newCalendarProject(product.key, [], this.designSettings()),
      library: photos,
      sections: [section],
    };
    const { layout, library } = this.layoutQuery.calculateLayout(calendar, product);
    return layout && { layout, library, productKey: product.key };
  });

  constructor() {
    const draw = latestCallWins(new ConcurrencyPool(1), (pages: ProjectPages, size: Size) =>
      this.pageScreenshotFactory.renderPageToCanvas(
        FIRST_MONTH,
        pages,
        this.canvas().nativeElement,
        size,
      ),
    );
    effect(() => {
      const [pages, size] = [this.pages(), this.size()];
      if (pages && size) void draw(pages, size);
    });
  }

  /** There are no months yet while the photos are still being analysed. */
  private monthOfChosenPhotos(product: ProductData): Month {
    const photos = this.imageSelectionQuery
      .selectedPhotos()
      .slice(0, maxImagesPerPageAI(product))
      .map(toSelectedLibraryPhoto);
    const items = photos.map(({ id }) => id);
    return { section: { id: 'preview', items, selected: true }, photos };
  }
}
