import { computed, inject, Injectable } from '@angular/core';
import {
  type ColorCombination,
  DEFAULT_DESIGN_COLORS,
  DEFAULT_DESIGN_SETTINGS,
  type Design,
  designColorsEqual,
  designsEqual,
  designSettingsEqual,
  type LayoutStyle,
} from '@/core/design-settings';
import { Query, selectSignal } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { distinctValue, mapValue, switchMapValue, valueOf$ } from '@/core/state/value-observable';
import { CoverCandidatesQuery } from '@/photos/cover/cover-candidates-query';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';

interface SectionDesignSettingsState {
  /** Absent while no chapter is being designed. */
  readonly sectionId: string | undefined;
  readonly settings: Design;
  /** What is being composed on the screens for an own style and own colours. */
  readonly temp: {
    readonly customStyle?: LayoutStyle | undefined;
    readonly customColor?: ColorCombination | undefined;
  };
}

/** Holds the design of one chapter while the customer edits it. */
@Injectable({ providedIn: 'root' })
export class SectionDesignSettingsStore extends Store<SectionDesignSettingsState> {
  constructor() {
    super('section-design-settings-store', {
      sectionId: undefined,
      settings: { title: '', style: DEFAULT_DESIGN_SETTINGS, color: DEFAULT_DESIGN_COLORS },
      temp: {},
    });
  }
}

@Injectable({ providedIn: 'root' })
export class SectionDesignSettingsQuery extends Query<SectionDesignSettingsState> {
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly coverCandidatesQuery = inject(CoverCandidatesQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly libraryQuery = inject(LibraryQuery);

  constructor() {
    super(inject(SectionDesignSettingsStore));
  }

  readonly title$ = valueOf$(this, ({ settings }) => settings.title);
  readonly style$ = valueOf$(this, ({ settings }) => settings.style);
  readonly color$ = valueOf$(this, ({ settings }) => settings.color);
  readonly temporaryCustomStyle$ = valueOf$(
    this,
    ({ settings, temp }) => temp.customStyle ?? settings.style,
  ).pipe(distinctValue(designSettingsEqual));
  readonly temporaryCustomColor$ = valueOf$(
    this,
    ({ settings, temp }) => temp.customColor ?? settings.color,
  ).pipe(distinctValue(designColorsEqual));

  /** The photo that shows what a colour does. */
  readonly previewImage$ = this.persistedQuery.settings$.pipe(
    mapValue(({ frontCoverResourceIds }) => frontCoverResourceIds[0]),
    switchMapValue((id) =>
      this.coverCandidatesQuery
        .getFrontCoverCandidates$([])
        .pipe(mapValue(([candidate]) => id ?? candidate)),
    ),
    switchMapValue((id) => this.libraryQuery.photoById$(id ?? '')),
  );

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

  readonly hasChanges = computed(
    () => !designsEqual(this.state().settings, this.currentlyAppliedSettings()),
  );
}
