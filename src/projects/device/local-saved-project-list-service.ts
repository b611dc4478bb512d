import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ProjectApi, type ProjectReference } from '@/core/platform-services/project-api';
import { isDefined } from '@/core/values';
import { NativeProjectCacheService } from '@/platform/projects/native-project-cache-service';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import { LocalProjectPreviews } from './local-project-previews';
import { parseSavedProject } from './project-file';

/** Finds the projects that are stored on this device. */
@Injectable({ providedIn: 'root' })
@NamedLogger('LocalSavedProjectListService')
export class LocalSavedProjectListService {
  private readonly projectApi = inject(ProjectApi);
  private readonly projectCacheService = inject(NativeProjectCacheService);
  private readonly previews = inject(LocalProjectPreviews);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(Logger);

  /** In the order in which they were first saved; those whose file is gone are left out. */
  async loadSavedProjects(): Promise<readonly SavedProjectPreview[]> {
    const ids = await this.projectCacheService.getProjectIds(true);
    const stored = await this.previews.getAll();
    const found = await Promise.all([...ids].map((id) => this.findPreview(id, stored.get(id))));
    return found.filter(isDefined);
  }

  private async findPreview(
    projectId: string,
    stored: SavedProjectPreview | undefined,
  ): Promise<SavedProjectPreview | undefined> {
    const reference = await this.projectCacheService.getProjectReference(projectId);
    if (!reference || !(await this.projectApi.projectExists(reference))) return undefined;
    return stored ?? this.readPreview(reference);
  }

  /** What cannot be read is listed as well, or nobody could delete it. */
  private async readPreview(reference: ProjectReference): Promise<SavedProjectPreview> {
    const { id } = reference;
    try {
      const project = parseSavedProject(await this.projectApi.readProject(reference), id);
      return await this.previews.createAgain(project);
    } catch (error) {
      this.logger.error(this, 'failed to read saved project', id, error);
      const name = String(this.translateService.instant('PROJECTS.PREVIEW.DAMAGED'));
      return {
        id,
        name,
        lastModified: new Date(0),
        productInfo: { productKey: '' },
        isDamaged: true,
      };
    }
  }
}
