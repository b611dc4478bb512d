import { DeviceErrorCode } from '../errors';
import { emptyFolder } from '../testing/empty-folder';
import {
  clearUnfinishedFiles,
  createFolder,
  deleteFile,
  listFiles,
  readFile,
  readTextFile,
  statFile,
  writeFile,
} from './files';

describe('device files', () => {
  afterEach(async () => {
    vi.restoreAllMocks();
    await emptyFolder('spec');
  });

  it('replaces a file whole', async () => {
    await writeFile('spec/deep/note.txt', 'a long first text');
    await writeFile('spec/deep/note.txt', 'short');

    expect(await readTextFile('spec/deep/note.txt')).toBe('short');
    expect(await listFiles('spec/deep')).toEqual(['spec/deep/note.txt']);
  });

  it.each(['text', new Blob(['text']), new TextEncoder().encode('text')])(
    'writes %s where only workers can write',
    async (content) => {
      const { createWritable } = FileSystemFileHandle.prototype;
      Reflect.deleteProperty(FileSystemFileHandle.prototype, 'createWritable');
      await writeFile('spec/note.txt', 'a long first text');
      await writeFile('spec/note.txt', content);
      Object.assign(FileSystemFileHandle.prototype, { createWritable });

      expect(await readTextFile('spec/note.txt')).toBe('text');
    },
  );

  it('keeps what was there when the disk is full, and says how much it needed', async () => {
    await writeFile('spec/note.txt', 'safe');
    vi.spyOn(FileSystemWritableFileStream.prototype, 'write').mockRejectedValue(
      new DOMException('No space', 'QuotaExceededError'),
    );

    await expect(writeFile('spec/note.txt', 'größer')).rejects.toMatchObject({
      code: DeviceErrorCode.NoDiskSpace,
      data: { requiredBytes: 8 },
    });
    await expect(writeFile('spec/new.txt', 'new')).rejects.toThrow();
    expect(await readTextFile('spec/note.txt')).toBe('safe');
    expect(await listFiles('spec')).toEqual(['spec/note.txt']);
  });

  it('opens its folders again when the browser has dropped them', async () => {
    await writeFile('spec/note.txt', 'before');
    let isLost = true;
    const { getDirectory } = navigator.storage;
    vi.spyOn(navigator.storage, 'getDirectory').mockImplementation(function () {
      isLost = false;
      return getDirectory.call(navigator.storage);
    });
    const { getFileHandle } = FileSystemDirectoryHandle.prototype;
    vi.spyOn(FileSystemDirectoryHandle.prototype, 'getFileHandle').mockImplementation(
      async function (this: FileSystemDirectoryHandle, ...file) {
        if (isLost) throw new DOMException('Connection is lost', 'UnknownError');
        return getFileHandle.apply(this, file);
      },
    );
    await writeFile('spec/note.txt', 'after');
    expect(await readTextFile('spec/note.txt')).toBe('after');
  });

  it('leaves nothing of a write that a killed tab did not finish', async () => {
    const closing = Promise.withResolvers<undefined>();
    vi.spyOn(FileSystemWritableFileStream.prototype, 'close').mockReturnValue(closing.promise);
    const write = writeFile('spec/note.txt', 'half');
    await vi.waitFor(() => expect(FileSystemWritableFileStream.prototype.close).toHaveBeenCalled());

    await clearUnfinishedFiles();

    await expect(readFile('spec/note.txt')).rejects.toMatchObject({
      code: DeviceErrorCode.FileMissing,
    });
    // Whoever waits for all writes of this page would wait for this one too.
    closing.reject(new Error('killed'));
    await expect(write).rejects.toThrow('killed');
  });

  it.each([
    ['reading', () => readFile('spec/none.txt')],
    ['reading from a missing folder', () => readFile('spec/none/none.txt')],
    ['deleting', () => deleteFile('spec/none.txt')],
    ['looking up', () => statFile('spec/none.txt')],
  ])('says that a file is missing when %s it', async (_, call) => {
    await expect(call()).rejects.toMatchObject({ code: DeviceErrorCode.FileMissing });
  });

  it('creates a folder only once and only below an existing one', async () => {
    const path = `spec-${crypto.randomUUID()}`;
    await createFolder(path);
    await expect(createFolder(path)).rejects.toMatchObject({ code: DeviceErrorCode.FileExists });
    await expect(createFolder(`${path}/none/deep`)).rejects.toMatchObject({
      code: DeviceErrorCode.FileMissing,
    });
    expect((await statFile(`${path}/`)).size).toBe(0);
  });

  it('refuses a path that leaves the device', async () => {
    await expect(writeFile('spec/../../database/x', '')).rejects.toMatchObject({
      code: DeviceErrorCode.InvalidInput,
    });
  });
});
