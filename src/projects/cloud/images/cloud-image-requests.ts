import { inject, Injectable } from '@angular/core';
import { hasStatus, isConnectionIssue } from '@/backend/http/backend-failure';
import { ProjectService } from '@/backend/rest/project-service';
import { UserQuery } from '@/backend/session/user-store';
import { type BatchCall, batchCalls } from '@/core/async/batched-calls';
import { shareSuccess } from '@/core/async/share-success';
import { PX } from '@/core/geometry/units';
import { getOrSet } from '@/core/util/collections';
import { ToastService } from '@/ui/toast/toast-service';
import { OpenProjectHolder } from '../../current-project/open-project-holder';
import type { StoredResolution } from './stored-resolution';

type Resolutions = readonly StoredResolution[];
type Call = BatchCall<[resourceId: string]>;

/** Timers stand still while a computer sleeps, so the clock says whether addresses are valid. */
interface KnownImage {
  readonly resolutions: Promise<Resolutions>;
  validUntil: number;
}

const BUFFER_TIME = 100;

/** Where the shop keeps the photos of cloud projects. */
@Injectable({ providedIn: 'root' })
export class CloudImageRequests {
  private readonly projectService = inject(ProjectService);
  private readonly userQuery = inject(UserQuery);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly toastService = inject(ToastService);
  private customerId: string | undefined;
  /** The open projects, and nothing for the list of them, where customers were told what they miss. */
  private readonly explained = new Set<string | undefined>();
  private readonly images = new Map<string, KnownImage>();
  private readonly batches = new Map<string, (resourceId: string) => Promise<Resolutions>>();

  private readonly getTimeToLive = shareSuccess(async () => {
    const { maxImageCacheAge, maxUrlAge } = await this.projectService.getDownloadSettings();
    return Math.min(maxImageCacheAge, maxUrlAge) * 1000;
  });

  /** Empty when the shop does not have the photo. */
  getResolutions(projectId: string, resourceId: string): Promise<Resolutions> {
    this.forgetOtherCustomer();
    const key = keyOf(projectId, resourceId);
    const known = this.images.get(key);
    if (known && Date.now() < known.validUntil) return known.resolutions;
    const resolutions = this.batchOf(projectId)(resourceId);
    const image = { resolutions, validUntil: Infinity };
    this.images.set(key, image);
    void this.limitValidity(image, Date.now());
    return resolutions;
  }

  /** For addresses that have ended sooner than the shop has said. */
  forget(projectId: string, resourceId: string): void {
    this.images.delete(keyOf(projectId, resourceId));
  }

  /** The shop may lack for one customer what it has for another. */
  private forgetOtherCustomer(): void {
    const customerId = this.userQuery.getValue().user?.userId ?? this.customerId;
    if (customerId !== this.customerId) this.images.clear();
    this.customerId = customerId;
  }

  /** A failure is not remembered at all. */
  private async limitValidity(image: KnownImage, askedAt: number): Promise<void> {
    const isFound = await image.resolutions.then(
      ({ length }) => length > 0,
      () => false,
    );
    image.validUntil = isFound ? askedAt + (await this.getTimeToLive().catch(() => 0)) : 0;
  }

  /** Many photos come into view at once; one call asks for all those of a project. */
  private batchOf(projectId: string): (resourceId: string) => Promise<Resolutions> {
    const askTogether = (calls: readonly Call[]) => this.askForAll(projectId, calls);
    return getOrSet(this.batches, projectId, batchCalls(askTogether, BUFFER_TIME));
  }

  /** Pictures ask nobody, but whoever misses them learns once how to see them. */
  private explain(error: unknown): never {
    const isSignedOut = hasStatus(error, 401);
    const place = this.openProjectHolder.record?.projectId;
    if (!this.explained.has(place) && (isSignedOut || isConnectionIssue(error))) {
      this.explained.add(place);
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
    this.explained.clear();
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

function keyOf(projectId: string, resourceId: string): string {
  return `${projectId} ${resourceId}`;
}
