import { inject, Injectable } from '@angular/core';
import { isValid } from 'date-fns';
import * as v from 'valibot';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { toJson } from '@/core/values';
import { cloudProjectIdOf, withCloudProjectId } from '@/model/project/cloud-marks';
import type { LoadedPhoto } from '@/model/project/photo';
import type { ProjectModel } from '@/model/project/stored-project';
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

  /** By the ids of their projects, without those that cannot be read. */
  async getAll(): Promise<ReadonlyMap<string, SavedProjectPreview>> {
    const entries = await this.cacheApi.getDomain(DOMAIN);
    const previews = entries.flatMap(({ value }) => parsePreview(value) ?? []);
    return new Map(previews.map((preview) => [preview.id, preview]));
  }

  async create(project: ProjectModel): Promise<SavedProjectPreview> {
    const preview = await this.generate(project);
    await this.store(preview);
    return preview;
  }

  /** For a project that was saved before. A full disk only means that it is made once more. */
  async createAgain(project: ProjectModel): Promise<SavedProjectPreview> {
    const { lastModifiedDate } = project;
    const generated = await this.generate(project);
    const preview = isValid(lastModifiedDate)
      ? { ...generated, lastModified: lastModifiedDate }
      : generated;
    await this.store(preview).catch((error: unknown) =>
      this.logger.warn(this, 'failed to store the preview of project', project.id, error),
    );
    return preview;
  }

  async delete(projectId: string): Promise<void> {
    await this.cacheApi.clearValue(DOMAIN, projectId);
  }

  private store(preview: SavedProjectPreview): Promise<void> {
    return this.cacheApi.setValue(DOMAIN, preview.id, storedFormOf(preview));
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

const photo = v.object({ exif: v.object({ width: v.number(), height: v.number() }) });

const storedPreview = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({
    id: v.string(),
    name: v.optional(v.string(), ''),
    lastModified: v.pipe(v.string(), v.toDate()),
    productInfo: v.union([
      v.object({ productKey: v.string(), productGroupKey: v.optional(v.string()) }),
      v.object({ productGroupKey: v.string() }),
    ]),
    designerMode: v.optional(v.picklist(['AUTOMATIC', 'MANUAL'])),
    previewImage: v.optional(v.custom<LoadedPhoto>((value) => v.is(photo, value))),
    /** Of a picture that only the cloud has; its own mark does not outlive the text. */
    cloudProjectId: v.optional(v.string()),
  }),
);

function storedFormOf(preview: SavedProjectPreview): string {
  const { previewImage } = preview;
  return toJson({ ...preview, cloudProjectId: previewImage && cloudProjectIdOf(previewImage) });
}

function parsePreview(text: string): SavedProjectPreview | undefined {
  const { success, output } = v.safeParse(storedPreview, text);
  if (!success) return undefined;
  const { cloudProjectId, ...preview } = output;
  const { previewImage } = preview;
  return {
    ...preview,
    previewImage:
      previewImage && cloudProjectId
        ? withCloudProjectId(previewImage, cloudProjectId)
        : previewImage,
  };
}
