import { computed, inject, Injectable, type Signal } from '@angular/core';
import { Subject } from 'rxjs';
import { DirtyCheck } from '@/core/state/dirty-check';
import { remembersFor } from '@/core/state/memories';
import { Query } from '@/core/state/query';
import { assertDefined } from '@/core/util/assertions';
import { hasContent } from '@/model/project/cloud-marks';
import { isBookProduct, isCalendarProduct, isPagedProduct } from '@/model/project/product';
import { requireRenderResolution } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { productDataOf } from '@/products/presentation/product-data-of';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { ProjectPhotosQuery } from './project-photos';
import { type ManualModeDocument, type ManualModeState, toManualModeData } from './state';
import { ManualModeStore } from './store';

/** What later changes are found by. */
export interface ManualModeContent {
  readonly document: ManualModeDocument;
  readonly gallery: readonly unknown[];
}

/** The project that is designed by hand. */
@Injectable({ providedIn: 'root' })
export class ManualModeQuery extends Query<ManualModeState> {
  private readonly newProjectLoaded = new Subject<void>();

  constructor() {
    super(inject(ManualModeStore));
    remembersFor('open-page-based', () => this.markSaved());
  }

  readonly data = computed(() => toManualModeData(this.state()));
  readonly persistedData = computed(() => this.state().persisted);
  readonly nodes = computed(() => this.persistedData().nodes);
  readonly pluginData = computed(() => this.state().temporary.pluginData);

  readonly metadata = computed(() => this.persistedData().app.metadata);
  readonly projectId = computed(() => this.metadata().id);
  readonly enabledFeatures = computed(() => this.metadata().enabledFeatures);
  readonly isCloudProject = computed(() => hasContent(this.metadata()));

  private readonly productKey = computed(() => this.metadata().productKey);

  /** Absent while it is being read. */
  readonly selectedProductOptional = productDataOf(this.productKey);

  /** Fails while the product is not there, which opening a project waits for. */
  readonly selectedProduct: Signal<ProductData> = computed(() => {
    const product = this.selectedProductOptional();
    assertDefined(product, `Expected to find a cached product for ${this.productKey()}`);
    return product;
  });

  readonly selectedProductRenderPPI = computed(() =>
    requireRenderResolution(this.selectedProduct()),
  );
  readonly isPhotobookProduct = computed(() => isBookProduct(this.selectedProduct()));
  readonly isCalendarProduct = computed(() => isCalendarProduct(this.selectedProduct()));
  readonly isProductWithPages = computed(() => isPagedProduct(this.selectedProduct()));

  readonly availableFonts = inject(FontMetadataQuery).featureAwareEnabledFontMetadata(
    this.enabledFeatures,
  );

  private readonly dirtyCheck = new DirtyCheck(this, ({ persisted }) => persisted);
  /** Photos that were chosen but lie on no page yet are work as well. */
  private readonly galleryDirtyCheck = new DirtyCheck(
    inject(ProjectPhotosQuery),
    ({ entities, removedIds }): readonly unknown[] => [entities, removedIds],
  );
  readonly hasUnsavedChanges = computed(
    () => this.dirtyCheck.isDirty() || this.galleryDirtyCheck.isDirty(),
  );

  contentToSave(): ManualModeContent {
    return { document: this.dirtyCheck.present(), gallery: this.galleryDirtyCheck.present() };
  }

  /** For whoever has loaded, made or saved the project. */
  markSaved({ document, gallery }: ManualModeContent = this.contentToSave()): void {
    this.dirtyCheck.setHead(document);
    this.galleryDirtyCheck.setHead(gallery);
  }

  readonly newProjectLoaded$ = this.newProjectLoaded.asObservable();

  triggerNewProjectLoaded(): void {
    this.newProjectLoaded.next();
  }
}
