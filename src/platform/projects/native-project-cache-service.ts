import { inject, Injectable } from '@angular/core';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import type { ProjectReference } from '@/core/platform-services/project-api';
import { parseJson, toJson } from '@/core/values';

const DOMAIN = CacheDomain.PROJECT_REFERENCES_CACHE;
const PROJECT_IDS = 'ProjectIds';
const AUTOSAVE = 'Autosave';

/** Knows in which file each project of this device lies. */
@Injectable({ providedIn: 'root' })
export class NativeProjectCacheService {
  private readonly cacheApi = inject(CacheApi);
  /** The list of ids is read, changed and written back: two at once would lose a project. */
  private readonly idChanges = new OneAtATime();

  /** In one step with the list of ids, or a project could be stored and never be found. */
  saveProjectReference(reference: ProjectReference): Promise<void> {
    return this.idChanges.run(async () => {
      const ids = await this.getProjectIds(true);
      await this.cacheApi.setValues(DOMAIN, [
        { key: reference.id, value: toJson(reference) },
        { key: PROJECT_IDS, value: toJson([...ids.add(reference.id)]) },
      ]);
    });
  }

  deleteProjectReference(id: string): Promise<void> {
    return this.idChanges.run(async () => {
      await this.cacheApi.clearValue(DOMAIN, id);
      const ids = await this.getProjectIds(true);
      ids.delete(id);
      await this.updateProjectIds(ids);
    });
  }

  getProjectReference(id: string): Promise<ProjectReference | undefined> {
    return this.readReference(id);
  }

  getAutosaveReference(): Promise<ProjectReference | undefined> {
    return this.readReference(AUTOSAVE);
  }

  async setAutosaveReference(reference: ProjectReference): Promise<void> {
    await this.cacheApi.setValue(DOMAIN, AUTOSAVE, toJson(reference));
  }

  async clearAutosaveReference(): Promise<void> {
    await this.cacheApi.clearValue(DOMAIN, AUTOSAVE);
  }

  /** In the order in which the projects were first saved. */
  async getProjectIds(withoutAutosave: boolean): Promise<Set<string>> {
    const stored = parseJson((await this.cacheApi.getValue(DOMAIN, PROJECT_IDS)) ?? '[]');
    const ids = new Set<string>(Array.isArray(stored) ? stored : []);
    const autosave = withoutAutosave ? undefined : await this.getAutosaveReference();
    return autosave ? ids.add(autosave.id) : ids;
  }

  async updateProjectIds(ids: Iterable<string>): Promise<void> {
    await this.cacheApi.setValue(DOMAIN, PROJECT_IDS, toJson([...ids]));
  }

  private async readReference(key: string): Promise<ProjectReference | undefined> {
    const text = await this.cacheApi.getValue(DOMAIN, key);
    return text === undefined ? undefined : (parseJson(text) as ProjectReference);
  }
}
