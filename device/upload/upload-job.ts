import { base64ToBytes } from '@/core/util/blobs';
import { DeviceError, DeviceErrorCode, hasErrorCode } from '../errors';
import { forEachAtOnce, WorkerPool } from '../workers/worker-pool';
import type { PrepareTask } from './prepare.worker';
import { sendBytes } from './send-bytes';
import { SentPictures } from './sent-pictures';
import { ShopUploads } from './shop-uploads';
import {
  type UploadEntry,
  type UploadProgress,
  type UploadRequest,
  UploadState,
} from './upload-request';

/** Each holds a photo in all its pixels. */
const AT_ONCE = 3;

/** What has reached the shop, by the list it stood in: another try hands over the same list. */
const sentOf = new WeakMap<readonly UploadEntry[], SentPictures>();

/** One upload from its beginning to its end, failure or cancellation. */
export class UploadJob {
  private readonly stopping = new AbortController();
  private readonly sent: SentPictures;
  private readonly uploads: ShopUploads;
  private processedCount: number;
  private readonly preparers = new WorkerPool<PrepareTask, Blob>(
    () => new Worker(new URL('./prepare.worker', import.meta.url), { type: 'module' }),
    AT_ONCE,
  );

  constructor(
    private readonly request: UploadRequest,
    private readonly report: (progress: UploadProgress) => void,
    send = sendBytes,
  ) {
    this.sent = sentOf.get(request.imageData) ?? new SentPictures(request.imageData);
    sentOf.set(request.imageData, this.sent);
    this.processedCount = this.sent.count;
    this.uploads = new ShopUploads(request, this.stopping.signal, send);
  }

  /** Answers whether everything has gone up; it has not when the job was cancelled. */
  async run(): Promise<boolean> {
    const remaining = this.request.imageData.filter(({ id }) => !this.sent.has(id));
    const { signal } = this.stopping;
    try {
      await forEachAtOnce(remaining, AT_ONCE, signal, (entry) =>
        this.upload(entry).catch((error: unknown) => failWithPhoto(error, entry)),
      );
      return !signal.aborted;
    } catch (error) {
      if (signal.aborted) return false;
      throw error;
    } finally {
      this.stop();
    }
  }

  stop(): void {
    this.stopping.abort();
    this.preparers.close();
  }

  /** The shop takes exactly the bytes that were announced, so the picture has to be ready first. */
  private async upload(entry: UploadEntry): Promise<void> {
    const content = await this.prepare(entry);
    this.tell({ state: UploadState.Processing, count: ++this.processedCount });
    const { id, targetSize, jpgQuality: quality } = entry;
    await this.uploads.send({ id, content, quality, ...targetSize }, (part) => {
      this.sent.noteBytes(id, part);
      this.tellSent();
    });
    this.sent.add(id);
    this.tellSent();
  }

  private async prepare(entry: UploadEntry): Promise<Blob> {
    if ('imageContent' in entry) {
      return new Blob([base64ToBytes(entry.imageContent)], { type: entry.mimeType });
    }
    const { originalPath: path, originalSize, targetSize, jpgQuality, useOriginalImage } = entry;
    const task = { path, originalSize, targetSize, jpgQuality, useOriginalImage };
    try {
      return await this.preparers.run(task);
    } catch (error) {
      if (!hasErrorCode(error, DeviceErrorCode.FileMissing)) throw error;
      const message = `There is no photo ${path}`;
      throw new DeviceError(DeviceErrorCode.PhotoMissing, message, { originalPath: path });
    }
  }

  private tellSent(): void {
    const { count, fraction } = this.sent;
    this.tell({ state: UploadState.Uploading, count, fraction });
  }

  private tell(progress: Pick<UploadProgress, 'state' | 'count' | 'fraction'>): void {
    if (this.stopping.signal.aborted) return;
    const { totalNumberOfImages } = this.request;
    this.report({ ...progress, totalNumberOfImages, needsForeground: false });
  }
}

/** Among hundreds of photos the customer has to know which one is meant. */
function failWithPhoto(error: unknown, entry: UploadEntry): never {
  if (!(error instanceof DeviceError) || !('originalPath' in entry)) throw error;
  const { code, message, data } = error;
  throw new DeviceError(code, message, { ...data, originalPath: entry.originalPath });
}
