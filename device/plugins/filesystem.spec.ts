import { openDatabases, restDatabases, wakeDatabases } from '../storage/database';
import { readTextFile, writeFile } from '../storage/files';
import { emptyFolder } from '../testing/empty-folder';
import { filesystemPlugin } from './filesystem';

describe('file system of the application', () => {
  beforeAll(openDatabases);
  afterEach(() => emptyFolder('spec'));

  it('keeps bytes as they are', async () => {
    await filesystemPlugin.writeFile({ path: 'spec/photo.jpg', data: '/9j/AP8=' });

    expect(await filesystemPlugin.readFile({ path: 'spec/photo.jpg' })).toEqual({
      data: '/9j/AP8=',
    });
    expect(await filesystemPlugin.readdir({ path: 'spec' })).toEqual({
      files: [{ name: 'photo.jpg', size: 5 }],
    });
  });

  it('gives a replaced file another address', async () => {
    const write = (data: string) =>
      filesystemPlugin.writeFile({ path: 'spec/a b.svg', data, encoding: 'utf8' });
    const first = await write('<svg/>');
    await new Promise((resolve) => setTimeout(resolve, 5));
    const second = await write('<svg></svg>');

    expect(first.uri).toMatch(/^\/_device\/files\/spec\/a%20b\.svg\?v=\d+$/);
    expect(second.uri).not.toBe(first.uri);
  });

  it('leaves alone what another window may write while this one sleeps', async () => {
    const path = 'spec/autosave.lvproject';
    await writeFile(path, 'newer');
    restDatabases();
    const written = filesystemPlugin.writeFile({ path, data: 'older', encoding: 'utf8' });
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(await readTextFile(path)).toBe('newer');

    await wakeDatabases();
    await written;
    expect(await readTextFile(path)).toBe('older');
  });
});
