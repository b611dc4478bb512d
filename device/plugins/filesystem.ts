import { base64ToBytes, bytesToBase64 } from '@/core/util/blobs';
import { fileAddress } from '../files-address';
import { registerDevicePlugin } from '../register';
import { whenDatabasesAreOpen } from '../storage/database';
import {
  createFolder,
  deleteFile,
  type FileStat,
  listFiles,
  moveFile,
  readFile,
  statFile,
  writeFile,
} from '../storage/files';

interface FileRequest {
  readonly path: string;
  /** Text when given, else bytes as base64. */
  readonly encoding?: string;
}

/**
 * The application's files, all in its library directory. Changes wait until this window is surely the
 * device: after a sleep they could replace what another one has written since.
 */
export const filesystemPlugin = {
  async readFile({ path, encoding }: FileRequest): Promise<{ data: string }> {
    const file = await readFile(path);
    if (encoding) return { data: await file.text() };
    return { data: bytesToBase64(new Uint8Array(await file.arrayBuffer())) };
  },

  async writeFile({
    path,
    data,
    encoding,
  }: FileRequest & { data: string }): Promise<{ uri: string }> {
    await whenDatabasesAreOpen();
    await writeFile(path, encoding ? data : base64ToBytes(data));
    return filesystemPlugin.getUri({ path });
  },

  async deleteFile({ path }: FileRequest): Promise<void> {
    await whenDatabasesAreOpen();
    await deleteFile(path);
  },

  async rename({ from, to }: { from: string; to: string }): Promise<void> {
    await whenDatabasesAreOpen();
    await moveFile(from, to);
  },

  stat: ({ path }: FileRequest): Promise<FileStat> => statFile(path),

  async readdir({ path }: FileRequest): Promise<{ files: { name: string; size: number }[] }> {
    const files = await Promise.all((await listFiles(path)).map(readFile));
    return { files: files.map(({ name, size }) => ({ name, size })) };
  },

  async mkdir({ path }: FileRequest): Promise<void> {
    await createFolder(path);
  },

  /** A file that was replaced has another address, so that no old picture is shown for it. */
  async getUri({ path }: FileRequest): Promise<{ uri: string }> {
    const version = await readFile(path).then(
      ({ lastModified }) => lastModified,
      () => undefined,
    );
    return { uri: fileAddress(path, version) };
  },
};

registerDevicePlugin('Filesystem', filesystemPlugin);
