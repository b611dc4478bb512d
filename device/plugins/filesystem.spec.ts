import { deleteFolder } from '../storage/files';
import { filesystemPlugin } from './filesystem';

describe('file system of the application', () => {
  afterEach(() => deleteFolder('spec'));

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
});
