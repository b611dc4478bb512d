import { WorkerLine } from '../workers/worker-line';
import { type FileContent, writeFilesBy } from './files';

export interface FileTask {
  readonly path: string;
  readonly content: FileContent;
}

/** Safari's pages cannot write files before version 26, its workers can. */
export function letPageWriteFiles(): void {
  if ('createWritable' in FileSystemFileHandle.prototype) return;
  const worker = new Worker(new URL('./file-writer.worker', import.meta.url), { type: 'module' });
  const line = new WorkerLine<FileTask, void>(worker);
  writeFilesBy((path, content) => line.run({ path, content }));
}
