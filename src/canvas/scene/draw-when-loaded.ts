import {
  computed,
  DestroyRef,
  effect,
  inject,
  type Signal,
  signal,
  untracked,
} from '@angular/core';
import { isEqual } from 'es-toolkit';
import { waitForIdle } from '@/core/async/timing';
import { createNamedLogger } from '@/core/logger/logger';
import { triesOfPicture } from '@/photos/images/returned-images';
import type { SceneNode } from './scene-node';

const logger = createNamedLogger('drawWhenLoaded');

/** So long moving things on the canvas may hold up a picture. */
const LONGEST_WAIT = 200;

export interface Loading<Request, Result> {
  /** What is needed now. The signals read here are followed; equal requests load only once. */
  request(): Request | undefined;
  load(request: Request, abortSignal: AbortSignal): Promise<Result>;
  /** Puts the result in place of the one before. */
  show(result: Result): void;
  /** Nothing is needed any more. Without this the last result stays. */
  hide?(): void;
  failed?(error: unknown): void;
  /** Frees a result that is not shown any more, or never was: closes its bitmap. */
  release?(result: Result): void;
}

/**
 * Draws a part of a node that takes time to load, without holding up anything else. The part before
 * stays until the new one is there, and no older one follows a newer one. What has failed is tried
 * again once it may have come back. Answers whether something is being loaded.
 */
export function drawWhenLoaded<Request, Result>(
  sceneNode: Pick<SceneNode, 'scene' | 'requestDraw'>,
  loading: Loading<Request, Result>,
): Signal<boolean> {
  const part = new LoadedPart(loading);
  const isLoading = signal(false);
  const hasFailed = signal(false);
  const tries = triesOfPicture(hasFailed);
  const request = computed(() => part.request(), { equal: isEqual });
  effect((onCleanup) => {
    const wanted = request();
    tries();
    isLoading.set(wanted !== undefined);
    if (wanted === undefined) {
      if (untracked(() => part.hide())) sceneNode.requestDraw();
      return;
    }
    const abort = new AbortController();
    const aborted = new Promise<true>((resolve) => {
      abort.signal.addEventListener('abort', () => resolve(true));
    });
    onCleanup(() => abort.abort());
    const load = async () => {
      const isShown = await part.load(wanted, abort.signal);
      const isNewest = !abort.signal.aborted;
      if (isNewest) {
        hasFailed.set(!isShown);
        isLoading.set(false);
      }
      if (isNewest || isShown) sceneNode.requestDraw();
      return isShown;
    };
    sceneNode.scene.awaitLoad(Promise.race([aborted, untracked(load)]));
  });
  inject(DestroyRef).onDestroy(() => part.end());
  return isLoading.asReadonly();
}

class LoadedPart<Request, Result> {
  private shown: Result | undefined;
  private requests = 0;
  /** Neither this request nor those before it have anything more to show. */
  private settled = 0;
  private idle: Promise<void> | undefined;

  constructor(private readonly loading: Loading<Request, Result>) {}

  request(): Request | undefined {
    try {
      return this.loading.request();
    } catch (error) {
      untracked(() => this.fail(error));
      return undefined;
    }
  }

  /**
   * Answers whether there was something to show. What the customer changes on and on, such as the
   * size of letters, is also seen on its way.
   */
  async load(request: Request, abortSignal: AbortSignal): Promise<boolean> {
    const number = ++this.requests;
    await this.whenIdle();
    if (abortSignal.aborted) return false;
    try {
      const result = await this.loading.load(request, abortSignal);
      const isWanted = number > this.settled;
      if (isWanted) this.show(result, number);
      else this.loading.release?.(result);
      return isWanted;
    } catch (error) {
      if (!abortSignal.aborted) this.fail(error);
      return false;
    }
  }

  /** Answers whether there was something to hide. */
  hide(): boolean {
    this.settled = this.requests;
    if (!this.loading.hide || this.shown === undefined) return false;
    this.loading.hide();
    this.release();
    return true;
  }

  end(): void {
    this.settled = this.requests;
    this.release();
  }

  private release(): void {
    if (this.shown !== undefined) this.loading.release?.(this.shown);
    this.shown = undefined;
  }

  private show(result: Result, number: number): void {
    this.loading.show(result);
    this.release();
    this.shown = result;
    this.settled = number;
  }

  /** Requests that follow each other quickly share the wait, or it would begin anew with each. */
  private whenIdle(): Promise<void> {
    this.idle ??= waitForIdle(LONGEST_WAIT).finally(() => (this.idle = undefined));
    return this.idle;
  }

  private fail(error: unknown): void {
    if (this.loading.failed) this.loading.failed(error);
    else logger.error('loading failed', error);
  }
}
