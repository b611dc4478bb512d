import { InjectionToken } from '@angular/core';
import type { ProjectWarning } from '@/model/project-warnings';
import type { PlaceableResource } from '@/model/project/library';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel, StoredWarning } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import type { LazyEntry } from './lazy-entry';

/** The three steps from a stored project to one in memory; all are needed in the end. */
export interface FrontendProjectMapperBuilder {
  placeableResourceMapper?: (project: ProjectModel) => readonly PlaceableResource[];
  projectMapper?: (
    project: ProjectModel,
    resources: readonly PlaceableResource[],
  ) => Promise<FrontendProject>;
  warningMapper?: (
    warnings: readonly StoredWarning[],
    project: FrontendProject,
  ) => readonly ProjectWarning[];
}

export interface ProjectToFrontendMapperConfiguration {
  /** Sets steps, or wraps those of an entry with a higher priority. */
  configure(
    builder: FrontendProjectMapperBuilder,
    project: ProjectModel,
    product: ProductData,
  ): Promise<void>;
}

export interface ProjectToFrontendMapperEntry extends LazyEntry<
  ProjectModel,
  ProjectToFrontendMapperConfiguration
> {
  /** The highest configures first. */
  readonly priority: number;
}

export const PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION = new InjectionToken<
  readonly ProjectToFrontendMapperEntry[]
>('PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION');
