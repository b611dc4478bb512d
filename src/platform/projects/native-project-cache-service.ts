import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { OneAtATime } from '@/core/async/one-at-a-time';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import type { ProjectReference } from '@/core/platform-services/project-api';
import { toJson } from '@/core/values';
import { AUTOSAVE_FILE, projectFileName } from './mobile-project-api';

const DOMAIN = CacheDomain.PROJECT_REFERENCES_CACHE;
const PROJECT_IDS = 'ProjectIds';
const AUTOSAVE = 'Autosave';

const storedIds = v.pipe(v.string(), v.parseJson(), v.array(v.string()));
const storedReference = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({ id: v.string(), fullPath: v.string() }),
);

/**
 * Knows in which file each project of this device lies. What it has written can be damaged, and is
 * found out anew then.
 */
@Injectable({ providedIn: 'root' })
export class NativeProjectCacheService {
  private readonly cacheApi = inject(CacheApi);
  /** The list of ids is read, changed and written back: two at once would lose an entry. */
  private readonly idChanges = new OneAtATime();

  /** In one step with the list of ids, or the project would lose its place in the order. */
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
    return this.readReference(id, { id, fullPath: projectFileName(id) });
  }

  getAutosaveReference(): Promise<ProjectReference | undefined> {
    return this.readReference(AUTOSAVE, { id: '', fullPath: AUTOSAVE_FILE });
  }

  async setAutosaveReference(reference: ProjectReference): Promise<void> {
    await this.cacheApi.setValue(DOMAIN, AUTOSAVE, toJson(reference));
  }

  async clearAutosaveReference(): Promise<void> {
    await this.cacheApi.clearValue(DOMAIN, AUTOSAVE);
  }

  /**
   * In the order in which the projects were first saved. Only for that there is a list: it can be
   * damaged, or lack what the device has taken from a backup while a project was saved.
   */
  async getProjectIds(withoutAutosave: boolean): Promise<Set<string>> {
    const entries = new Map(
      (await this.cacheApi.getDomain(DOMAIN)).map(({ key, value }) => [key, value]),
    );
    const { success, output } = v.safeParse(storedIds, entries.get(PROJECT_IDS));
    const listed = success ? output.filter((id) => entries.has(id)) : [];
    const ids = new Set([...listed, ...entries.keys()]);
    for (const key of [PROJECT_IDS, AUTOSAVE]) ids.delete(key);
    const autosave = withoutAutosave ? undefined : await this.getAutosaveReference();
    return autosave ? ids.add(autosave.id) : ids;
  }

  async updateProjectIds(ids: Iterable<string>): Promise<void> {
    await this.cacheApi.setValue(DOMAIN, PROJECT_IDS, toJson([...ids]));
  }

  private async readReference(
    key: string,
    usual: ProjectReference,
  ): Promise<ProjectReference | undefined> {
    const text = await this.cacheApi.getValue(DOMAIN, key);
    if (text === undefined) return undefined;
    const { success, output } = v.safeParse(storedReference, text);
    return success ? output : usual;
  }
}
