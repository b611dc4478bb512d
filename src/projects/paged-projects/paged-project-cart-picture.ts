import { inject, Injectable } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { PageScreenshotFactory, type ProjectPages } from '@/rendering/pages/page-screenshots';
import type {
  PreviewImage,
  ShoppingCartPreviewHandler,
} from '../contracts/shopping-cart-preview-handler';
import { ProjectToFrontendMapperService } from '../mapping/project-to-frontend-mapper-service';

/** Shows a book or a calendar in the cart by its whole cover. */
@Injectable({ providedIn: 'root' })
export class PagedProjectCartPicture implements ShoppingCartPreviewHandler {
  private readonly projectToFrontendMapperService = inject(ProjectToFrontendMapperService);
  private readonly pageScreenshotFactory = inject(PageScreenshotFactory);

  async getPreviewImage(stored: ProjectModel): Promise<PreviewImage | undefined> {
    const { project } = await this.projectToFrontendMapperService.mapToFrontend(stored);
    return hasPages(project) ? this.pageScreenshotFactory.createScreenshot(0, project) : undefined;
  }
}

function hasPages(
  project: FrontendProject & Partial<ProjectPages>,
): project is FrontendProject & ProjectPages {
  return project.layout !== undefined && project.library !== undefined;
}
