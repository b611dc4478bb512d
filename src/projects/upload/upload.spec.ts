import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, lastValueFrom } from 'rxjs';
import type { UploadSettings } from '@/backend/rest/models';
import { StoredSession } from '@/backend/session/stored-session';
import { UnauthenticatedDialogComponent } from '@/backend/session/unauthenticated-dialog';
import type { Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { isSimpleTextResource, ResourceType } from '@/core/resource-kinds';
import { UploadState } from '@/core/upload-state';
import type { SimpleTextResource } from '@/model/project/resources';
import { newPhotoResource } from '@/photos/testing/photo-fixture';
import { FILE_UPLOAD_PLUGIN, type FileUploadPlugin } from '@/platform/upload/file-upload-plugin';
import { ShownFonts } from '@/resources/fonts/shown-fonts';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { UnknownErrorRetryDialog } from '@/ui/dialogs/offline-dialogs';
import { ImageDownscalers } from '../contracts/image-downscaler';
import type { ResourceUploadMetadata } from '../contracts/resource-upload';
import { provideEntries } from '../entries/provide-entries';
import { ProjectDevice } from '../testing/project-device';
import { MobileUploadService } from './device/mobile-upload-service';
import { targetSizeOf } from './upload-metadata';

@Injectable({ providedIn: 'root' })
class TextPainter {
  getImageContent = async ({ id }: { readonly id: string }, dimensions: Size<PX>) => ({
    id,
    dimensions,
    data: new TextEncoder().encode('text'),
    conversionRetries: 0,
    mimeType: 'image/png',
    jpgQuality: 90,
  });
}

const settings: UploadSettings = { jpgQuality: 80 };

function missing(
  resource: ResourceUploadMetadata['resource'],
  width: number,
  height: number,
): ResourceUploadMetadata {
  const missingResourceDto = {
    resourceId: resource.id,
    originalResourceRequired: false,
    requiredHorizontalResolution: width,
    requiredVerticalResolution: height,
  };
  return { resource, settings, missingResourceDto };
}

const photo = missing(newPhotoResource('photo'), 2000, 1500);
const text = missing(
  { id: 'text', type: ResourceType.SIMPLE_TEXT_RESOURCE } as SimpleTextResource,
  800,
  200,
);

it.each([
  [2000, 1500, { width: 2000, height: 1500 }],
  [4000, 3000, { width: 4000, height: 3000 }],
  [4500, 1500, { width: 4000, height: 3000 }],
])('a photo of 4000 × 3000 that is wanted at %s × %s is not enlarged', (width, height, size) => {
  expect(targetSizeOf(missing(newPhotoResource('photo'), width, height))).toEqual(size);
});

describe('an upload', () => {
  const upload = vi.fn<FileUploadPlugin['upload']>();
  const cancel = vi.fn(async () => undefined);
  const cancel$ = new BehaviorSubject(false);
  const requireFonts = vi.fn<() => Promise<boolean>>();
  let device: ProjectDevice;

  beforeEach(async () => {
    upload.mockReset();
    cancel$.next(false);
    requireFonts.mockResolvedValue(true);
    device = new ProjectDevice();
    const wakelock = async () => undefined;
    await device.start(
      provideEntries(ImageDownscalers, {
        supports: (resource) => isSimpleTextResource(resource),
        load: async () => TextPainter,
      }),
      { provide: FILE_UPLOAD_PLUGIN, useValue: { upload, cancel } },
      { provide: ShownFonts, useValue: { require: requireFonts } },
      { provide: StoredSession, useValue: { read: async () => ({ name: '', id: 'session' }) } },
      {
        provide: PowerManagementApi,
        useValue: { acquireWakelock: wakelock, releaseWakelock: wakelock },
      },
    );
  });

  const finish: FileUploadPlugin['upload'] = async (_request, report) =>
    report({ state: UploadState.Finished, needsForeground: false });

  const run = (images = [photo, text]) =>
    lastValueFrom(
      TestBed.inject(MobileUploadService).uploadMissingResources$(
        'cloud',
        'local',
        images,
        cancel$,
        SavePurpose.CLOUD,
      ),
    );

  it('gives photos by their path and texts as pictures to the device', async () => {
    upload.mockImplementation(finish);
    expect(await run()).toMatchObject({ finished: 0, total: 2 });
    expect(upload.mock.lastCall?.[0]).toMatchObject({
      projectId: 'cloud',
      resumeToProjectId: 'local',
      sessionInfo: { id: 'session' },
      imageData: [
        { id: 'photo', type: 'PHOTO', originalPath: '/photos/photo.jpg', jpgQuality: 80 },
        { id: 'text', type: 'TEXT', imageContent: btoa('text'), originalSize: { width: 800 } },
      ],
    });
  });

  it.each([
    ['CONNECTION_ERROR', ErrorConfirmDialogComponent, DialogResult.Confirm],
    ['NO_DISK_SPACE', ErrorConfirmDialogComponent, DialogResult.Confirm],
    ['INTERNAL_ERROR', UnknownErrorRetryDialog, DialogResult.Confirm],
    ['AUTHENTICATION_ERROR', UnauthenticatedDialogComponent, { userId: 'mara' }],
  ])('goes on after %s with the same pictures if asked to', async (code, dialog, answer) => {
    upload.mockImplementationOnce(async (_request, report) => report(undefined, { code }));
    upload.mockImplementation(finish);
    device.dialogs.expect<unknown>(dialog, () => answer);
    await run();
    const [first, second] = upload.mock.calls.map(([{ imageData }]) => imageData);
    expect(second).toBe(first);
  });

  it('can begin anew where another customer has signed in, who lacks the project', async () => {
    upload.mockRejectedValue({ code: 'INTERNAL_ERROR', data: { refusal: 'project.notFound' } });
    await expect(run()).rejects.toMatchObject({ status: 404 });
    expect(upload).toHaveBeenCalledOnce();
  });

  it('ends when a photo is gone, and says so', async () => {
    upload.mockRejectedValue({ code: 'FILE_NOT_EXISTING', data: { originalPath: '/1.jpg' } });
    device.dialogs.expect(ErrorConfirmDialogComponent, () => DialogResult.Cancel);
    await expect(run()).rejects.toThrow('UploadCancelledException');
    expect(upload).toHaveBeenCalledOnce();
  });

  it('names a photo that only the cloud of another customer has', async () => {
    const parts = { originalPath: '', originalName: 'sea.jpg' };
    const lost = { ...photo, resource: { ...newPhotoResource('photo'), ...parts } };
    await expect(run([lost])).rejects.toMatchObject({ props: { fileName: 'sea.jpg' } });
    expect(upload).not.toHaveBeenCalled();
  });

  it('takes no text along that would be drawn in another font', async () => {
    upload.mockImplementation(finish);
    requireFonts.mockResolvedValue(false);
    await expect(run()).rejects.toThrow('UploadCancelledException');
    await run([photo]);
    expect(upload).toHaveBeenCalledOnce();
  });

  it('stops on the device when the customer cancels it', async () => {
    upload.mockImplementation(async () => cancel$.next(true));
    await expect(run()).rejects.toThrow('UploadCancelledException');
    expect(cancel).toHaveBeenCalled();
  });

  it('stops on the device also when it only begins after the customer has cancelled it', async () => {
    upload.mockImplementation(async (_request, report) => {
      cancel$.next(true);
      cancel.mockClear();
      report({ state: UploadState.Processing, needsForeground: false });
    });
    await expect(run()).rejects.toThrow('UploadCancelledException');
    expect(cancel).toHaveBeenCalledOnce();
  });
});
