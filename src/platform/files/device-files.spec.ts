import { TestBed } from '@angular/core/testing';
import { isFileNotFoundException, isNoDiskSpaceException } from '@/core/errors';
import { SHELL_PLATFORM } from '../native/native-plugin';
import { DeviceFiles, FileSyncMode, stripFileScheme } from './device-files';
import { FILESYSTEM_PLUGIN, type FilesystemPlugin } from './filesystem-plugin';

function createDeviceFiles(platform: string, filesystem: Partial<FilesystemPlugin>): DeviceFiles {
  TestBed.configureTestingModule({
    providers: [
      { provide: SHELL_PLATFORM, useValue: platform },
      { provide: FILESYSTEM_PLUGIN, useValue: filesystem },
    ],
  });
  return TestBed.inject(DeviceFiles);
}

describe('DeviceFiles', () => {
  it.each([
    ['android', FileSyncMode.CLOUD_SYNC, 'preferences.json'],
    ['ios', FileSyncMode.CLOUD_SYNC, 'Cloud/preferences.json'],
    ['ios', FileSyncMode.NO_CLOUD_SYNC, 'NoCloud/preferences.json'],
  ])('keeps apart on %s what the cloud may have (%i)', async (platform, mode, path) => {
    const writeFile = vi.fn(async () => ({ uri: '' }));
    const deviceFiles = createDeviceFiles(platform, { writeFile });

    await deviceFiles.writeDeviceFile('preferences.json', '{}', mode, true);

    expect(writeFile).toHaveBeenCalledWith(expect.objectContaining({ path, encoding: 'utf8' }));
  });

  it('tells of a missing file and of a full disk in the way callers wait for', async () => {
    const deviceFiles = createDeviceFiles('android', {
      readFile: () => Promise.reject({ code: 'OS-PLUG-FILE-0008' }),
      writeFile: () => Promise.reject({ code: 'NO_DISK_SPACE', data: { requiredBytes: 7 } }),
      deleteFile: () => Promise.reject(new Error('locked')),
    });
    const mode = FileSyncMode.CLOUD_SYNC;

    await expect(deviceFiles.readDeviceFile('a', mode, true)).rejects.toSatisfy(
      isFileNotFoundException,
    );
    const write = deviceFiles.writeDeviceFile('a', '', mode, true);
    await expect(write).rejects.toSatisfy(isNoDiskSpaceException);
    await expect(write).rejects.toMatchObject({ requiredBytes: 7 });
    await expect(deviceFiles.deleteDeviceFile('a', mode)).rejects.toThrow('locked');
  });
});

it.each([
  ['file:///library/a.jpg', '/library/a.jpg'],
  ['file:/library/a.jpg', '/library/a.jpg'],
  ['/library/a.jpg', '/library/a.jpg'],
])('the path in %s is %s', (uri, path) => {
  expect(stripFileScheme(uri)).toBe(path);
});
