import { inject, Injectable } from '@angular/core';
import type { ProjectResource } from '@/model/project/resources';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import { RESOURCE_TO_UPLOAD_HANDLER } from '../contracts/resource-to-upload-handler';
import { ServiceLoader } from '../entries/service-loader';

/** What has to be in the shop before a project can be printed or opened elsewhere. */
@Injectable({ providedIn: 'root' })
export class ResourcesToUploadService {
  private readonly entries = inject(RESOURCE_TO_UPLOAD_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async getAllResources(
    project: ProjectModel,
    product: ProductData,
  ): Promise<readonly ProjectResource[]> {
    const handlers = await this.loader.loadAllFor(this.entries, project);
    const lists = handlers.map((handler) => handler.getAllResources(project, product));
    return (await Promise.all(lists)).flat();
  }

  async removeDeselectedResources(project: ProjectModel): Promise<ProjectModel> {
    let remaining = project;
    for (const handler of await this.loader.loadAllFor(this.entries, project)) {
      remaining = await handler.removeDeselectedResources(remaining);
    }
    return remaining;
  }
}
