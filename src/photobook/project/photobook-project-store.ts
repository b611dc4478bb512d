import { computed, inject, Injectable, untracked } from '@angular/core';
import type { PhotoBookProject } from '@/core/project-model/project';
import { ProjectType } from '@/core/project-model/project-kinds';
import { Query, selectSignal } from '@/core/state/query';
import { combineValues$, distinctValue, mapValue, valueOf$ } from '@/core/state/value-observable';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import type { ProjectQuery } from '@/projects/contracts/project-query';
import {
  hasUnsavedChanges,
  isLaidOut,
  type PagedProjectContent,
  PagedProjectPersistor,
  type PagedProjectState,
  PagedProjectStore,
} from '@/projects/paged-projects/paged-project-store';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';

@Injectable({ providedIn: 'root' })
export class PhotobookProjectStore extends PagedProjectStore {
  constructor() {
    super('photobook-project-store');
  }
}

/** The open book, put together from all stores that hold a part of it. */
@Injectable({ providedIn: 'root' })
export class PhotobookProjectQuery extends Query<PagedProjectState> implements ProjectQuery {
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly designSettingsQuery = inject(PhotobookPersistedDesignSettingsQuery);

  constructor() {
    super(inject(PhotobookProjectStore));
  }

  private readonly currentProject = selectSignal(this, ({ currentProject }) => currentProject);

  /** Absent before the first layout. */
  readonly project = computed((): PhotoBookProject | undefined => {
    const project = this.currentProject();
    const selected = this.selectedProductQuery.selectedProductAndVariant();
    if (!project?.layout || !selected) return undefined;
    return {
      ...project,
      projectType: ProjectType.PHOTOBOOK,
      layoutSettings: this.designSettingsQuery.layoutSettings(),
      library: this.libraryQuery.images(),
      libraryVisibility: this.libraryQuery.state().libraryVisibility,
      sections: this.sectionQuery.sections(),
      productVariantKey: selected.productVariant?.key,
      selectedAddOns: this.selectedProductQuery.selectedAddOns(),
    };
  });

  readonly content = computed((): PagedProjectContent => [
    this.libraryQuery.state().entities,
    this.sectionQuery.state().entities,
    this.designSettingsQuery.settings(),
    this.selectedProductQuery.selectedProduct(),
    this.selectedProductQuery.selectedAddOns(),
  ]);

  /** Whether the pages fit what the customer has decided since they were made. */
  readonly isLaidOut = computed(() => isLaidOut(this.state(), this.content()));
  readonly hasUnsavedChanges = computed(() => hasUnsavedChanges(this.state(), this.content()));

  private readonly changes$ = combineValues$([
    valueOf$(this),
    valueOf$(this.libraryQuery),
    valueOf$(this.sectionQuery),
    valueOf$(this.selectedProductQuery),
    this.designSettingsQuery.settings$,
  ]);
  readonly project$ = this.changes$.pipe(
    mapValue(() => untracked(this.project)),
    distinctValue(),
  );
  readonly hasUnsavedChanges$ = this.changes$.pipe(
    mapValue(() => untracked(this.hasUnsavedChanges)),
    distinctValue(),
  );
  readonly lastManualSaveDate$ = valueOf$(
    this,
    ({ currentProject }) => currentProject?.lastSavedDate,
  );
  readonly pageToReturnTo$ = valueOf$(this, 'pageToReturnTo');

  /** The copies on the covers would make groups of their photos. */
  readonly ignoredPhotoGroupImages$ = this.designSettingsQuery.settings$.pipe(
    mapValue(({ frontCoverResourceIds, backCoverResourceIds }) => [
      ...frontCoverResourceIds,
      ...backCoverResourceIds,
    ]),
  );
}

@Injectable({ providedIn: 'root' })
export class PhotobookProjectPersistor extends PagedProjectPersistor {
  constructor() {
    super(inject(PhotobookProjectStore), inject(PhotobookProjectQuery).content);
  }
}
