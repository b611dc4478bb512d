import { Injectable } from '@angular/core';
import { isPhotosProjectModel, isPrinted } from '@/model/project/project-guards';
import type { ProjectResource } from '@/model/project/resources';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ResourceToUploadHandler } from '@/projects/contracts/resource-to-upload-handler';
import { photosOfStoredOrder } from './single-photo-mapping';

/** What the shop needs of an order: the photos that are printed. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoResourceToUploadHandler implements ResourceToUploadHandler {
  async getAllResources(
    project: ProjectModel,
    product: ProductData,
  ): Promise<readonly ProjectResource[]> {
    if (!isPhotosProjectModel(project)) return [];
    const resources = photosOfStoredOrder(project, product).map(({ resource }) => resource);
    return [...new Map(resources.map((resource) => [resource.id, resource])).values()];
  }

  async removeDeselectedResources(project: ProjectModel): Promise<ProjectModel> {
    if (!isPhotosProjectModel(project)) return project;
    const photos = project.photos.filter(isPrinted);
    const usedIds = new Set(photos.map(({ resource }) => resource.resourceId));
    const resources = project.resources.filter(({ id }) => usedIds.has(id));
    return { ...project, photos, resources };
  }
}
