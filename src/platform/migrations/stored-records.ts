import { inject } from '@angular/core';
import { CacheDomain } from '@/core/cache-domains';
import { isNoDiskSpaceException } from '@/core/errors';
import { Logger } from '@/core/logger/logger';
import { CacheApi } from '@/core/platform-services/cache-api';
import { ProjectApi, type ProjectReference } from '@/core/platform-services/project-api';
import { parseJson, toJson } from '@/core/values';
import { NativeProjectCacheService } from '../projects/native-project-cache-service';

/** A record as some older release wrote it. */
export type StoredRecord = Readonly<Record<string, unknown>>;

/** Changes the previews of the saved projects; an unchanged one is not written. */
export function changePreviews(change: (preview: StoredRecord) => StoredRecord) {
  const cacheApi = inject(CacheApi);
  const logger = inject(Logger);
  const domain = CacheDomain.PROJECT_PREVIEWS_CACHE;
  return async (): Promise<void> => {
    for (const { key, value } of await cacheApi.getDomain(domain)) {
      await leaveDamaged(logger, key, async () => {
        const preview = parseJson(value) as StoredRecord;
        const changed = change(preview);
        if (changed !== preview) await cacheApi.setValue(domain, key, toJson(changed));
      });
    }
  };
}

/** Changes the saved projects, then the autosave. */
export function changeProjects(change: (project: StoredRecord) => StoredRecord) {
  const projectApi = inject(ProjectApi);
  const references = inject(NativeProjectCacheService);
  const logger = inject(Logger);

  const readChanged = async (reference: ProjectReference): Promise<string> =>
    toJson(change(parseJson(await projectApi.readProject(reference)) as StoredRecord));

  const changeSaved = async (id: string): Promise<void> => {
    const reference = await references.getProjectReference(id);
    if (!reference) throw new Error(`Could not find project: ${id}`);
    const saved = await projectApi.saveProject(await readChanged(reference), id);
    await references.saveProjectReference(saved);
  };

  const changeAutosave = async (): Promise<void> => {
    const autosave = await references.getAutosaveReference();
    if (autosave) await projectApi.autosaveProject(await readChanged(autosave));
  };

  return async (): Promise<void> => {
    for (const id of await references.getProjectIds(true)) {
      await leaveDamaged(logger, id, () => changeSaved(id));
    }
    await leaveDamaged(logger, 'autosave', changeAutosave);
  };
}

/** One record that cannot be read must not keep the customer out of the application for ever. */
async function leaveDamaged(
  logger: Logger,
  name: string,
  change: () => Promise<void>,
): Promise<void> {
  try {
    await change();
  } catch (error) {
    if (isNoDiskSpaceException(error)) throw error;
    logger.error('migrations', `Left ${name} as it was`, error);
  }
}
