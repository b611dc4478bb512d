import { Component, computed, inject, input } from '@angular/core';
import type { Section } from '@/core/project-model/layout';
import { type PlaceablePhoto, toSelectedLibraryPhoto } from '@/core/project-model/library';
import { listToMapById } from '@/core/util/collections';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { ImageSelectionQuery } from '@/photos/selection/image-selection-store';
import { maxImagesPerPageAI } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { OverviewPage } from '@/rendering/pages/overview-page';
import { assignPageResourcesToDesignRegions } from '@/rendering/pages/overview-page-layout';
import { ApplyCalendarProjectLayoutQuery } from '../project/calendar-layout';
import { newCalendarProject } from '../project/calendar-project';
import type { CalendarDesignSettings } from './calendar-design-settings';

interface Month {
  readonly section: Section;
  readonly photos: readonly PlaceablePhoto[];
}

/** Shows the first month of a calendar as it would be in a design. */
@Component({
  selector: 'lv-month-preview',
  imports: [OverviewPage],
  template: `
    @if (page(); as page) {
      <div inert [style.aspect-ratio]="page.bounds.width / page.bounds.height">
        <lv-overview-page [isDoublePage]="false" [page]="page" />
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      container-type: size;
    }

    div {
      position: relative;
      max-width: 100%;
      max-height: 100%;
      box-shadow: var(--shadow-raised);
    }
  `,
})
export class MonthPreview {
  private readonly layoutQuery = inject(ApplyCalendarProjectLayoutQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly product = inject(SelectedProductQuery).selectedProduct;

  readonly designSettings = input.required<CalendarDesignSettings>();

  protected readonly page = computed(() => {
    const product = this.product();
    if (!product) return undefined;
    const { section, photos } = this.firstMonth() ?? this.monthOfChosenPhotos(product);
    const calendar = {
      ...newCalendarProject(product.key, [], this.designSettings()),
      library: photos,
      sections: [section],
    };
    const { layout, library } = this.layoutQuery.calculateLayout(calendar, product);
    if (!layout) return undefined;
    const { contentAreas } = product;
    return assignPageResourcesToDesignRegions(
      layout,
      product,
      contentAreas,
      listToMapById(library),
    )[1];
  });

  private readonly firstMonth = computed((): Month | undefined => {
    const [section] = this.sectionQuery.sections();
    const ids = new Set(section?.items);
    return (
      section && { section, photos: this.libraryQuery.photos().filter(({ id }) => ids.has(id)) }
    );
  });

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
