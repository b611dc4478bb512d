import { computed, inject, type Signal, untracked } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import {
  combineValues$,
  distinctValue,
  mapValue,
  type ValueObservable,
  valueOf$,
} from '@/core/state/value-observable';
import type { Section } from '@/model/project/layout';
import type { LibraryVisibility, PlaceableResource } from '@/model/project/library';
import type { FrontendProject } from '@/model/project/project';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import type { ProjectQuery } from '../contracts/project-query';
import {
  hasUnsavedChanges,
  isLaidOut,
  type PagedProjectContent,
  type PagedProjectRecord,
  type PagedProjectState,
  type PagedProjectStore,
} from './paged-project-store';

/** What books and calendars have in common; their design is different. */
export interface PagedProject extends PagedProjectRecord {
  readonly library: readonly PlaceableResource[];
  readonly libraryVisibility: LibraryVisibility;
  readonly sections: readonly Section[];
}

/** The design that the pages have. */
export interface DesignInForce {
  readonly settings: Signal<unknown>;
  readonly settings$: ValueObservable<unknown>;
}

/** An open book or calendar, put together from all stores that hold a part of it. */
export abstract class PagedProjectQuery<Project extends FrontendProject>
  extends Query<PagedProjectState>
  implements ProjectQuery
{
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly currentProject = selectSignal(this, ({ currentProject }) => currentProject);

  readonly project$: ValueObservable<Project | undefined>;
  readonly hasUnsavedChanges$: ValueObservable<boolean>;
  abstract readonly ignoredPhotoGroupImages$: ValueObservable<readonly string[]>;

  constructor(
    store: PagedProjectStore,
    private readonly design: DesignInForce,
  ) {
    super(store);
    const changes$ = combineValues$([
      valueOf$(this),
      valueOf$(this.libraryQuery),
      valueOf$(this.sectionQuery),
      valueOf$(this.selectedProductQuery),
      design.settings$,
    ]);
    const follow = <Value>(value: Signal<Value>): ValueObservable<Value> =>
      changes$.pipe(
        mapValue(() => untracked(value)),
        distinctValue(),
      );
    this.project$ = follow(this.project);
    this.hasUnsavedChanges$ = follow(this.hasUnsavedChanges);
  }

  /** Absent before the first layout. */
  readonly project = computed((): Project | undefined => {
    const project = this.currentProject();
    const selected = this.selectedProductQuery.selectedProductAndVariant();
    if (!project?.layout || !selected) return undefined;
    return this.withDesign({
      ...project,
      library: this.libraryQuery.images(),
      libraryVisibility: this.libraryQuery.state().libraryVisibility,
      sections: this.sectionQuery.sections(),
      productVariantKey: selected.productVariant?.key,
      selectedAddOns: this.selectedProductQuery.selectedAddOns(),
    });
  });

  readonly content = computed((): PagedProjectContent => [
    this.libraryQuery.state().entities,
    this.sectionQuery.state().entities,
    this.design.settings(),
    this.selectedProductQuery.selectedProduct(),
    this.selectedProductQuery.selectedAddOns(),
  ]);

  /** Whether the pages fit what the customer has decided since they were made. */
  readonly isLaidOut = computed(() => isLaidOut(this.state(), this.content()));
  readonly hasUnsavedChanges = computed(() => hasUnsavedChanges(this.state(), this.content()));

  readonly lastManualSaveDate$ = valueOf$(
    this,
    ({ currentProject }) => currentProject?.lastSavedDate,
  );

  protected abstract withDesign(project: PagedProject): Project;
}
