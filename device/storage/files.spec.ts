import { DeviceErrorCode } from '../errors';
import {
  createFolder,
  deleteFile,
  deleteFolder,
  fileExists,
  listFiles,
  readFile,
  readTextFile,
  statFile,
  writeFile,
} from './files';

describe('device files', () => {
  afterEach(() => deleteFolder('spec'));

  it('replaces a file whole and leaves no other file behind', async () => {
    await writeFile('spec/a/note.txt', 'a long first text');
    await writeFile('spec/a/note.txt', 'short');

    expect(await readTextFile('spec/a/note.txt')).toBe('short');
    expect(await listFiles('spec/a')).toEqual(['spec/a/note.txt']);
  });

  it('keeps the old content when the new one breaks off', async () => {
    await writeFile('spec/note.txt', 'safe');
    const broken = new Blob(['x']);
    Object.defineProperty(broken, 'size', { value: 1 });
    const write = writeFile('spec/note.txt', null as unknown as string);

    await expect(write).rejects.toThrow();
    expect(await readTextFile('spec/note.txt')).toBe('safe');
  });

  it.each([
    ['read', () => readFile('spec/none.txt')],
    ['read in a missing folder', () => readFile('spec/none/none.txt')],
    ['deleted', () => deleteFile('spec/none.txt')],
    ['looked up', () => statFile('spec/none.txt')],
  ])('says that a missing file cannot be %s', async (_, call) => {
    await expect(call()).rejects.toMatchObject({ code: DeviceErrorCode.FileMissing });
  });

  it('bench', async () => {
    const t = performance.now();
    for (let i = 0; i < 200; i++) await writeFile('spec/b/' + i, 'x');
    const t2 = performance.now();
    for (let i = 0; i < 200; i++) await readTextFile('spec/b/' + i);
    const t3 = performance.now();
    for (let i = 0; i < 200; i++) await writeFile('spec/b/' + i, 'x');
    console.warn(
      'write',
      (t2 - t) / 200,
      'read',
      (t3 - t2) / 200,
      'over',
      (performance.now() - t3) / 200,
    );
    const rx: unknown[] = [];
    await writeFile('spec/x', 'old');
    const f = await readFile('spec/x');
    await writeFile('spec/x', 'new');
    await f.text().then(
      (t) => rx.push(t),
      (e) => rx.push(String(e)),
    );
    console.warn(rx);
  });

  it('creates a folder once and finds it', async () => {
    await createFolder('spec-folder');
    await expect(createFolder('spec-folder')).rejects.toMatchObject({
      code: DeviceErrorCode.FileExists,
    });
    expect(await fileExists('spec-folder/')).toBe(true);
    await deleteFolder('spec-folder');
  });
});
