import {
  APP_BASE_HREF,
  Location,
  type LocationChangeListener,
  LocationStrategy,
} from '@angular/common';
import { DOCUMENT, inject, Injectable } from '@angular/core';

interface HistoryEntry {
  readonly state: unknown;
  readonly title: string;
  readonly path: string;
  readonly queryParams: string;
}

/**
 * Keeps the way through the screens in memory. The web view's own history and address never change,
 * so leaving the application by its back step cannot happen.
 */
@Injectable()
export class InMemoryLocationStrategy extends LocationStrategy {
  private readonly baseHref = inject(APP_BASE_HREF, { optional: true }) ?? '';
  private readonly entryPath = pathOfPage(inject(DOCUMENT).location);
  private readonly listeners: LocationChangeListener[] = [];
  private history: readonly HistoryEntry[] = [];
  private currentHistoryIndex = -1;
  /** Where the last step back began, so that it can be undone. */
  private historyBackCalledIndex: number | undefined;

  override pushState(state: unknown, title: string, path: string, queryParams: string): void {
    this.currentHistoryIndex++;
    this.endWith({ state, title, path, queryParams });
  }

  override replaceState(state: unknown, title: string, path: string, queryParams: string): void {
    this.currentHistoryIndex = Math.max(this.currentHistoryIndex, 0);
    this.endWith({ state, title, path, queryParams });
  }

  override back(): void {
    if (this.currentHistoryIndex < 1) return;
    this.historyBackCalledIndex = this.currentHistoryIndex;
    this.moveTo(this.currentHistoryIndex - 1);
  }

  override forward(): void {
    if (this.currentHistoryIndex + 1 === this.history.length) return;
    this.historyBackCalledIndex = undefined;
    this.moveTo(this.currentHistoryIndex + 1);
  }

  /** 0 takes back the step back that was made last, for a screen that refused to be left. */
  override historyGo(relativePosition = 0): void {
    if (relativePosition !== 0) this.moveTo(this.currentHistoryIndex + relativePosition);
    else if (this.historyBackCalledIndex === this.currentHistoryIndex + 1) this.forward();
  }

  override onPopState(listener: LocationChangeListener): void {
    this.listeners.push(listener);
  }

  override path(): string {
    const current = this.history[this.currentHistoryIndex];
    if (!current) return this.entryPath;
    return current.path + Location.normalizeQueryParams(current.queryParams);
  }

  override prepareExternalUrl(internal: string): string {
    return Location.joinWithSlash(this.baseHref, internal);
  }

  override getBaseHref(): string {
    return this.baseHref;
  }

  /**
   * The whole history, since screens ask its length to learn whether there is a step back. It also
   * has what the router stored with the current screen, to find back after a refused step.
   */
  override getState(): unknown {
    return Object.assign([...this.history], this.history[this.currentHistoryIndex]?.state);
  }

  private endWith(entry: HistoryEntry): void {
    this.history = [...this.history.slice(0, this.currentHistoryIndex), entry];
  }

  private moveTo(index: number): void {
    const entry = this.history[index];
    if (!entry) return;
    this.currentHistoryIndex = index;
    const event = new PopStateEvent('popstate', { state: entry.state });
    for (const listener of this.listeners) listener(event);
  }
}

const pathOfPage = ({ pathname, search }: globalThis.Location): string =>
  pathname + Location.normalizeQueryParams(search);
