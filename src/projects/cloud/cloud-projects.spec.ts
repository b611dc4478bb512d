import type { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ProjectService } from '@/backend/rest/project-service';
import { AuthenticationActions } from '@/backend/session/authentication-store';
import { UnauthenticatedDialogComponent } from '@/backend/session/unauthenticated-dialog';
import { UserStore } from '@/backend/session/user-store';
import {
  AuthenticationCancelledException,
  InternetConnectionDeclineException,
} from '@/core/errors';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { WarningKind, WarningType } from '@/model/project-warnings';
import { markAsTempCloudProject } from '@/model/project/cloud-marks';
import { newLibraryPhoto } from '@/model/project/library';
import type { ProjectModel } from '@/model/project/stored-project';
import { ImageService } from '@/photos/images/image-service';
import { newPhotoResource } from '@/photos/testing/photo-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoInternetDialog, UnknownErrorRetryDialog } from '@/ui/dialogs/offline-dialogs';
import { ProjectSaveErrorDialog } from '@/ui/dialogs/project-error-dialogs';
import { ProjectUnsavedChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { CartResumption } from '../checkout/cart-resumption';
import { UnfinishedOrders } from '../checkout/unfinished-orders';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { AutosaveOpenPermission } from '../contracts/pre-autosave-open-handler';
import { LocalSavedProjectsListActions } from '../device/local-saved-projects-list';
import { ProjectSaveStatus } from '../contracts/storage-place';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { placedImageToBackend } from '../mapping/automatic-mode/library-mapping';
import { photoResourceMapper } from '../mapping/resources/photo-resource-mapper';
import { PreAutosaveOpenService } from '../opening/pre-autosave-open-service';
import { ProjectCrudService } from '../saving/project-crud-service';
import { ProjectTitleDialogComponent } from '../saving/project-title-dialog';
import { MemoryCloud, refusal } from '../testing/memory-cloud';
import {
  newStoredNotebook,
  NotebookRegistration,
  NotebookStore,
  textOf,
} from '../testing/notebook';
import { ProjectDevice } from '../testing/project-device';
import { ResourceUploadModalComponent } from '../upload/resource-upload-modal';
import { CloudNotFoundDialog, OpenCloudProjectDeletedDialog } from './cloud-project-dialogs';
import { CloudProjectLogoutHandler } from './cloud-project-logout-handler';
import {
  CloudSavedProjectsListActions,
  CloudSavedProjectsListQuery,
} from './list/cloud-saved-projects-list';
import { provideCloudProjects } from './provide-cloud-projects';
import { CloudSaveResumption } from './saving/cloud-save-resumption';
import {
  NewerCloudProjectChoice,
  NewerCloudProjectExistsDialog,
} from './saving/newer-cloud-project-exists-dialog';
import { PreCloudUploadService } from './saving/pre-cloud-upload-service';

const { Saved, Cancelled } = ProjectSaveStatus;

let device: ProjectDevice;
let cloud: MemoryCloud;
let isOnline: boolean;
const resumeOrder = vi.fn();

beforeEach(async () => {
  device = new ProjectDevice();
  cloud = new MemoryCloud();
  isOnline = true;
  resumeOrder.mockReset();
  await device.start(
    provideCloudProjects(),
    { provide: ProjectService, useValue: cloud },
    { provide: CartResumption, useValue: { resume: resumeOrder } },
    { provide: NetworkConnectionApi, useValue: { hasInternetConnection: () => isOnline } },
  );
  TestBed.inject(AuthenticationActions).setSessionId('session');
  TestBed.inject(UserStore).update({ user: { userId: 'mara' } });
});

/** The designer has the project open, with changes that are autosaved. */
async function design(project: ProjectModel): Promise<void> {
  const registration = TestBed.inject(NotebookRegistration);
  vi.spyOn(registration, 'projectId').mockReturnValue(project.id);
  vi.spyOn(registration, 'toStored').mockResolvedValue(project);
  TestBed.inject(NotebookStore).jot(textOf(project) ?? '');
  TestBed.inject(OpenProjectHolder).enter(registration);
  await TestBed.inject(AutosavePersistenceApi).createAutosave(project);
}

async function save(project: ProjectModel): Promise<ProjectSaveStatus | 'failed'> {
  const result = await TestBed.inject(ProjectCrudService).saveProject(project);
  return result.type === 'ok' ? result.value.status : 'failed';
}

const autosavedText = async () =>
  textOf((await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap());

const textsInCloud = () =>
  Object.fromEntries([...cloud.projects].map(([id, it]) => [id, textOf(it)]));

const stored = (text: string, contentVersion = 3) =>
  newStoredNotebook('old', text, { contentVersion });

const isUpload = ([dialog]: readonly unknown[]) => dialog === ResourceUploadModalComponent;

describe('a project that is saved in the cloud', () => {
  const photoOf = (id: string) =>
    newLibraryPhoto(newPhotoResource(id, { originalPath: `/DCIM/${id}.jpg` }));
  const photo = photoOf('photo');
  const photos = [{ ...photoOf('left out'), selected: false }, photo];
  const content = {
    resources: photos.map(({ resource }) => photoResourceMapper.toBackend(resource)),
    pageResources: photos.map((entry) => placedImageToBackend(entry)),
    pages: [{ resources: [photo.id] }],
  };
  const fresh = markAsTempCloudProject(newStoredNotebook('A', 'new', content));

  beforeEach(async () => {
    await design(fresh);
    device.dialogs.expect(ProjectTitleDialogComponent, () => 'Summer');
    const size = { requiredHorizontalResolution: 10, requiredVerticalResolution: 10 };
    cloud.missing = photos.map(({ resource }) => ({
      resourceId: resource.id,
      originalResourceRequired: false,
      ...size,
    }));
  });

  it('goes there after its photos, first those on its pages, and then belongs there', async () => {
    const openDialog = vi.spyOn(device.dialogs, 'openDialog');
    device.dialogs.expect(ResourceUploadModalComponent, () => {
      expect(cloud.projects.size).toBe(0);
      return { type: 'FINISHED' };
    });
    expect(await save(fresh)).toBe(Saved);
    const [project] = cloud.projects.values();
    expect(project).toMatchObject({ name: 'Summer', contentVersion: 2 });
    expect(project?.resources.map(({ id }) => id)).toEqual(['left out', 'photo']);
    const [, upload] = openDialog.mock.calls.find(isUpload) ?? [];
    expect(upload).toMatchObject({
      images: [{ resource: { id: 'photo' } }, { resource: { id: 'left out' } }],
    });
    expect(JSON.stringify(project)).not.toContain('DCIM');
    expect(TestBed.inject(CloudSavedProjectsListQuery).owns('cloud-1')).toBe(true);
    expect(await autosavedText()).toBeUndefined();
  });

  it('does not wait for photos that were left out and have gone from the device', async () => {
    vi.spyOn(TestBed.inject(ImageService), 'imagesExist').mockImplementation(async (asked) =>
      asked.map(({ id: resourceId }) => ({
        type: WarningKind.Resource,
        warning: WarningType.IMAGE_NOT_FOUND,
        resourceId,
      })),
    );
    const openDialog = vi.spyOn(device.dialogs, 'openDialog');
    device.dialogs.expect(ResourceUploadModalComponent, () => ({ type: 'FINISHED' }));
    expect(await save(fresh)).toBe(Saved);
    const [, upload] = openDialog.mock.calls.find(isUpload) ?? [];
    expect(upload).toMatchObject({ images: [{ resource: { id: 'photo' } }] });
  });

  it.each([
    ['cancelled', { type: 'CANCELED' }, Cancelled, undefined],
    ['broken', { type: 'ERROR', error: refusal(500) }, 'failed', ProjectSaveErrorDialog],
  ] as const)('stays autosaved when the upload is %s', async (_, upload, status, message) => {
    device.dialogs.expect(ResourceUploadModalComponent, () => upload);
    if (message) device.dialogs.expect(message, () => undefined);
    expect(await save(fresh)).toBe(status);
    expect(cloud.projects.size).toBe(0);
    expect(await autosavedText()).toBe('new');
  });
});

describe('a cloud project that another device has saved meanwhile', () => {
  it.each([
    ['stays with the customer', NewerCloudProjectChoice.CANCEL, Cancelled, { old: 'theirs' }],
    ['is replaced', NewerCloudProjectChoice.OVERRIDE, Saved, { old: 'mine' }],
    [
      'is kept beside the other',
      NewerCloudProjectChoice.SAVE_AS_NEW,
      Saved,
      { old: 'theirs', 'cloud-1': 'mine' },
    ],
  ])('%s', async (_, choice, status, texts) => {
    cloud.projects.set('old', stored('theirs', 4));
    await design(stored('mine'));
    device.dialogs.expect(NewerCloudProjectExistsDialog, () => choice);
    expect(await save(stored('mine'))).toBe(status);
    expect(textsInCloud()).toEqual(texts);
    expect(await autosavedText()).toBe(status === Saved ? undefined : 'mine');
    const names = [...cloud.projects.values()].map(({ name }) => name);
    expect(new Set(names).size).toBe(names.length);
  });
});

it.each([
  ['stays open', DialogResult.Cancel, false, [Cancelled, 'mine', {}, []]],
  ['moves there', DialogResult.Confirm, true, [Saved, undefined, { 'cloud-1': 'mine' }, []]],
  ['stays open without its photos', DialogResult.Confirm, false, [Cancelled, 'mine', {}, []]],
  ['moves to the device without them', DialogResult.Deny, false, [Saved, undefined, {}, ['old']]],
])('a project of another account %s', async (_, answer, hasPhotos, outcome) => {
  vi.spyOn(TestBed.inject(PreCloudUploadService), 'canUpload').mockResolvedValue(hasPhotos);
  await design(stored('mine'));
  device.dialogs.expect(OpenCloudProjectDeletedDialog, () => answer);
  const status = await save(stored('mine'));
  const onDevice = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
  const namesOnDevice = onDevice.map(({ name }) => name);
  expect([status, await autosavedText(), textsInCloud(), namesOnDevice]).toEqual(outcome);
});

it('a project without its photos is not sent while nobody knows what the account has', async () => {
  vi.spyOn(TestBed.inject(PreCloudUploadService), 'canUpload').mockResolvedValue(false);
  cloud.projects.set('old', stored('with photos'));
  cloud.failure = refusal(500);
  await TestBed.inject(CloudSavedProjectsListActions).loadProjectList();
  cloud.failure = undefined;
  expect(await save(stored('without photos'))).toBe(Cancelled);
  expect(textsInCloud()).toEqual({ old: 'with photos' });
});

it('a first save whose answer was lost goes on in the same place', async () => {
  const { updateCloudProject } = cloud;
  vi.spyOn(cloud, 'updateCloudProject').mockImplementationOnce(async (...request) => {
    await updateCloudProject.apply(cloud, request);
    throw refusal(0);
  });
  device.dialogs.expect(ProjectTitleDialogComponent, () => 'Summer');
  device.dialogs.expect(ProjectSaveErrorDialog, () => undefined);
  expect(await save(markAsTempCloudProject(stored('mine', 0)))).toBe('failed');

  device.dialogs.expect(ProjectTitleDialogComponent, () => 'Summer');
  expect(await save(markAsTempCloudProject(stored('changed', 0)))).toBe(Saved);
  expect(textsInCloud()).toEqual({ 'cloud-1': 'changed' });

  device.dialogs.expect(ProjectTitleDialogComponent, () => 'Autumn');
  await save(markAsTempCloudProject(stored('another', 0)));
  expect(textsInCloud()).toEqual({ 'cloud-1': 'changed', 'cloud-2': 'another' });
});

it('a first save goes to the customer who has signed in during its upload', async () => {
  vi.spyOn(cloud, 'createMissingResources').mockRejectedValueOnce(refusal(404));
  device.dialogs.expect(ProjectTitleDialogComponent, () => 'Summer');
  expect(await save(markAsTempCloudProject(stored('mine', 0)))).toBe(Saved);
  expect(textsInCloud()).toEqual({ 'cloud-2': 'mine' });
});

it.each([
  ['is finished with its order', undefined, 'mine', 1],
  ['leaves its order when it fails', refusal(500), 'theirs', 0],
])('a save that was interrupted %s', async (_, failure, text, count) => {
  cloud.projects.set('old', stored('theirs'));
  await design(stored('mine'));
  await TestBed.inject(UnfinishedOrders).begin(stored('mine'));
  if (failure) {
    vi.spyOn(cloud, 'updateCloudProject').mockRejectedValue(failure);
    device.dialogs.expect(ProjectSaveErrorDialog, () => undefined);
  }
  const resumption = TestBed.inject(CloudSaveResumption);
  await resumption.resume(stored('mine'));
  expect(textsInCloud()).toEqual({ old: text });
  expect(resumeOrder).toHaveBeenCalledTimes(count);
  await TestBed.inject(UnfinishedOrders).rest('old');
  if (!failure) await resumption.resume(stored('mine', 4));
  expect(resumeOrder).toHaveBeenCalledTimes(count);
});

it('a copy leaves the autosave of the open project alone', async () => {
  await design(stored('mine'));
  device.dialogs.expect(ProjectTitleDialogComponent, () => 'Copy');
  await TestBed.inject(ProjectCrudService).saveProjectCopy(stored('mine'));
  expect(textsInCloud()).toEqual({ 'cloud-1': 'mine' });
  expect(await autosavedText()).toBe('mine');
});

it.each([
  ['with its changes', true, { name: 'Summer', contentVersion: 3 }],
  ['without an autosave when it has none', false, undefined],
])('the open project stays as it is %s when its copy is given up', async (...values) => {
  const [, isDirty, autosaved] = values;
  const open = { ...stored('mine'), name: 'Summer' };
  await design(open);
  vi.spyOn(TestBed.inject(NotebookRegistration), 'isDirty').mockReturnValue(isDirty);
  device.dialogs.expect(ProjectTitleDialogComponent, () => 'Copy');
  vi.spyOn(cloud, 'createEmptyCloudProject').mockRejectedValue(
    new AuthenticationCancelledException(),
  );
  expect(await save(markAsTempCloudProject({ ...open, contentVersion: 0 }))).toBe(Cancelled);
  const autosave = (await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap();
  if (autosaved) expect(autosave).toMatchObject(autosaved);
  else expect(autosave).toBeUndefined();
});

it('two saves at once reach the cloud one after the other, and the same one only once', async () => {
  cloud.projects.set('old', stored('first'));
  cloud.projects.set('other', { ...stored('other'), id: 'other' });
  const update = vi.spyOn(cloud, 'updateCloudProject');
  const other = { ...stored('changed'), id: 'other' };
  await Promise.all([save(stored('mine')), save(stored('mine')), save(other)]);
  expect(update.mock.calls.map(([, id]) => id)).toEqual(['old', 'other']);
});

it.each([
  ['stays when the customer does', DialogResult.Cancel, { proceedLogout: false }, 'mine'],
  ['is forgotten', DialogResult.Deny, { proceedLogout: true, navigateToHome: true }, undefined],
])('a cloud project %s on signing out, also before its first version', async (...values) => {
  const [, answer, result, autosaved] = values;
  const project = markAsTempCloudProject(stored('mine', 0));
  await design(project);
  const registration = TestBed.inject(NotebookRegistration);
  vi.spyOn(registration, 'toStored').mockResolvedValue(project);
  vi.spyOn(registration, 'isDirty').mockReturnValue(true);
  device.dialogs.expect(ProjectUnsavedChangesDialog, () => answer);
  expect(await TestBed.inject(CloudProjectLogoutHandler).handleLogout()).toEqual(result);
  expect(await autosavedText()).toBe(autosaved);
});

describe('the autosave of a cloud project', () => {
  const { Granted, Unknown, Refused } = AutosaveOpenPermission;
  const canOpen = () => TestBed.inject(PreAutosaveOpenService).canOpen(stored('mine'));

  it.each([
    ['is granted', undefined, Granted],
    ['waits without a connection', 'offline', Unknown],
    ['waits while the shop fails', refusal(500), Unknown],
    ['waits when the session has ended', refusal(401), Unknown],
    ['is refused once the project is gone', 'gone', Refused],
  ])('%s', async (_, trouble, permission) => {
    if (trouble !== 'gone') cloud.projects.set('old', stored('theirs'));
    else device.dialogs.expect(CloudNotFoundDialog, () => undefined);
    if (trouble === 'offline') {
      isOnline = false;
      device.dialogs.expect(NoInternetDialog, () => DialogResult.Cancel);
    }
    if (typeof trouble === 'object') fail(trouble);
    expect(await canOpen()).toBe(permission);
  });

  function fail(failure: HttpErrorResponse): void {
    cloud.failure = failure;
    if (failure.status === 401) {
      device.dialogs.expect(UnauthenticatedDialogComponent, () => undefined);
    } else device.dialogs.expect(UnknownErrorRetryDialog, () => DialogResult.Cancel);
  }
});

describe('a project of the cloud list', () => {
  const crud = () => TestBed.inject(ProjectCrudService);
  const listed = () => TestBed.inject(CloudSavedProjectsListQuery).savedProjects$.value;
  const names = () => listed()?.map(({ name }) => name);

  beforeEach(async () => {
    cloud.projects.set('old', stored('text'));
    await TestBed.inject(CloudSavedProjectsListActions).loadProjectList();
  });

  it('is seen by its customer alone', async () => {
    const session = TestBed.inject(AuthenticationActions);
    session.clearSessionId();
    await TestBed.inject(CloudSavedProjectsListActions).onPostResourceDownload();
    await vi.waitFor(() => expect(names()).toEqual([]));
    session.setSessionId('known after the start');
    await vi.waitFor(() => expect(names()).toEqual(['old']));
    session.clearSessionId();
    await vi.waitFor(() => expect(names()).toEqual([]));
  });

  it('is listed before its picture, which may never come', async () => {
    const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="3" height="2" />';
    const previewUrl = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
    const projects = (await cloud.getCloudProjects()).map((it) => ({ ...it, previewUrl }));
    vi.spyOn(cloud, 'getCloudProjects').mockResolvedValue(projects);
    const load = () => TestBed.inject(CloudSavedProjectsListActions).loadProjectList();
    expect(await load()).toMatchObject([{ name: 'old', previewImage: undefined }]);
    await vi.waitFor(() =>
      expect(listed()).toMatchObject([{ previewImage: { exif: { width: 3 } } }]),
    );
    expect(await load()).toEqual(listed());
  });

  it('is opened, duplicated, renamed and deleted', async () => {
    const read = (await crud().readProject('old')).unwrap();
    expect(read.type === 'success' && read.projectModel.lastModifiedDate).toBeInstanceOf(Date);
    await crud().duplicateProject('old');
    await crud().renameProject('cloud-1', 'new');
    expect(names()?.toSorted()).toEqual(['new', 'old']);
    await crud().deleteProject('old');
    expect(names()).toEqual(['new']);
  });

  it('stays as it was changed while an older list was on its way', async () => {
    await crud().duplicateProject('old');
    const older = await cloud.getCloudProjects();
    const answer = Promise.withResolvers<typeof older>();
    vi.spyOn(cloud, 'getCloudProjects').mockReturnValueOnce(answer.promise);
    const loading = TestBed.inject(CloudSavedProjectsListActions).loadProjectList();
    await vi.waitFor(() => expect(cloud.getCloudProjects).toHaveBeenCalled());
    await crud().deleteProject('old');
    await crud().renameProject('cloud-1', 'renamed');
    answer.resolve(older);
    await loading;
    expect(names()).toEqual(['renamed']);
  });

  it('keeps its name without a message when its customer declines to connect', async () => {
    const declined = new InternetConnectionDeclineException();
    vi.spyOn(cloud, 'renameCloudProject').mockRejectedValue(declined);
    await crud().renameProject('old', 'new');
    expect(device.dialogs.shown).toEqual([]);
    expect(names()).toEqual(['old']);
  });

  it.each([
    ['read', true, () => crud().readProject('old')],
    ['renamed', true, () => crud().renameProject('old', 'new')],
    ['duplicated', true, () => crud().duplicateProject('old')],
    ['deleted', false, () => crud().deleteProject('old')],
  ])('disappears when another device was quicker and it is %s', async (_, isTold, act) => {
    cloud.projects.clear();
    if (isTold) device.dialogs.expect(CloudNotFoundDialog, () => undefined);
    await act();
    expect(listed()).toEqual([]);
  });
});
