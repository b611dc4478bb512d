import { inject, Injectable } from '@angular/core';
import type { OnDemandBundle, OnDemandFile, OnDemandResourceInfo } from '@/backend/rest/models';
import { transaction } from '@/core/state/transaction';
import { uniqueByToMap } from '@/core/util/arrays';
import {
  type OnDemandBundleFile,
  type OnDemandBundlesContent,
  type OnDemandBundleState,
  OnDemandBundlesStore,
} from './on-demand-bundles-store';

type FilesById = ReadonlyMap<string, OnDemandBundleFile>;

/** The only writer of the bundles' store. */
@Injectable({ providedIn: 'root' })
export class OnDemandBundlesPersistor {
  private readonly store = inject(OnDemandBundlesStore);

  initialize({ bundles, categoryConfigs }: OnDemandBundlesContent): void {
    transaction(() => {
      this.store.set(bundles);
      this.store.update({ categoryConfigs });
    });
  }

  /** The files of all mandatory bundles must be on the device. */
  updateStateForInitialResourceDownload(info: OnDemandResourceInfo): void {
    const listed = new Set(info.bundles.map(({ id }) => id));
    transaction(() => {
      this.store.remove([...this.current().keys()].filter((id) => !listed.has(id)));
      this.updateStateWithoutHardDelete(info);
    });
  }

  /** Keeps bundles that the shop no longer names. */
  updateStateWithoutHardDelete(info: OnDemandResourceInfo): void {
    const current = this.current();
    const files = filesById(info.files);
    const fresh = uniqueByToMap(info.bundles, ({ id }) => id);
    const merged = [...fresh.values()].map((bundle) => {
      const isDownloaded = bundle.mandatory || !!current.get(bundle.id)?.downloaded;
      return stateOf(bundle, files, isDownloaded);
    });
    transaction(() => {
      this.store.upsert(markCompleted(merged));
      this.store.update({ categoryConfigs: info.categories });
    });
  }

  /** Takes the files just stored, and the bundles they complete. */
  markBundlesAsDownloaded(
    files: readonly OnDemandFile[],
    bundles: readonly OnDemandBundle[],
  ): void {
    const stored = filesById(files);
    const completedByChance = [...this.current().values()]
      .filter((state) => !state.downloaded && consistsOf(state, stored))
      .map((state) => stateOf(state.originalBundle, stored, true));
    // What is given is newer than what the store holds of the same bundle.
    this.store.upsert([
      ...completedByChance,
      ...bundles.map((bundle) => stateOf(bundle, stored, true)),
    ]);
  }

  private current(): ReadonlyMap<string, OnDemandBundleState> {
    return this.store.getValue().entities;
  }
}

function filesById(files: readonly OnDemandFile[]): FilesById {
  return uniqueByToMap(
    files.map(({ id, type }) => ({ id, type })),
    ({ id }) => id,
  );
}

function stateOf(
  bundle: OnDemandBundle,
  files: FilesById,
  downloaded: boolean,
): OnDemandBundleState {
  const requireFile = (fileId: string) => {
    const file = files.get(fileId);
    if (file) return file;
    throw new Error(
      `corrupted on-demand-resource state. missing file ${fileId} for resource bundle ${bundle.id}`,
    );
  };
  const { id } = bundle;
  return { id, downloaded, originalBundle: bundle, files: bundle.filesIds.map(requireFile) };
}

/** The files of a bundle may all have come with others. */
function markCompleted(states: readonly OnDemandBundleState[]): OnDemandBundleState[] {
  const present = new Map(
    states.filter(({ downloaded }) => downloaded).flatMap(({ files }) => files.map(entryOf)),
  );
  return states.map((state) =>
    !state.downloaded && consistsOf(state, present) ? { ...state, downloaded: true } : state,
  );
}

function entryOf(file: OnDemandBundleFile): [string, OnDemandBundleFile] {
  return [file.id, file];
}

function consistsOf({ files }: OnDemandBundleState, present: FilesById): boolean {
  return files.every(({ id }) => present.has(id));
}
