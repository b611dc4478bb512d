import type { Signal } from '@angular/core';
import type { Owner } from '@/core/state/memories';
import { Store } from '@/core/state/store';
import type { StoreToSnapshot } from '@/core/state/store-snapshot';
import { arraysEqual } from '@/core/util/arrays';
import { deepEqual } from '@/core/util/equality';
import { withoutTempCloudMark } from '@/model/project/cloud-marks';
import type { ProjectLayout } from '@/model/project/layout';
import { type FrontendProject, PROJECT_IDENTITY } from '@/model/project/project';

/** What no other store knows of an open book or calendar. */
export interface PagedProjectRecord extends FrontendProject {
  readonly layout?: ProjectLayout | undefined;
}

/** All that pages are made of. As long as nothing changes, each part stays the same object. */
export type PagedProjectContent = readonly unknown[];

export interface PagedProjectState {
  readonly currentProject: PagedProjectRecord | undefined;
  /** What the pages were made of. */
  readonly laidOutContent: PagedProjectContent;
  /** What was there at the last save; absent where none has happened. */
  readonly savedContent: PagedProjectContent | undefined;
  /** The index of the page that the overview shows next. */
  readonly pageToReturnTo: number;
  /** What was looked at on that page. A new layout may move it to another one. */
  readonly entryToReturnTo: string | undefined;
}

export abstract class PagedProjectStore extends Store<PagedProjectState> {
  constructor(storeName: string, owner: Owner) {
    super(storeName, owner, {
      currentProject: undefined,
      laidOutContent: [],
      savedContent: undefined,
      pageToReturnTo: 0,
      entryToReturnTo: undefined,
    });
  }
}

/** Undo changes the pages, but neither which project this is nor what was saved of it. */
export function pagedProjectToSnapshot({ storeName: name }: PagedProjectStore): StoreToSnapshot {
  return {
    name,
    properties: ['currentProject', 'laidOutContent'],
    untouched: { currentProject: PROJECT_IDENTITY },
  };
}

type SavedProject = Pick<FrontendProject, 'id' | 'contentVersion' | 'name'>;

/** Whatever remembers the content comes last in its transaction, after the other stores. */
export abstract class PagedProjectPersistor {
  constructor(
    private readonly store: PagedProjectStore,
    private readonly content: Signal<PagedProjectContent>,
  ) {}

  /** A project whose pages fit the present content. */
  setCurrentProject(currentProject: PagedProjectRecord): void {
    this.store.update({ currentProject, laidOutContent: this.content() });
  }

  setManualSaveSuccessData(
    saved: SavedProject,
    lastSavedDate: Date,
    savedContent?: PagedProjectContent,
  ): void {
    const { id, contentVersion, name } = saved;
    // On its way to the cloud it was asked for a name, and would be with every save.
    this.change(withoutTempCloudMark({ id, contentVersion, name, lastSavedDate }));
    this.markSaved(savedContent);
  }

  setPageToReturnTo(pageToReturnTo: number, entryToReturnTo?: string): void {
    this.store.update({ pageToReturnTo, entryToReturnTo });
  }

  /** For who has leafed on from what the page was left for. */
  followEntry(entryToReturnTo: string): void {
    if (this.store.getValue().entryToReturnTo) this.store.update({ entryToReturnTo });
  }

  /** Only once: back from a screen that no page has led to, the overview stays as it was. */
  takePageToReturnTo(): number {
    const { currentProject, pageToReturnTo, entryToReturnTo } = this.store.getValue();
    this.setPageToReturnTo(0);
    const pages = currentProject?.layout?.pages ?? [];
    const page = pages.findIndex(({ resources }) =>
      resources.some(({ placeableResourceId }) => placeableResourceId === entryToReturnTo),
    );
    return page === -1 ? pageToReturnTo : page;
  }

  markSaved(savedContent = this.content()): void {
    this.store.update({ savedContent });
  }

  reset(): void {
    this.store.reset();
  }

  private change(changes: Partial<PagedProjectRecord>): void {
    const { currentProject } = this.store.getValue();
    if (currentProject) this.store.update({ currentProject: { ...currentProject, ...changes } });
  }
}

export function isLaidOut({ laidOutContent }: PagedProjectState, content: PagedProjectContent) {
  return arraysEqual(laidOutContent, content);
}

export function hasUnsavedChanges(
  { currentProject, savedContent }: PagedProjectState,
  content: PagedProjectContent,
): boolean {
  return currentProject !== undefined && !deepEqual(savedContent, content);
}
