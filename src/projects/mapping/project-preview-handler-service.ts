import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import { PROJECT_PREVIEW_HANDLER } from '../contracts/project-preview-handler';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import { ServiceLoader } from '../entries/service-loader';
import { photoResourceMapper } from './resources/photo-resource-mapper';

/** Makes the entry under which a project stands in a list. */
@Injectable({ providedIn: 'root' })
export class ProjectPreviewHandlerService {
  private readonly entries = inject(PROJECT_PREVIEW_HANDLER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async generatePreview(project: ProjectModel): Promise<SavedProjectPreview> {
    const { id, name, type, designerMode } = project;
    const handler = await this.loader.loadFor(
      this.entries,
      project,
      `No preview image handler found for ${type}`,
    );
    const image = await handler.getProjectPreviewImage(project);
    return {
      id,
      name,
      lastModified: new Date(),
      productInfo: handler.getProjectProductInfo(project),
      designerMode,
      previewImage: image && photoResourceMapper.backendToAutomaticModeWithoutCloudHandling(image),
    };
  }
}
