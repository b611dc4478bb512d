import { inject, Injectable } from '@angular/core';
import { ProjectService } from '@/backend/rest/project-service';
import type { SavedProjectPreview } from '../../contracts/saved-project-preview';
import { CloudProjectPreviewService } from './cloud-project-preview-service';

@Injectable({ providedIn: 'root' })
export class CloudSavedProjectsListService {
  private readonly projectService = inject(ProjectService);
  private readonly cloudProjectPreviewService = inject(CloudProjectPreviewService);

  /** In the shop's order. */
  async loadProjectsList(): Promise<readonly SavedProjectPreview[]> {
    const projects = await this.projectService.getCloudProjects();
    return projects.map((project) => this.cloudProjectPreviewService.convertToPreview(project));
  }
}
