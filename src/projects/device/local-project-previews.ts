import { inject, Injectable } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { cloudProjectIdOf, withCloudProjectId } from '@/core/project-model/cloud-marks';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { parseJson, toJson } from '@/core/values';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import { ProjectPreviewHandlerService } from '../mapping/project-preview-handler-service';

const DOMAIN = CacheDomain.PROJECT_PREVIEWS_CACHE;

/** What the list of saved projects shows, so that it need not read their files. */
@Injectable({ providedIn: 'root' })
@NamedLogger('LocalProjectPreviews')
export class LocalProjectPreviews {
  private readonly cacheApi = inject(CacheApi);
  private readonly projectPreviewHandlerService = inject(ProjectPreviewHandlerService);
  private readonly logger = inject(Logger);

  async getAll(): Promise<ReadonlyMap<string, SavedProjectPreview>> {
    const entries = await this.cacheApi.getDomain(DOMAIN);
    return new Map(entries.map(({ key, value }) => [key, parsePreview(value)]));
  }

  async create(project: ProjectModel): Promise<SavedProjectPreview> {
    const preview = await this.generate(project);
    await this.cacheApi.setValue(DOMAIN, project.id, storedFormOf(preview));
    return preview;
  }

  async delete(projectId: string): Promise<void> {
    await this.cacheApi.clearValue(DOMAIN, projectId);
  }

  /** A picture can need a product that is gone; the project is still listed then. */
  private async generate(project: ProjectModel): Promise<SavedProjectPreview> {
    try {
      return await this.projectPreviewHandlerService.generatePreview(project);
    } catch (error) {
      this.logger.warn(this, 'failed to make a preview of project', project.id, error);
      const { id, name, lastModifiedDate: lastModified, productKey, designerMode } = project;
      return { id, name, lastModified, productInfo: { productKey }, designerMode };
    }
  }
}

interface StoredPreview extends SavedProjectPreview {
  /** Of a picture that only the cloud has; its own mark does not outlive the text. */
  readonly cloudProjectId?: string;
}

function storedFormOf(preview: SavedProjectPreview): string {
  const { previewImage } = preview;
  return toJson({ ...preview, cloudProjectId: previewImage && cloudProjectIdOf(previewImage) });
}

function parsePreview(text: string): SavedProjectPreview {
  const { cloudProjectId, ...preview } = parseJson(text) as StoredPreview;
  const { previewImage } = preview;
  return {
    ...preview,
    lastModified: new Date(preview.lastModified),
    previewImage:
      previewImage && cloudProjectId
        ? withCloudProjectId(previewImage, cloudProjectId)
        : previewImage,
  };
}
