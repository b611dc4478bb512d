import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProjectReentryHandler } from '../contracts/project-reentry-handler';
import { ShoppingCartProjectUploadService } from './shopping-cart-project-upload-service';

/** Finishes an order whose upload was interrupted. Its questions have been answered before. */
@Injectable({ providedIn: 'root' })
export class CartResumption implements ProjectReentryHandler {
  private readonly uploadService = inject(ShoppingCartProjectUploadService);

  resume(project: ProjectModel): Promise<void> {
    return this.uploadService.uploadProject(project, false);
  }
}
