import { computed, inject, Injectable } from '@angular/core';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { SectionQuery } from '@/photos/library/section-store';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { EditedProjectDesignQuery } from '@/projects/design-settings/edited-project-design-query';
import { looksAlike } from '@/projects/paged-projects/project-design';
import {
  type BookDesignSettings,
  bookDesignSettingsEqual,
  toProjectLayoutSettings,
} from './book-design-settings';
import { PhotobookPersistedDesignSettingsQuery } from './persisted-design-settings';
import { ProjectDesignSettingsStore } from './project-design-settings-store';

@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsQuery extends EditedProjectDesignQuery<BookDesignSettings> {
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly sectionQuery = inject(SectionQuery);

  override readonly persistedSettings = this.persistedQuery.settings;
  protected override readonly areEqual = bookDesignSettingsEqual;

  constructor() {
    super(inject(ProjectDesignSettingsStore));
  }

  /** Whether chapters would not take part in a new look, so that the customer has to be asked. */
  readonly hasSectionsWithOwnDesign = computed(() => {
    const product = this.selectedProductQuery.requireSelectedProduct();
    const present = this.persistedQuery.layoutSettings().layoutSettings;
    const next = toProjectLayoutSettings(this.settings(), product);
    if (looksAlike(present, next)) return false;
    return this.sectionQuery
      .sections()
      .some(
        ({ layoutSettings: own }) => own && !looksAlike(own, present) && !looksAlike(own, next),
      );
  });

  protected override coverIdOf(settings: BookDesignSettings, side: CoverSide): string | undefined {
    const { frontCoverResourceIds, backCoverResourceIds } = settings;
    return (side === 'front' ? frontCoverResourceIds : backCoverResourceIds)[0];
  }
}
