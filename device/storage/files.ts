import {
  DeviceError,
  DeviceErrorCode,
  fileMissing,
  isQuotaError,
  noDiskSpace,
  toDeviceError,
} from '../errors';
import { type FileContent, fillFile } from './fill-file';
import { requireOwnStorage } from './storage-owner';

/**
 * Files of the device, on the origin-private file system. Paths are relative, with "/" between
 * the names. Everything here works on the page and in workers.
 */
export interface FileStat {
  readonly path: string;
  readonly size: number;
  /** Milliseconds since 1970. */
  readonly modified: number;
}

/** The types of the platform do not know yet that a file can be moved over another one. */
interface MovableFile extends FileSystemFileHandle {
  move(folder: FileSystemDirectoryHandle, name: string): Promise<void>;
}

const ROOT_FOLDER = 'files';
export const UNFINISHED_FOLDER = 'unfinished';

const writes = new Set<Promise<void>>();

/** Every step into a folder is a question to the browser, and each file would ask them all. */
const openFolders = new Map<string, FileSystemDirectoryHandle>();

/** Answers the file itself; its bytes are only read when asked for. */
export const readFile = inOpenFolders(async (path: string): Promise<File> => {
  const { folder, name } = await findFolder(path);
  const handle = await folder.getFileHandle(name).catch((error: unknown) => failRead(error, path));
  return handle.getFile().catch((error: unknown) => failRead(error, path));
});

export const readTextFile = async (path: string): Promise<string> => (await readFile(path)).text();

/**
 * Writes a file whole or not at all, and creates the folders above it. The content first becomes
 * a file of its own, which then takes the place of the old one in a single step.
 */
export async function writeFile(path: string, content: FileContent): Promise<void> {
  const write = replaceFile(path, content);
  writes.add(write);
  await write.finally(() => writes.delete(write));
}

export const areFilesWritten = (): boolean => writes.size === 0;

/** Answers when no write that has begun here is still under way. */
export async function settleFileWrites(): Promise<void> {
  await Promise.allSettled(writes);
}

const replaceFile = inOpenFolders(async (path: string, content: FileContent): Promise<void> => {
  const { folder, name } = await findFolder(path, true);
  const unfinished = await openFolder([UNFINISHED_FOLDER], true);
  const handle = await unfinished.getFileHandle(crypto.randomUUID(), { create: true });
  try {
    await fillFile(handle, content);
    await (handle as MovableFile).move(folder, name);
  } catch (error) {
    await unfinished.removeEntry(handle.name).catch(() => undefined);
    throw isDiskFull(error) ? noDiskSpace(contentSize(content), String(error)) : error;
  }
});

/** Takes the place of a file that is there. Needs no room, since nothing is copied. */
export const moveFile = inOpenFolders(async (from: string, to: string): Promise<void> => {
  const source = await findFolder(from);
  const target = await findFolder(to, true);
  try {
    const file = await source.folder.getFileHandle(source.name);
    await (file as MovableFile).move(target.folder, target.name);
  } catch (error) {
    failRead(error, from);
  }
});

export const deleteFile = inOpenFolders(async (path: string): Promise<void> => {
  const { folder, name } = await findFolder(path);
  await folder.removeEntry(name).catch((error: unknown) => failRead(error, path));
});

/** A folder has a status too, of size 0. */
export async function statFile(path: string): Promise<FileStat> {
  try {
    const file = await readFile(path);
    return { path, size: file.size, modified: file.lastModified };
  } catch (error) {
    const { folder, name } = await findFolder(path);
    if (await hasFolder(folder, name)) return { path, size: 0, modified: 0 };
    throw error;
  }
}

export const fileExists = (path: string): Promise<boolean> =>
  statFile(path).then(
    () => true,
    () => false,
  );

/** The paths of the files in a folder, without those in folders below; none for a missing one. */
export const listFiles = (folderPath: string): Promise<string[]> => listEntries(folderPath, 'file');

export const listFolders = (folderPath: string): Promise<string[]> =>
  listEntries(folderPath, 'directory');

const listEntries = inOpenFolders(async (folderPath: string, wanted: FileSystemHandleKind) => {
  const names = pathNames(folderPath);
  const paths: string[] = [];
  try {
    const folder = await openFolder([ROOT_FOLDER, ...names]);
    for await (const [name, { kind }] of folder.entries()) {
      if (kind === wanted) paths.push([...names, name].join('/'));
    }
  } catch (error) {
    if (!isNotFound(error)) failRead(error, folderPath);
  }
  return paths;
});

/** Creates one folder; the folder above must exist, the folder itself must not. */
export const createFolder = inOpenFolders(async (path: string): Promise<void> => {
  const { folder, name } = await findFolder(path);
  if (await hasFolder(folder, name)) {
    throw new DeviceError(DeviceErrorCode.FileExists, `There is already a folder ${path}`, {
      path,
    });
  }
  await folder.getDirectoryHandle(name, { create: true });
});

/** Clears what a killed tab left half written. Only for the start, before anything writes. */
export async function clearUnfinishedFiles(): Promise<void> {
  const root = await navigator.storage.getDirectory();
  await root.removeEntry(UNFINISHED_FOLDER, { recursive: true }).catch(() => undefined);
  openFolders.clear();
}

/** Safari ends its storage while a page is in the background, and the next one knows no open folder. */
function inOpenFolders<Input extends unknown[], Output>(
  work: (...input: Input) => Promise<Output>,
): (...input: Input) => Promise<Output> {
  return async (...input) => {
    try {
      return await work(...input);
    } catch (error) {
      if (!isFolderLost(error)) throw error;
      await requireOwnStorage();
      openFolders.clear();
      return work(...input);
    }
  };
}

async function findFolder(path: string, create = false) {
  const names = pathNames(path);
  const name = names.pop();
  if (name === undefined) {
    throw new DeviceError(DeviceErrorCode.InvalidInput, 'A file needs a name', { path });
  }
  const folder = await openFolder([ROOT_FOLDER, ...names], create).catch((error: unknown) =>
    failRead(error, path),
  );
  return { folder, name };
}

async function openFolder(
  names: readonly string[],
  create = false,
): Promise<FileSystemDirectoryHandle> {
  const path = names.join('/');
  const known = openFolders.get(path);
  if (known) return known;
  let folder = await navigator.storage.getDirectory();
  for (const name of names) {
    folder = await folder.getDirectoryHandle(name, { create: create || name === ROOT_FOLDER });
  }
  openFolders.set(path, folder);
  return folder;
}

const hasFolder = (folder: FileSystemDirectoryHandle, name: string): Promise<boolean> =>
  folder.getDirectoryHandle(name).then(
    () => true,
    () => false,
  );

function pathNames(path: string): string[] {
  const names = path.split('/').filter((name) => name !== '' && name !== '.');
  if (names.includes('..')) {
    throw new DeviceError(DeviceErrorCode.InvalidInput, `The path ${path} leaves the device`, {
      path,
    });
  }
  return names;
}

const isNotFound = (error: unknown): boolean =>
  error instanceof Error && (error.name === 'NotFoundError' || error.name === 'TypeMismatchError');

/** Who writes makes every folder, and misses one only if the browser's data were deleted. */
const isFolderLost = (error: unknown): boolean =>
  error instanceof DOMException && ['UnknownError', 'NotFoundError'].includes(error.name);

function failRead(error: unknown, path: string): never {
  if (isNotFound(error)) throw fileMissing(path);
  throw isFolderLost(error) ? error : toDeviceError(error);
}

/** A write that runs into the limit half-way sometimes only says that it was broken off. */
const isDiskFull = (error: unknown): boolean =>
  isQuotaError(error) || (error instanceof DOMException && error.name === 'AbortError');

function contentSize(content: FileContent): number {
  if (content instanceof Blob) return content.size;
  return typeof content === 'string' ? new Blob([content]).size : content.byteLength;
}
