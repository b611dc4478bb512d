import { inject } from '@angular/core';
import { omit } from 'es-toolkit';
import { transaction } from '@/core/state/transaction';
import { assertDefined } from '@/core/util/assertions';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionPersistor } from '@/photos/library/section-store';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '@/products/selection/selected-product-store';
import type { PagedProject, PagedProjectQuery } from './paged-project-query';
import type { PagedProjectPersistor } from './paged-project-store';

/** Changes the open book or calendar. What fails leaves everything as it was. */
export abstract class PagedProjectLayoutActions<Project extends PagedProject> {
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly libraryPersistor = inject(LibraryPersistor);
  private readonly sectionPersistor = inject(SectionPersistor);

  constructor(
    private readonly projectQuery: PagedProjectQuery<Project>,
    private readonly projectPersistor: PagedProjectPersistor,
  ) {}

  /** The project with new pages and all that follows from them. Nothing is written. */
  abstract calculateLayout(project: Project, product: ProductData): Project;
  protected abstract setDesign(project: Project, product: ProductData): void;
  /** The project without what `setDesign` writes. */
  protected abstract withoutDesign(project: Project): PagedProject;

  /** The project with these parts replaced, and with pages that fit. */
  createNewLayout(changes: Partial<Project> = {}): void {
    const project = this.projectWith(changes);
    this.setProject(project, this.selectedProductQuery.requireSelectedProduct());
  }

  /** The project that `createNewLayout` would make. Nothing is written. */
  projectWith(changes: Partial<Project>): Project {
    const present = this.projectQuery.project();
    assertDefined(present, 'There is no project that could be laid out');
    const product = this.selectedProductQuery.requireSelectedProduct();
    return this.calculateLayout({ ...present, ...changes }, product);
  }

  /** For screens that change the photos, sections or covers themselves while they are open. */
  updateLayout(): void {
    if (this.projectQuery.isLaidOut()) return;
    const isSaved = !this.projectQuery.hasUnsavedChanges();
    transaction(() => {
      this.createNewLayout();
      // The pages were saved as they are now.
      if (isSaved) this.projectPersistor.markSaved();
    });
  }

  /** Writes a whole project, which has to be laid out already. */
  setProject(project: Project, product: ProductData): void {
    const variant = product.productVariants.find(({ key }) => key === project.productVariantKey);
    transaction(() => {
      this.selectedProductPersistor.setSelectedProduct(product, variant);
      this.selectedProductPersistor.setSelectedProductAddOns(project.selectedAddOns);
      this.setDesign(project, product);
      this.libraryPersistor.replaceAllImages(project.library);
      this.libraryPersistor.setVisibility(project.libraryVisibility);
      this.sectionPersistor.setSections(project.sections);
      this.projectPersistor.setCurrentProject(
        omit(this.withoutDesign(project), ['library', 'libraryVisibility', 'sections']),
      );
    });
  }
}
