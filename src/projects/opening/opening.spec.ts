import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { markAsChangedByOpening } from '@/model/project/changed-by-opening';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import {
  DesignerMissingDialog,
  MissingProductDialog,
  ProjectOpenErrorDialog,
} from '@/ui/dialogs/project-error-dialogs';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import {
  AutosaveOpenPermission,
  PRE_AUTOSAVE_OPEN_HANDLER,
  type PreAutosaveOpenHandler,
} from '../contracts/pre-autosave-open-handler';
import {
  ProjectMigrationResultType,
  ProjectMigrator,
  type ProjectModelMigrator,
  type VersionedProjectModel,
} from '../contracts/project-migrator';
import { LocalSavedProjectsListActions } from '../device/local-saved-projects-list';
import { provideEntries } from '../entries/provide-entries';
import { markAsSaved } from '../saving/saved-content';
import { newStoredNotebook, NotebookStore } from '../testing/notebook';
import { ProjectDevice } from '../testing/project-device';
import { ClientOutdatedError, ProjectMigrationService } from './project-migration-service';
import { ProjectModelUpdateService } from './project-model-update-service';
import { ProjectOpenService } from './project-open-service';

const { SUCCESS, ERROR } = ProjectMigrationResultType;

/** Notes in the project that it ran. */
function stepTo(toVersion: number, name = `${toVersion}`, fails = false) {
  @Injectable({ providedIn: 'root' })
  class Step implements ProjectModelMigrator {
    applyMigration(project: VersionedProjectModel) {
      if (fails) throw new Error('unreadable');
      const customColors = [...(project['customColors'] as string[]), name];
      const migrated = { ...project, modelVersion: toVersion, customColors };
      return { type: SUCCESS, project: migrated } as const;
    }
  }
  return { toVersion, load: async () => Step };
}

async function migrate(
  version: { modelVersion?: number; clientVersion?: string },
  steps = [stepTo(23)],
) {
  await new ProjectDevice().start(provideEntries(ProjectMigrator, ...steps));
  const old = newStoredNotebook('A', '', { ...version, customColors: ['start'] });
  const project = Object.freeze(markAsTempCloudProject(old));
  const migration = TestBed.inject(ProjectMigrationService).migrate(project);
  const progress: number[] = [];
  let step = await migration.next();
  for (; !step.done; step = await migration.next()) progress.push(step.value);
  return { result: step.value, progress };
}

describe('a stored project of an older version', () => {
  it('takes the steps it lacks in their order, those of one version as registered', async () => {
    const steps = [stepTo(23), stepTo(7), stepTo(8, '8a'), stepTo(8, '8b')];
    const { result, progress } = await migrate({ modelVersion: 7 }, steps);
    expect(result).toMatchObject({
      type: SUCCESS,
      project: { customColors: ['start', '8a', '8b', '23'] },
    });
    expect(result.type === SUCCESS && isTempCloudProject(result.project)).toBe(true);
    expect(progress.map(Math.round)).toEqual([33, 67, 100]);
  });

  it('is not opened when a step fails', async () => {
    const { result } = await migrate({ modelVersion: 7 }, [stepTo(23, '', true)]);
    expect(result).toMatchObject({ type: ERROR, projectId: 'A' });
  });

  it.each([
    [{ modelVersion: 24 }, true],
    [{ clientVersion: '1.16.0' }, true],
    [{ clientVersion: '1.15.9-beta' }, false],
    [{ clientVersion: undefined }, false],
  ])('is refused when a newer application wrote it: %o', async (version, isRefused) => {
    const { result } = await migrate(version);
    expect(result.type === ERROR && result.error instanceof ClientOutdatedError).toBe(isRefused);
  });

  it('needs steps up to the present version', async () => {
    await new ProjectDevice().start(provideEntries(ProjectMigrator, stepTo(22)));
    await expect(TestBed.inject(ProjectMigrationService).onAppInit()).rejects.toThrow(
      'missing project model migrators, current version 23, latest migrator 22',
    );
  });
});

describe('a stored project', () => {
  let device: ProjectDevice;
  beforeEach(() => (device = new ProjectDevice()));

  it.each([
    ['whose product is gone', { productKey: 'GONE' }],
    ['whose format is gone', { productVariantKey: 'GONE' }],
    [
      'with a print of a product that is gone',
      { type: 'photos', photos: [{ productKey: 'GONE' }] },
    ],
  ])('%s is not opened, and nothing else is asked', async (_, fields) => {
    await device.start();
    device.dialogs.expect(MissingProductDialog, () => undefined);
    const project = newStoredNotebook('A', '', fields);
    const result = await TestBed.inject(ProjectModelUpdateService).applyProjectChanges(project);
    expect(result.unwrap().type).toBe('initial-project-handling-cancel');
  });

  it('that is damaged is not called out of stock', async () => {
    await device.start();
    device.dialogs.expect(ProjectOpenErrorDialog, () => undefined);
    const project = newStoredNotebook('A', '', { productKey: undefined });
    const result = await TestBed.inject(ProjectModelUpdateService).applyProjectChanges(project);
    expect(result.unwrap().type).toBe('initial-project-handling-cancel');
  });

  it('that no designer knows is refused before its designs are asked for', async () => {
    await device.start();
    device.dialogs.expect(DesignerMissingDialog, () => undefined);
    const resources = [{ id: 'fox', type: 'clipartProjectResource', bundleId: 'forest' }];
    const project = newStoredNotebook('A', '', { type: 'calendar', resources });
    const result = await TestBed.inject(ProjectModelUpdateService).applyProjectChanges(project);
    expect(result.unwrap().type).toBe('initial-project-handling-cancel');
  });
});

it('the autosave of a project survives that its saved version is opened', async () => {
  await new ProjectDevice().start();
  const autosaves = TestBed.inject(AutosavePersistenceApi);
  await autosaves.createAutosave(newStoredNotebook('A', 'unsaved'));
  await TestBed.inject(ProjectOpenService).openProject(newStoredNotebook('A', 'saved'), false);
  await autosaves.createAutosave(newStoredNotebook('A', 'next'));
  const saved = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
  expect(saved).toHaveLength(1);
});

it('a project counts as changed when its customer has agreed to open it without something', async () => {
  await new ProjectDevice().start();
  const service = TestBed.inject(ProjectOpenService);
  const saved = newStoredNotebook('A', 'saved');
  for (const [project, isChanged] of [
    [markAsChangedByOpening(saved), true],
    [saved, false],
  ] as const) {
    await service.openProject(project, false);
    expect(TestBed.inject(NotebookStore).getValue().isChanged).toBe(isChanged);
  }
});

describe('an autosave whose storage place', () => {
  const { Granted, Unknown, Refused } = AutosaveOpenPermission;

  it.each([
    ['grants it is opened', Granted, false, { text: 'work', isAutosaved: true, saved: 0 }],
    ['cannot be asked waits', Unknown, false, { text: undefined, isAutosaved: true, saved: 0 }],
    ['has lost it is kept', Refused, false, { text: undefined, isAutosaved: false, saved: 1 }],
    [
      'has lost it since it was saved there is kept',
      Refused,
      true,
      { text: undefined, isAutosaved: false, saved: 1 },
    ],
  ])('%s', async (_, permission, isSaved, outcome) => {
    @Injectable({ providedIn: 'root' })
    class Guard implements PreAutosaveOpenHandler {
      canOpen = async () => permission;
    }
    const device = new ProjectDevice();
    await device.start(
      provideEntries(PRE_AUTOSAVE_OPEN_HANDLER, { supports: () => true, load: async () => Guard }),
    );
    const project = newStoredNotebook('A', 'work', { contentVersion: 3 });
    const autosaves = TestBed.inject(AutosavePersistenceApi);
    await autosaves.createAutosave(isSaved ? markAsSaved(project) : project);
    await TestBed.inject(ProjectOpenService).openProject(project, true);

    const open = TestBed.inject(NotebookStore).getValue().project as { text?: string } | undefined;
    const saved = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
    const isAutosaved = await autosaves.hasAutosave();
    expect({ text: open?.text, isAutosaved, saved: saved.length }).toEqual(outcome);
  });
});
