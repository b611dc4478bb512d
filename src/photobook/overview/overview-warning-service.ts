import { computed, inject, Injectable } from '@angular/core';
import { imagesPerPageRange } from '@/model/design-settings';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';
import { PhotobookProjectQuery } from '../project/photobook-project-store';

/** Finds the photos that the customer wants in the book, but for which no page had room. */
@Injectable({ providedIn: 'root' })
export class OverviewWarningService {
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly persistedDesignQuery = inject(PhotobookPersistedDesignSettingsQuery);

  private readonly placedIds = computed(() => {
    const pages = this.projectQuery.project()?.layout?.pages ?? [];
    return new Set(
      pages.flatMap(({ resources }) => resources.map((item) => item.placeableResourceId)),
    );
  });

  readonly imagesNotInBookCount = computed(() => {
    const library = this.libraryQuery.imagesMap();
    const wantedIds = this.sectionQuery
      .sections()
      .filter(({ selected }) => selected)
      .flatMap(({ items }) => items)
      .filter((id) => library.get(id)?.selected);
    return wantedIds.filter((id) => !this.placedIds().has(id)).length;
  });

  /** Whether another style of the shop has more photos on a page. */
  readonly hasDenserStyle = computed(() => {
    const { predefinedStyles } = this.designSettingsQuery.state();
    const maxima = predefinedStyles.map(
      ({ style }) => imagesPerPageRange(style.picturesPerPage).max,
    );
    const present = imagesPerPageRange(
      this.persistedDesignQuery.settings().style.picturesPerPage,
    ).max;
    return Math.max(0, ...maxima) !== present;
  });
}
