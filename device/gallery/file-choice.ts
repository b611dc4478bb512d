import { createElement } from '../sheet/element';

const PHOTO_TYPES = 'image/jpeg,image/png,image/webp,image/avif,image/heic,.heic,.heif,.hif';

/** Lets the customer choose photos or a whole folder; without a choice the list is empty. */
export const chooseFiles = (kind: 'photos' | 'folder'): Promise<File[]> =>
  askForFiles({
    multiple: true,
    ...(kind === 'folder' ? { webkitdirectory: true } : { accept: PHOTO_TYPES }),
  });

export function askForFiles(wanted: Partial<HTMLInputElement>): Promise<File[]> {
  // A phone may throw away what is in no document while the customer still chooses.
  const input = createElement('input', { ...wanted, type: 'file', hidden: true });
  document.body.append(input);
  return new Promise((resolve) => {
    const answer = (): void => {
      resolve([...(input.files ?? [])]);
      input.remove();
    };
    input.addEventListener('change', answer);
    input.addEventListener('cancel', answer);
    input.click();
  });
}

/** All files of a drop or a clipboard, those of dropped folders included. */
export async function droppedFiles({ items }: DataTransfer): Promise<File[]> {
  const dropped = [...items].map((item) => item.webkitGetAsEntry() ?? item.getAsFile());
  const files = await Promise.all(
    // Browsers know entries only by their form, not by a class.
    dropped.map((item) => (item && !(item instanceof File) ? filesOfEntry(item) : (item ?? []))),
  );
  return files.flat();
}

async function filesOfEntry(entry: FileSystemEntry): Promise<File[]> {
  if (isFileEntry(entry)) return [await fileOfEntry(entry)];
  const below = await Promise.all((await entriesOfFolder(entry)).map(filesOfEntry));
  return below.flat();
}

const isFileEntry = (entry: FileSystemEntry): entry is FileSystemFileEntry => entry.isFile;

/** A dropped file does not know its folder; the album's name needs it. */
async function fileOfEntry(entry: FileSystemFileEntry): Promise<File> {
  const file = await new Promise<File>((resolve, reject) => entry.file(resolve, reject));
  const path = entry.fullPath.slice(1);
  if (path.includes('/')) Object.defineProperty(file, 'webkitRelativePath', { value: path });
  return file;
}

/** A folder hands out its entries in parts, and an empty part at the end. */
async function entriesOfFolder(folder: FileSystemEntry): Promise<FileSystemEntry[]> {
  const reader = (folder as FileSystemDirectoryEntry).createReader();
  const entries: FileSystemEntry[] = [];
  for (;;) {
    const part = await new Promise<FileSystemEntry[]>((resolve, reject) =>
      reader.readEntries(resolve, reject),
    );
    if (part.length === 0) return entries;
    entries.push(...part);
  }
}
