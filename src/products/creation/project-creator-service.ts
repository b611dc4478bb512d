import { inject, Injectable } from '@angular/core';
import type { RouteName } from '@/core/routes';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import { assertDefined } from '@/core/util/assertions';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import type { ProductData } from '../catalogue/product-data';
import { type ProjectCreatorEntry, ProjectCreators, type ProjectRequest } from './project-creator';
import { ResourceSortBy, sortResources, SortOrder } from './sort-resources';

@Injectable({ providedIn: 'root' })
export class ProjectCreatorService {
  private readonly creators = inject(ProjectCreators, { optional: true }) ?? [];
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly locale = inject(appLocale);
  private analysisDesign = Promise.resolve();

  async createProject(request: ProjectRequest): Promise<readonly RouteName[]> {
    const creator = this.creatorFor(request.product);
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const { sortBy = ResourceSortBy.DATE, sortOrder = SortOrder.ASC } = request;
    const language = pageLanguageOf(this.locale());
    const resources = sortResources(request.resources, sortBy, sortOrder, language);
    return creator.createProject({ ...request, sortBy, sortOrder, resources });
  }

  initializeAnalysisDesignSettings(product: ProductData): Promise<void> {
    const creator = this.creatorFor(product);
    this.analysisDesign = Promise.resolve(creator.initializeAnalysisDesignSettings());
    return this.analysisDesign;
  }

  /** The defaults come with the code of the product, which may take longer than the customer. */
  whenAnalysisDesignIsInitialized(): Promise<void> {
    return this.analysisDesign;
  }

  private creatorFor(product: ProductData): ProjectCreatorEntry {
    const creator = this.creators.find((candidate) => candidate.supportsProduct(product));
    assertDefined(creator, `No project creator found for product with key ${product.key}`);
    return creator;
  }
}
