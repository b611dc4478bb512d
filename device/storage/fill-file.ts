import { WorkerLine } from '../workers/worker-line';

export type FileContent = Blob | BufferSource | string;

type FillFile = (file: FileSystemFileHandle, content: FileContent) => Promise<void>;

export interface FillTask {
  /** A file in the folder of unfinished ones. */
  readonly name: string;
  readonly content: FileContent;
}

/** What only workers have. */
interface WorkerFile {
  createSyncAccessHandle(): Promise<{ write(bytes: BufferSource): number; close(): void }>;
}

const isWorker = !('document' in globalThis);
let writer: WorkerLine<FillTask, void> | undefined;

/** Puts content into a new file. Safari cannot write streams before version 26, and no page then. */
export const fillFile: FillFile = (file, content) => {
  if ('createWritable' in FileSystemFileHandle.prototype) return writeStream(file, content);
  if (isWorker) return writeAtOnce(file, content);
  writer ??= new WorkerLine(
    new Worker(new URL('./fill-file.worker', import.meta.url), { type: 'module' }),
  );
  return writer.run({ name: file.name, content });
};

const writeStream: FillFile = async (file, content) => {
  const stream = await file.createWritable();
  await stream.write(content);
  await stream.close();
};

export const writeAtOnce: FillFile = async (file: object, content) => {
  const bytes = await bytesOf(content);
  const access = await (file as WorkerFile).createSyncAccessHandle();
  try {
    if (access.write(bytes) === bytes.byteLength) return;
    throw new DOMException('Not all bytes found room', 'QuotaExceededError');
  } finally {
    access.close();
  }
};

async function bytesOf(content: FileContent): Promise<BufferSource> {
  if (content instanceof Blob) return content.arrayBuffer();
  return typeof content === 'string' ? new TextEncoder().encode(content) : content;
}
