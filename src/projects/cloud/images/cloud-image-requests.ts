import { inject, Injectable } from '@angular/core';
import { hasStatus, isConnectionIssue } from '@/backend/http/backend-failure';
import { ProjectService } from '@/backend/rest/project-service';
import { type BatchCall, batchCalls } from '@/core/async/batched-calls';
import { shareSuccess } from '@/core/async/share-success';
import { sleep } from '@/core/async/timing';
import { PX } from '@/core/geometry/units';
import { getOrSet } from '@/core/util/collections';
import { ToastService } from '@/ui/toast/toast-service';
import type { StoredResolution } from './stored-resolution';

type Resolutions = readonly StoredResolution[];
type Call = BatchCall<[resourceId: string]>;

const BUFFER_TIME = 100;

/** Where the shop keeps the photos of cloud projects. */
@Injectable({ providedIn: 'root' })
export class CloudImageRequests {
  private readonly projectService = inject(ProjectService);
  private readonly toastService = inject(ToastService);
  private hasExplained = false;
  private readonly images = new Map<string, Promise<Resolutions>>();
  private readonly batches = new Map<string, (resourceId: string) => Promise<Resolutions>>();

  private readonly getTimeToLive = shareSuccess(async () => {
    const { maxImageCacheAge, maxUrlAge } = await this.projectService.getDownloadSettings();
    return Math.min(maxImageCacheAge, maxUrlAge) * 1000;
  });

  /** Empty when the shop does not have the photo. */
  getResolutions(projectId: string, resourceId: string): Promise<Resolutions> {
    const key = `${projectId} ${resourceId}`;
    const known = this.images.get(key);
    if (known) return known;
    const requested = this.batchOf(projectId)(resourceId);
    this.images.set(key, requested);
    void this.forgetInTime(key, requested);
    return requested;
  }

  /** The addresses are valid for a while only; a failure is not remembered at all. */
  private async forgetInTime(key: string, requested: Promise<Resolutions>): Promise<void> {
    const isFound = await requested.then(
      ({ length }) => length > 0,
      () => false,
    );
    if (isFound) await sleep(await this.getTimeToLive().catch(() => 0));
    this.images.delete(key);
  }

  /** Many photos come into view at once; one call asks for all those of a project. */
  private batchOf(projectId: string): (resourceId: string) => Promise<Resolutions> {
    const askTogether = (calls: readonly Call[]) => this.askForAll(projectId, calls);
    return getOrSet(this.batches, projectId, batchCalls(askTogether, BUFFER_TIME));
  }

  /** Pictures ask nobody, but whoever misses them learns once how to see them. */
  private explain(error: unknown): never {
    const isSignedOut = hasStatus(error, 401);
    if (!this.hasExplained && (isSignedOut || isConnectionIssue(error))) {
      this.hasExplained = true;
      this.toastService.translateAndDisplayMessage(
        isSignedOut ? 'CLOUD.PHOTOS.SIGNED_OUT' : 'CLOUD.PHOTOS.NO_INTERNET',
      );
    }
    throw error;
  }

  private async askForAll(projectId: string, calls: readonly Call[]) {
    const rows = await this.projectService
      .getScaledProjectResourceDownloadUrlsAllRes(
        calls.map(({ args: [resourceId] }) => resourceId),
        projectId,
      )
      .catch((error: unknown) => this.explain(error));
    this.hasExplained = false;
    const rowsOf = Map.groupBy(rows, ({ resourceId }) => resourceId);
    return calls.map(({ callId, args: [resourceId] }) => ({
      callId,
      result: (rowsOf.get(resourceId) ?? []).map(({ url, imageWidth, imageHeight }) => ({
        url,
        width: PX(imageWidth),
        height: PX(imageHeight),
      })),
    }));
  }
}
