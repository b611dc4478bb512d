import { InjectionToken } from '@angular/core';
import type { ProjectResource } from '@/model/project/resources';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import type { LazyEntry } from './lazy-entry';

/** Knows what the shop needs beside a project's stored form. */
export interface ResourceToUploadHandler {
  getAllResources(project: ProjectModel, product: ProductData): Promise<readonly ProjectResource[]>;
  /** The project without what the customer has left out and nobody will print. */
  removeDeselectedResources(project: ProjectModel): Promise<ProjectModel>;
}

/** All that support a project have their say, so no two may support the same. */
export const RESOURCE_TO_UPLOAD_HANDLER = new InjectionToken<
  readonly LazyEntry<ProjectModel, ResourceToUploadHandler>[]
>('RESOURCE_TO_UPLOAD_HANDLER');
