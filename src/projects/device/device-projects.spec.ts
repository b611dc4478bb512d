import { TestBed } from '@angular/core/testing';
import { omit } from 'es-toolkit';
import { CacheDomain } from '@/core/cache-domains';
import { cloudProjectIdOf, hasContent, withCloudProjectId } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { type GalleryPhotoRecord, GALLERY_PLUGIN } from '@/photos/gallery/gallery-plugin';
import { idOfGalleryPhoto } from '@/photos/gallery/gallery-records';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoDiskSpaceDialog } from '@/ui/dialogs/offline-dialogs';
import { ProjectRenameErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { LocalSavedProjectsListActions } from './local-saved-projects-list';
import { ProjectSaveStatus } from '../contracts/storage-place';
import { ProjectCrudService } from '../saving/project-crud-service';
import { ProjectSaveHandlerService } from '../saving/project-save-handler-service';
import { newStoredNotebook, textOf } from '../testing/notebook';
import { ProjectDevice } from '../testing/project-device';

/** Every text that the customer can still get at after a new start. */
async function findTexts(device: ProjectDevice): Promise<Record<string, string | undefined>> {
  await device.start();
  const previews = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
  const texts: Record<string, string | undefined> = {};
  for (const { id, name } of previews) texts[name] = textOf(await readProject(id));
  const autosave = (await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap();
  if (autosave) texts['autosave'] = textOf(autosave);
  return texts;
}

async function readProject(id: string): Promise<ProjectModel | undefined> {
  const result = (await TestBed.inject(ProjectCrudService).readProject(id)).unwrap();
  return result.type === 'success' ? result.projectModel : undefined;
}

const save = (project: ProjectModel) => TestBed.inject(ProjectCrudService).saveProject(project);
const autosave = (project: ProjectModel) =>
  TestBed.inject(AutosavePersistenceApi).createAutosave(project);

/** Does the same work again and again, killed one step later each time, until it gets through. */
async function killAtEachStep(
  prepare: () => Promise<unknown>,
  work: () => Promise<unknown>,
  check: (device: ProjectDevice) => Promise<void>,
): Promise<void> {
  for (let steps = 0, isDone = false; !isDone; steps++) {
    const device = new ProjectDevice();
    await device.start();
    await prepare();
    isDone = await device.run(work, steps);
    await check(device);
  }
}

describe('the projects of a device', () => {
  it('keep a new project whole, whenever the application is killed while it is saved', async () => {
    const project = newStoredNotebook('A', 'new');
    await killAtEachStep(
      () => autosave(project),
      () => save(project),
      async (device) => expect(Object.values(await findTexts(device))).toContain('new'),
    );
  });

  it('keep what another project’s autosave would overwrite', async () => {
    await killAtEachStep(
      async () => {
        await save(newStoredNotebook('A', 'old'));
        await autosave(newStoredNotebook('A', 'unsaved'));
      },
      () => autosave(newStoredNotebook('B', 'next')),
      async (device) => {
        const texts = await findTexts(device);
        expect(texts).toMatchObject({ A: 'old' });
        expect(Object.values(texts)).toContain('unsaved');
      },
    );
  });

  it('tell of a full disk, keep the autosave and save once there is room', async () => {
    const device = new ProjectDevice();
    await device.start();
    const project = newStoredNotebook('A', 'new');
    await autosave(project);
    const makeRoom = device.fillDisk();

    device.dialogs.expect(NoDiskSpaceDialog, () => DialogResult.Cancel);
    expect((await save(project)).unwrap().status).toBe(ProjectSaveStatus.Cancelled);
    expect(await TestBed.inject(AutosavePersistenceApi).hasAutosave()).toBe(true);

    device.dialogs.expect(NoDiskSpaceDialog, () => {
      makeRoom();
      return DialogResult.Confirm;
    });
    expect((await save(project)).unwrap().status).toBe(ProjectSaveStatus.Saved);
    expect(await findTexts(device)).toEqual({ A: 'new' });
  });

  it('are duplicated, renamed and deleted', async () => {
    const device = new ProjectDevice();
    await device.start();
    const crud = TestBed.inject(ProjectCrudService);
    await save(newStoredNotebook('A', 'text'));
    await crud.duplicateProject('A');
    await crud.duplicateProject('A');
    await crud.renameProject('A', 'B');
    const copies = { 'Copy of A': 'text', 'Copy of A (2)': 'text' };
    expect(await findTexts(device)).toEqual({ ...copies, B: 'text' });

    await TestBed.inject(ProjectCrudService).deleteProject('A');
    expect(await findTexts(device)).toEqual(copies);
  });

  it('lose nothing to another name, and ask nothing for it, where their designs are gone', async () => {
    const device = new ProjectDevice();
    await device.start();
    const project = newStoredNotebook('A', 'text', { productKey: 'WITHDRAWN', modelVersion: 1 });
    await save(project);
    await TestBed.inject(ProjectCrudService).renameProject('A', 'B');
    const { data } = await device.filesystem.readFile({ path: 'projects/A.lvproject' });
    const stored = omit({ ...project, name: 'B' }, ['lastModifiedDate']);
    expect(JSON.parse(data)).toMatchObject(JSON.parse(JSON.stringify(stored)) as object);
    expect(device.dialogs.shown).toEqual([]);
  });

  it('are all listed when notes about them are damaged, and can be deleted when they are', async () => {
    const device = new ProjectDevice();
    await device.start();
    const { cache, filesystem } = device;
    const damage = (domain: CacheDomain, key: string) => cache.setValue(domain, key, '{');
    for (const name of ['A', 'B', 'C']) await save(newStoredNotebook(name, name));
    const texts = { A: 'A', B: 'B', C: 'C' };
    await damage(CacheDomain.PROJECT_PREVIEWS_CACHE, 'A');
    await cache.setValue(CacheDomain.PROJECT_PREVIEWS_CACHE, 'B', 'null');
    await damage(CacheDomain.PROJECT_REFERENCES_CACHE, 'C');
    expect(await findTexts(device)).toEqual(texts);
    await damage(CacheDomain.PROJECT_REFERENCES_CACHE, 'ProjectIds');
    expect(await findTexts(device)).toEqual(texts);

    await cache.clearValue(CacheDomain.PROJECT_PREVIEWS_CACHE, 'A');
    await filesystem.writeFile({ path: 'projects/A.lvproject', data: 'null' });
    const actions = TestBed.inject(LocalSavedProjectsListActions);
    const listed = await actions.loadProjectList();
    expect(listed.map(({ id, isDamaged }) => [id, isDamaged])).toContainEqual(['A', true]);
    await TestBed.inject(ProjectCrudService).deleteProject('A');
    expect(await actions.loadProjectList()).toHaveLength(2);
  });

  it('are all there when a backup is opened at the moment in which one is saved', async () => {
    const device = new ProjectDevice();
    await device.start();
    for (const name of ['A', 'B']) await save(newStoredNotebook(name, name));
    for (const lastWritten of [['A'], ['A', 'B', 'deleted']]) {
      await device.cache.setValue(
        CacheDomain.PROJECT_REFERENCES_CACHE,
        'ProjectIds',
        JSON.stringify(lastWritten),
      );
      await device.start();
      expect(await findTexts(device)).toEqual({ A: 'A', B: 'B' });
    }
  });

  it('say so when a new name cannot be stored', async () => {
    const device = new ProjectDevice();
    await device.start();
    await save(newStoredNotebook('A', 'text'));
    device.fillDisk();
    device.dialogs.expect(ProjectRenameErrorDialog, () => undefined);
    await TestBed.inject(ProjectCrudService).renameProject('A', 'B');
    expect(device.dialogs.shown).toEqual([ProjectRenameErrorDialog.name]);
  });

  it('remember which photos only the cloud has, and never tell the shop', async () => {
    const device = new ProjectDevice();
    await device.start();
    const photo = { id: 'photo', type: 'photoProjectResource', photoMetadata: '{}' };
    const local = { ...photo, id: 'local', url: '/DCIM/1.jpg' };
    const cloudProject = newStoredNotebook('cloud', '', {
      contentVersion: 7,
      // It came from another project, which may be gone.
      resources: [withCloudProjectId(photo as StoredPhoto, 'older'), local],
    });
    const result = await TestBed.inject(ProjectSaveHandlerService).saveAsProject(
      cloudProject,
      true,
    );
    const outcome = result.unwrap();
    const id = outcome.status === ProjectSaveStatus.Saved ? outcome.savedProject.id : '';

    await device.start();
    const read = await readProject(id);
    expect(read && hasContent(read)).toBe(false);
    expect(read?.resources.map(cloudProjectIdOf)).toEqual(['cloud', undefined]);
    expect(JSON.stringify(read)).not.toContain('cloudNotes');
    const [listed] = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
    expect(cloudProjectIdOf(listed?.previewImage ?? {})).toBe('cloud');
  });

  it('take photos from the device that the cloud has as well', async () => {
    const device = new ProjectDevice();
    const sea = { data: '/DCIM/sea.jpg', title: 'sea.jpg', date_added: 1, date_known: 3, size: 2 };
    const hut = { ...sea, data: '/DCIM/hut.jpg', date_added: 5, width: 4000, height: 3000 };
    let photos = [sea, hut, { ...hut, width: 3000 }];
    const gallery = {
      getAlbums: async () => ({ albums: [{}] }),
      getImagesMetadataFromBucket: async () => ({ photos }),
      getImagesForPaths: async ({ paths }: { paths: readonly string[] }) => ({
        photos: photos.filter(({ data }) => paths.includes(data)),
      }),
    };
    await device.start({ provide: GALLERY_PLUGIN, useValue: gallery });
    const photo = {
      type: 'photoProjectResource',
      photoMetadata: '{}',
      originalFileName: sea.title,
    };
    const idKnownBy = (date_known?: number) =>
      idOfGalleryPhoto({ ...sea, date_known } as GalleryPhotoRecord);
    const size = { originalWidth: 4000, originalHeight: 3000 };
    const resources = [
      { ...photo, id: idKnownBy() },
      { ...photo, id: idKnownBy(sea.date_known) },
      { ...photo, ...size, id: 'added later', dateCreated: new Date(5000) },
      { ...photo, ...size, id: 'another of this name', dateCreated: new Date(9000) },
    ];
    const project = newStoredNotebook('cloud', '', { contentVersion: 7, resources });

    const saved = await TestBed.inject(ProjectSaveHandlerService).saveAsProject(project, true);

    const copy = (saved.unwrap() as { savedProject: ProjectModel }).savedProject;
    const urlsOf = (stored?: ProjectModel) => stored?.resources.map(({ url }) => url);
    expect(urlsOf(copy)).toEqual([sea.data, sea.data, hut.data, undefined]);

    photos = [sea];
    const opened = await readProject(copy.id);
    expect(urlsOf(opened)).toEqual([sea.data, sea.data, undefined, undefined]);
    expect(opened?.resources.map(cloudProjectIdOf)).toEqual(Array(4).fill('cloud'));
  });
});
