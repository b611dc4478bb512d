import { sumBy } from 'es-toolkit';
import { clamp } from '@/core/geometry/geometry';
import { type Progress, progressOf, toPercent } from '@/core/progress';
import { type ResourceChange, type ResourceUpsert, totalDownloadSize } from './resource-change';

/** On a slow line files are received for a long time, on a fast one they are stored for longer. */
const SHARE_OF_RECEIVING = 0.75;

/** Counts the files of an update; its percentage also moves with the bytes under way. */
export class UpdateProgress {
  private readonly totalFiles: number;
  private readonly totalBytes: number;
  private finishedFiles = 0;
  private readonly receivedBytes = new Map<ResourceUpsert, number>();

  constructor(
    changes: readonly ResourceChange[],
    private readonly publish: (progress: Progress) => void,
  ) {
    this.totalFiles = sumBy(changes, fileCountOf);
    this.totalBytes = totalDownloadSize(changes);
    publish(this.current());
  }

  countFile(): void {
    this.finishedFiles += 1;
    this.publish(this.current());
  }

  /** A repeated download begins anew, and unpacked answers are larger than announced. */
  countBytes(change: ResourceUpsert, bytes: number): void {
    const before = this.receivedBytes.get(change) ?? 0;
    this.receivedBytes.set(change, clamp(bytes, before, change.downloadSize));
    this.publish(this.current());
  }

  private current(): Progress {
    const progress = progressOf(this.finishedFiles, this.totalFiles);
    if (this.totalBytes === 0) return progress;
    const received = sumBy([...this.receivedBytes.values()], (bytes) => bytes) / this.totalBytes;
    const percent =
      100 * received * SHARE_OF_RECEIVING + progress.percent * (1 - SHARE_OF_RECEIVING);
    return { ...progress, percent: toPercent(percent) };
  }
}

function fileCountOf(change: ResourceChange): number {
  if (change.type === 'metadata-update') return 0;
  return change.files.filter(({ downloadUrl }) => downloadUrl !== undefined).length;
}
