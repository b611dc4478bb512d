import { Location } from '@angular/common';
import { Component, inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { BehaviorSubject, NEVER, Subject } from 'rxjs';
import { CompletablePromise } from '@/core/async/promises';
import { findUnstored } from '@/core/async/unstored-work';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { resetProjectState } from '@/core/state/memories';
import { Store } from '@/core/state/store';
import { UndoRedoHistoryActions } from '@/core/state/undo-redo-history';
import { UndoRedoHistoryKeyPersistor } from '@/core/state/undo-redo-history-keys';
import { PROJECT_IDENTITY } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '@/products/selection/selected-product-store';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ProjectUnsavedChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { OpenProject } from '../contracts/open-project';
import {
  PROJECT_REENTRY_HANDLER,
  type ProjectReentryHandler,
} from '../contracts/project-reentry-handler';
import { LocalSavedProjectsListActions } from '../device/local-saved-projects-list';
import { provideEntries } from '../entries/provide-entries';
import { SaveReminderAction } from '../save-reminder/save-reminder-action';
import { SaveReminderDialogComponent } from '../save-reminder/save-reminder-dialog';
import { ProjectTitleDialogComponent } from '../saving/project-title-dialog';
import {
  newStoredNotebook,
  NotebookRegistration,
  NotebookStore,
  textOf,
} from '../testing/notebook';
import { ProjectDevice } from '../testing/project-device';
import { commitOnLeaving } from './commit-on-leaving';
import { hasActiveProjectGuard, unsavedChangesGuard } from './project-guards';
import { OpenProjectSession } from './open-project-session';
import { UnfinishedWorkHolder } from './unfinished-work';

@Component({ template: '' })
class Screen {}

const commit = vi.fn(async (): Promise<void> => undefined);
const saveSketches = vi.fn();
const resume = vi.fn(async (_project: ProjectModel) => undefined);

const routes: Routes = [
  { path: '', pathMatch: 'full', component: Screen },
  { path: 'dashboard', component: Screen },
  { path: 'broken', loadComponent: () => Promise.reject(new Error('offline')) },
  { path: 'sketchbook', canActivate: [enterSketchbook], component: Screen },
  {
    path: 'notebook',
    canActivate: [enterNotebook, hasActiveProjectGuard],
    canDeactivate: [unsavedChangesGuard],
    component: Screen,
    children: [
      { path: 'page', component: Screen, canDeactivate: [commitOnLeaving(() => commit())] },
    ],
  },
];

function enterNotebook(): boolean {
  inject(NotebookRegistration).setProjectStore();
  return true;
}

/** Another designer, which has taken the open project over. */
function enterSketchbook(): boolean {
  const sketches: Partial<OpenProject> = {
    changes$: NEVER,
    projectId: () => 'sketches',
    isDirty: () => false,
  };
  inject(OpenProjectSession).enter(sketches as OpenProject);
  void inject(SaveReminderAction).initScheduler(saveSketches);
  return true;
}

@Injectable({ providedIn: 'root' })
class CloudReentry implements ProjectReentryHandler {
  resume = resume;
}

@Injectable({ providedIn: 'root' })
class ComingStore extends Store<{ readonly title: string }> {
  constructor() {
    super('coming', 'coming-project', { title: '' });
  }
}

const gold = newAddOnOption('GOLD');
let device: ProjectDevice;
const store = () => TestBed.inject(NotebookStore);
const text = () => (store().getValue().project as { text?: string } | undefined)?.text;
const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);
const place = () => TestBed.inject(Router).url;

async function readAutosave(): Promise<string | undefined> {
  return textOf((await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap());
}

/** Lets the autosaver do what is due. */
const passTime = () => vi.advanceTimersByTimeAsync(1100);

beforeEach(async () => {
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'requestIdleCallback'],
  });
  commit.mockClear();
  resume.mockClear();
  saveSketches.mockClear();
  device = new ProjectDevice();
  await device.start(
    provideRouter(routes),
    provideEntries(PROJECT_REENTRY_HANDLER, {
      supports: (purpose) => purpose === SavePurpose.CLOUD,
      load: async () => CloudReentry,
    }),
  );
  store().jot('first');
  await go('/notebook');
});

afterEach(() => vi.useRealTimers());

describe('an open project', () => {
  it('is autosaved within a second, with what was written last', async () => {
    store().jot('second');
    await passTime();
    expect(await readAutosave()).toBe('second');
  });

  it.each<[string, EventTarget]>([
    ['beforeunload', window],
    ['visibilitychange', document],
  ])('is autosaved at once when the page may go (%s)', async (event, target) => {
    await passTime();
    store().jot('second');
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    target.dispatchEvent(new Event(event));
    await vi.advanceTimersByTimeAsync(1);
    expect(await readAutosave()).toBe('second');
  });

  it('is autosaved before the next page comes where nothing tells of a reload', async () => {
    await passTime();
    store().jot('second');
    const nextPage = navigator.locks.request('device.last-writes', readAutosave);
    await passTime();
    expect(await nextPage).toBe('second');
  });

  it('is autosaved before another window takes the device, which waits for it', async () => {
    await passTime();
    store().jot('second');
    const writes: Promise<void>[] = [];
    const waitUntil = (written: Promise<void>) => writes.push(written);
    document.dispatchEvent(Object.assign(new Event('pause'), { waitUntil }));
    await vi.advanceTimersByTimeAsync(1);
    await Promise.all(writes);
    expect(writes).toHaveLength(1);
    expect(await readAutosave()).toBe('second');
  });

  it('is autosaved while the customer is in the middle of something', async () => {
    const endless = new Promise<void>(() => undefined);
    vi.spyOn(TestBed.inject(NotebookRegistration), 'whenIdle').mockReturnValue(endless);
    await passTime();
    expect(await readAutosave()).toBe('first');
  });

  it('is autosaved with what an open screen would leave, until the customer gives that up', async () => {
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Diary');
    await TestBed.inject(NotebookRegistration).save();
    const typed = new BehaviorSubject('first, and');
    const takeBack = TestBed.inject(UnfinishedWorkHolder).handIn({
      changes$: typed,
      toStored: async () => newStoredNotebook(store().getValue().project?.id ?? '', typed.value),
    });
    await passTime();
    expect(await readAutosave()).toBe('first, and');
    typed.next('first, and second');
    await passTime();
    expect([await readAutosave(), text()]).toEqual(['first, and second', 'first']);
    takeBack();
    await passTime();
    expect(await readAutosave()).toBeUndefined();
  });

  it('keeps its last autosave where an open screen fails to tell what it would leave', async () => {
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Diary');
    await TestBed.inject(NotebookRegistration).save();
    const changes$ = new Subject<void>();
    const stored = newStoredNotebook(store().getValue().project?.id ?? '', 'first, and');
    const toStored = vi.fn(() => Promise.resolve(stored));
    TestBed.inject(UnfinishedWorkHolder).handIn({ changes$, toStored });
    await passTime();
    toStored.mockRejectedValue(new Error('no such page'));
    changes$.next();
    await passTime();
    expect([await readAutosave(), device.toasts]).toEqual([
      'first, and',
      ['PROJECTS.AUTOSAVE.FAILED'],
    ]);
  });

  it.each([
    ['fails to tell', () => Promise.reject(new Error('no such page'))],
    ['never tells', () => new Promise<undefined>(() => undefined)],
  ])('is autosaved without what an open screen %s', async (_, toStored) => {
    TestBed.inject(UnfinishedWorkHolder).handIn({ changes$: NEVER, toStored });
    await vi.advanceTimersByTimeAsync(10_000);
    expect(await readAutosave()).toBe('first');
  });

  it('tells once that it cannot be autosaved, and is as soon as there is room', async () => {
    const makeRoom = device.fillDisk();
    for (const project of [1, 2]) {
      for (const next of ['a', 'b']) {
        store().jot(next);
        await passTime();
      }
      expect(device.toasts).toEqual(Array(project).fill('PROJECTS.AUTOSAVE.NO_DISK_SPACE'));
      await expect.poll(findUnstored).toEqual(new Set(['project']));
      await go('/dashboard?skipSave=true');
      store().jot('next');
      await go('/notebook');
    }
    makeRoom();
    store().jot('c');
    await passTime();
    expect(await readAutosave()).toBe('c');
    await expect.poll(findUnstored).toEqual(new Set());
  });

  it('can go with its window once it is saved, though it could not be autosaved', async () => {
    const makeRoom = device.fillDisk();
    await passTime();
    await expect.poll(findUnstored).toEqual(new Set(['project']));
    makeRoom();
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Diary');
    await TestBed.inject(NotebookRegistration).save();
    await passTime();
    await expect.poll(findUnstored).toEqual(new Set());
  });

  it('has no autosave any more once it is saved', async () => {
    await passTime();
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Diary');
    await TestBed.inject(NotebookRegistration).save();
    await passTime();
    expect(await readAutosave()).toBeUndefined();
    expect(store().getValue().project?.name).toBe('Diary');
  });

  it('counts as changed after an undo, but stays the project that was saved', async () => {
    const history = TestBed.inject(UndoRedoHistoryActions);
    TestBed.inject(UndoRedoHistoryKeyPersistor).setStoresToSnapshotFor('notebook', [
      { name: 'notebook', untouched: { project: PROJECT_IDENTITY } },
    ]);
    history.createSnapshotFor('notebook');
    store().jot('second');
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Diary');
    await TestBed.inject(NotebookRegistration).save();
    history.undoFor('notebook');
    await passTime();
    expect([store().getValue().project?.name, text()]).toEqual(['Diary', 'first']);
    expect(await readAutosave()).toBe('first');
  });

  it.each([
    ['stays when the customer does', DialogResult.Cancel, '/notebook', 'first', 'first'],
    [
      'is forgotten when the customer wants that',
      DialogResult.Deny,
      '/dashboard',
      undefined,
      undefined,
    ],
  ])('%s', async (_, answer, url, open, autosaved) => {
    await passTime();
    device.dialogs.expect(ProjectUnsavedChangesDialog, () => answer);
    await go('/dashboard');
    await passTime();
    expect([place(), text(), await readAutosave()]).toEqual([url, open, autosaved]);
  });

  it('is saved on leaving, or not left', async () => {
    for (const [name, url] of [
      [undefined, '/notebook'],
      ['Diary', '/dashboard'],
    ]) {
      device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Confirm);
      device.dialogs.expect(ProjectTitleDialogComponent, () => name);
      await go('/dashboard');
      expect(place()).toBe(url);
    }
    const [saved] = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
    expect(saved?.name).toBe('Diary');
  });

  it('keeps what comes while it is being saved, and asks about that as well', async () => {
    const saveDuring = (next: string) => {
      device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Confirm);
      device.dialogs.expect(ProjectTitleDialogComponent, () => {
        store().jot(next);
        return 'Diary';
      });
    };
    saveDuring('second');
    device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Cancel);
    await go('/dashboard');
    await passTime();
    expect([place(), await readAutosave()]).toEqual(['/notebook', 'second']);

    device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Confirm);
    await go('/dashboard');
    await passTime();
    expect([place(), await readAutosave()]).toEqual(['/dashboard', undefined]);
  });

  it('leaves no autosave behind that holds nothing new', async () => {
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Diary');
    const registration = TestBed.inject(NotebookRegistration);
    await registration.save();
    await TestBed.inject(AutosavePersistenceApi).createAutosave(await registration.toStored());
    await go('/dashboard');
    await passTime();
    expect(await readAutosave()).toBeUndefined();
  });

  it('is kept when the next screen cannot be shown', async () => {
    await passTime();
    device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Deny);
    await go('/broken').catch(() => undefined);
    expect([place(), text(), await readAutosave()]).toEqual(['/notebook', 'first', 'first']);
  });

  it('asks only after the screens inside it have committed, and not if one fails', async () => {
    await go('/notebook/page');
    commit.mockRejectedValueOnce(new Error('no such page'));
    await go('/dashboard');
    expect([place(), device.dialogs.shown]).toEqual(['/notebook/page', []]);
    expect(device.toasts).toEqual(['COMMON.ERROR.DESCRIPTION']);

    const committing = new CompletablePromise<void>();
    commit.mockReturnValueOnce(committing);
    device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Deny);
    const leaving = go('/dashboard');
    await vi.waitFor(() => expect(commit).toHaveBeenCalledTimes(2));
    expect(device.dialogs.shown).toEqual([]);
    committing.resolve();
    await leaving;
    expect(place()).toBe('/dashboard');
  });

  it('is left without a question on request, but never on a step back', async () => {
    await go('/dashboard?skipSave=true');
    expect([place(), text()]).toEqual(['/dashboard?skipSave=true', undefined]);

    store().jot('next');
    await go('/notebook');
    device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Cancel);
    TestBed.inject(Router).setUpLocationChangeListener();
    TestBed.inject(Location).back();
    await vi.waitFor(() => expect(device.dialogs.shown).toHaveLength(1));
    expect(text()).toBe('next');
  });

  it.each([
    ['takes its add-ons with it, or the next project would cost more', '/dashboard', []],
    ['leaves its add-ons to the designer that goes on with it', '/sketchbook', [gold]],
  ])('%s', async (_, next, addOns) => {
    TestBed.inject(SelectedProductPersistor).setSelectedProductAddOns([gold]);
    await go(`${next}?skipSave=true`);
    expect(TestBed.inject(SelectedProductQuery).selectedAddOns()).toEqual(addOns);
  });

  it('ends what was decided for it, but not before its designer is there', async () => {
    const choice = TestBed.inject(ComingStore);
    await go('/dashboard?skipSave=true');
    choice.update({ title: 'For Granny' });
    await go('/notebook');
    expect([place(), choice.getValue().title]).toEqual(['/', 'For Granny']);
    store().jot('for her');
    await go('/notebook');
    expect([place(), choice.getValue().title]).toEqual(['/notebook', '']);
  });

  it.each([
    ['ends its reminder', '/dashboard', 0],
    ['leaves the reminder to the designer that goes on with it', '/sketchbook', 1],
  ])('%s', async (_, next, saves) => {
    const reminder = TestBed.inject(SaveReminderAction);
    await reminder.initScheduler(() => undefined);
    await go(`${next}?skipSave=true`);
    // As another project does that is opened in the same designer.
    resetProjectState();
    const actionType = DialogResult.Confirm;
    const answer = () => ({ actionType, selectedMinutes: undefined }) as const;
    device.dialogs.expect(SaveReminderDialogComponent, answer);
    await reminder.openSaveReminderDialog();
    expect(saveSketches).toHaveBeenCalledTimes(saves);
  });

  it('goes on with its upload once, though its designer is open already', async () => {
    await go('/notebook?forwardTo=CLOUD&zoom=2');
    await vi.waitFor(() => expect(resume).toHaveBeenCalledOnce());
    expect(place()).toBe('/notebook?zoom=2');
    expect(textOf(resume.mock.lastCall?.[0])).toBe('first');
  });
});

it('a designer without a project leads to the start', async () => {
  await go('/dashboard?skipSave=true');
  await go('/notebook');
  expect(place()).toBe('/');
});
