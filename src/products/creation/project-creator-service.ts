import { inject, Injectable, InjectionToken } from '@angular/core';
import type { RouteName } from '@/core/routes';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import { assertDefined } from '@/core/util/assertions';
import type { LoadedPhoto } from '@/model/project/photo';
import type { AddOnOption } from '@/model/project/project';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import type { ProductData, ProductVariant } from '../catalogue/product-data';
import { ResourceSortBy, sortResources, SortOrder } from './sort-resources';

export interface ProjectRequest {
  readonly product: ProductData;
  /** Absent where the product's type chooses one by itself. */
  readonly variant?: ProductVariant;
  readonly addons: readonly AddOnOption[];
  readonly resources: readonly LoadedPhoto[];
  /** Whether the photos were analysed. */
  readonly withAi: boolean;
  readonly sortBy?: ResourceSortBy;
  readonly sortOrder?: SortOrder;
  /** Aborts when the customer has left; another project may be open by then. */
  readonly signal?: AbortSignal;
}

/** Builds the projects of one type of product. */
export interface ProjectCreator {
  /** Answers the screen in which the new project is designed. */
  createProject(request: ProjectRequest): Promise<readonly RouteName[]>;
  /** Prepares the settings that are on show while the photos are analysed. */
  initializeAnalysisDesignSettings(): void | Promise<void>;
}

export interface ProjectCreatorEntry extends ProjectCreator {
  supportsProduct(product: ProductData): boolean;
}

/** The first entry that supports a product creates its projects; see `provideProjectCreation`. */
export const ProjectCreators = new InjectionToken<readonly ProjectCreatorEntry[]>(
  'ProjectCreators',
);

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
