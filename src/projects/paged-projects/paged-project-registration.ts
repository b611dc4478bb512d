import { inject } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import type { ProductData } from '@/products/catalogue/product-data';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ActiveProjectStoreRegistration } from '../current-project/active-project-store-registration';
import type { PagedProjectHistory } from './paged-project-history';
import type { PagedProjectQuery } from './paged-project-query';
import type { PagedProjectContent } from './paged-project-store';

/** What all projects have in common, done for an open book or calendar. */
export abstract class PagedProjectRegistration<
  Project extends FrontendProject,
> extends ActiveProjectStoreRegistration {
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  protected abstract override readonly projectQuery: PagedProjectQuery<Project>;
  protected abstract readonly history: PagedProjectHistory;

  protected abstract calculateLayout(project: Project, product: ProductData): Project;
  /** Forgets what is being edited in favour of what the project has. */
  protected abstract reloadEditedDesign(): void;

  /** An undone design must not come back with the next commit of the edited one. */
  afterRestoring(): void {
    this.reloadEditedDesign();
  }

  protected override contentToSave(): PagedProjectContent {
    return this.projectQuery.content();
  }

  /** It can be stored while its photos are being put in order, whose pages are still to come. */
  protected override projectToStore(): FrontendProject | undefined {
    const project = this.projectQuery.project();
    if (!project || this.projectQuery.isLaidOut()) return project;
    return this.calculateLayout(project, this.selectedProductQuery.requireSelectedProduct());
  }
}
