import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { RouteName } from '@/core/routes';
import type { ProjectRequest } from '@/products/creation/project-creator';
import { ProjectCreatorService } from '@/products/creation/project-creator-service';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { navigateWhileAwaited } from './navigate-while-awaited';

type PhotosForProject = Pick<
  ProjectRequest,
  'resources' | 'withAi' | 'sortBy' | 'sortOrder' | 'signal'
>;

/** Makes a project of the configured product from photos. */
@Injectable({ providedIn: 'root' })
export class NewProjectAction {
  private readonly router = inject(Router);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly projectCreatorService = inject(ProjectCreatorService);

  async openProject(photos: PhotosForProject): Promise<void> {
    await navigateWhileAwaited(this.router, await this.createProject(photos), photos.signal);
  }

  /** Answers the screen in which the project is designed. */
  createProject(photos: PhotosForProject): Promise<readonly RouteName[]> {
    const { productVariant, productAddOns } = this.selectedProductQuery.getValue();
    return this.projectCreatorService.createProject({
      ...photos,
      product: this.selectedProductQuery.requireSelectedProduct(),
      variant: productVariant,
      addons: productAddOns,
    });
  }
}
