import { computed, inject, Injectable } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import { Store } from '@/core/state/store';
import {
  DEFAULT_DESIGN_COLORS,
  DEFAULT_DESIGN_SETTINGS,
  type Design,
  designsEqual,
} from '@/model/design-settings';
import { CoverCandidatesQuery } from '@/photos/cover/cover-candidates-query';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import type { EditedDesign, EditedDesignQuery } from '@/projects/design-settings/edited-design';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';

interface SectionDesignSettingsState extends EditedDesign {
  /** Absent while no chapter is being designed. */
  readonly sectionId: string | undefined;
}

/** Holds the design of one chapter while the customer edits it. */
@Injectable({ providedIn: 'root' })
export class SectionDesignSettingsStore extends Store<SectionDesignSettingsState> {
  constructor() {
    super('section-design-settings-store', 'open-book', {
      sectionId: undefined,
      settings: { title: '', style: DEFAULT_DESIGN_SETTINGS, color: DEFAULT_DESIGN_COLORS },
      composed: {},
    });
  }
}

@Injectable({ providedIn: 'root' })
export class SectionDesignSettingsQuery
  extends Query<SectionDesignSettingsState>
  implements EditedDesignQuery
{
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly coverCandidatesQuery = inject(CoverCandidatesQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly libraryQuery = inject(LibraryQuery);

  constructor() {
    super(inject(SectionDesignSettingsStore));
  }

  /** The photo that shows what a colour does. */
  readonly previewImage = computed(() => {
    const { frontCoverResourceIds } = this.persistedQuery.settings();
    const [id] = this.coverCandidatesQuery.candidatesFor('front', frontCoverResourceIds);
    const chosen = frontCoverResourceIds[0] ?? id;
    return this.libraryQuery.photos().find((photo) => photo.id === chosen);
  });

  private readonly sectionId = selectSignal(this, ({ sectionId }) => sectionId);
  readonly currentSection = computed(() =>
    this.sectionQuery.sectionsMap().get(this.sectionId() ?? ''),
  );

  readonly selectedProductResizeFactor = computed(() =>
    layoutStyleResizeFactor(this.selectedProductQuery.requireSelectedProduct()),
  );

  /** A chapter without a design of its own looks like the book and has no title. */
  readonly currentlyAppliedSettings = computed((): Design => {
    const { layoutSettings } = this.persistedQuery.layoutSettings();
    const own = this.currentSection()?.layoutSettings;
    return this.designSettingsQuery.designFrom(
      own ?? { ...layoutSettings, title: '' },
      this.selectedProductResizeFactor(),
    );
  });

  readonly hasChanges = computed(() => this.isChange(this.state().settings));

  isChange(settings: Design): boolean {
    return !designsEqual(settings, this.currentlyAppliedSettings());
  }
}
