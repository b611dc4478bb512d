import { InjectionToken } from '@angular/core';
import type { RouteName } from '@/core/routes';
import type { LoadedPhoto } from '@/model/project/photo';
import type { AddOnOption } from '@/model/project/project';
import type { ProductData, ProductVariant } from '../catalogue/product-data';
import type { ResourceSortBy, SortOrder } from './sort-resources';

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
