import { inject, Injectable } from '@angular/core';
import { omit } from 'es-toolkit';
import * as v from 'valibot';
import { CacheDomain } from '@/core/cache-domains';
import { hashText } from '@/core/hashed-ids';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { toJson } from '@/core/values';

const storedSave = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({ cloudProjectId: v.string(), sent: v.array(v.string()) }),
);

type UnfinishedSave = v.InferOutput<typeof storedSave>;

const { UNFINISHED_CLOUD_SAVES } = CacheDomain;
/** The shop writes these itself. */
const GIVEN_BY_SHOP = ['contentVersion', 'lastModifiedDate'];

/**
 * Knows what became of a project on its way to the cloud until its save is finished. The page may go
 * before the cloud has answered; then it may hold the project already.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('UnfinishedCloudSaves')
export class UnfinishedCloudSaves {
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);

  /** The place that the project got with its first save there. */
  async placeOf(projectId: string): Promise<string | undefined> {
    const place = (await this.read(projectId))?.cloudProjectId;
    return place === projectId ? undefined : place;
  }

  async keepPlace(projectId: string, cloudProjectId: string): Promise<void> {
    await this.write(projectId, { cloudProjectId, sent: [] });
  }

  /** Whether the cloud holds what this device has sent there, and not the work of another one. */
  async hasSent(projectId: string, inCloud: object): Promise<boolean> {
    return (await this.read(projectId))?.sent.includes(markOf(inCloud)) ?? false;
  }

  async noteSent(projectId: string, project: { readonly id: string }): Promise<void> {
    const sent = (await this.read(projectId))?.sent ?? [];
    await this.write(projectId, { cloudProjectId: project.id, sent: [...sent, markOf(project)] });
  }

  async forget(projectId: string): Promise<void> {
    await this.tryTo(() => this.cacheApi.clearValue(UNFINISHED_CLOUD_SAVES, projectId));
  }

  private async read(projectId: string): Promise<UnfinishedSave | undefined> {
    const note = await this.tryTo(() => this.cacheApi.getValue(UNFINISHED_CLOUD_SAVES, projectId));
    const { success, output } = v.safeParse(storedSave, note);
    return success ? output : undefined;
  }

  private async write(projectId: string, save: UnfinishedSave): Promise<void> {
    const note = toJson(save);
    await this.tryTo(() => this.cacheApi.setValue(UNFINISHED_CLOUD_SAVES, projectId, note));
  }

  /** On a full disk the cloud is the best place left. */
  private async tryTo<T>(use: () => Promise<T>): Promise<T | undefined> {
    try {
      return await use();
    } catch (error) {
      this.logger.warn(this, 'failed to use the note of an unfinished save', error);
      return undefined;
    }
  }
}

/** The same for the same content, in whatever order its fields come back. */
function markOf(project: object): string {
  const sorted = (_key: string, value: unknown) =>
    typeof value === 'object' && value !== null && !Array.isArray(value)
      ? Object.fromEntries(Object.entries(value).toSorted(([a], [b]) => (a < b ? -1 : 1)))
      : value;
  return hashText(JSON.stringify(omit(project as Record<string, unknown>, GIVEN_BY_SHOP), sorted));
}
