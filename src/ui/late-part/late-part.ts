import { NgComponentOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  ErrorHandler,
  inject,
  input,
  type OnInit,
  signal,
  type Type,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { waitForIdle } from '@/core/async/timing';
import { LoadingScreen } from '../controls/status/loading-screen';
import { WayOut } from '../controls/status/way-out';
import { OfflineResourceTranslateService } from '../offline-texts/offline-resource-translate-service';

type LoadPart = () => Promise<Type<unknown>>;

const LATEST_IDLE = 10_000;

/**
 * Shows a component whose code comes when it is first needed. Angular's `@defer` would stay empty until
 * the next start once the line was lost on the way.
 */
@Component({
  selector: 'lv-late-part',
  imports: [LoadingScreen, NgComponentOutlet, TranslatePipe, WayOut],
  template: `
    @if (part(); as component) {
      <ng-container [ngComponentOutlet]="component" />
    } @else if (isLost()) {
      <section role="status">
        <p>{{ noConnection }}</p>
        <button type="button" lv-button-primary (click)="fetch()">
          {{ 'COMMON.RETRY' | translate }}
        </button>
      </section>
    } @else {
      <lv-loading-screen [isLoading]="true"><lv-way-out [leave]="leave()" /></lv-loading-screen>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    section {
      display: grid;
      gap: var(--space-3);
      align-content: center;
      justify-items: center;
      min-height: 50dvh;
      padding: var(--space-4);
      text-align: center;
    }
  `,
})
export class LatePart implements OnInit {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);

  readonly load = input.required<LoadPart>();
  /** Back to the screen without this part, where that can be had. */
  readonly leave = input<() => void>();

  protected readonly noConnection = inject(OfflineResourceTranslateService).getTranslation(
    'NO_INTERNET.TITLE',
  );
  // The first screen waits for this file, and would wait longer with Angular's `resource`.
  protected readonly part = signal<Type<unknown> | undefined>(undefined);
  protected readonly isLost = signal(false);

  ngOnInit(): void {
    void this.fetch();
  }

  protected async fetch(): Promise<void> {
    this.isLost.set(false);
    try {
      this.part.set(await this.load()());
    } catch (error) {
      if (this.destroyRef.destroyed) return;
      this.isLost.set(true);
      this.errorHandler.handleError(error);
      this.leave()?.();
    }
  }
}

/** Fetches the code in a quiet moment, so that it is there when it is needed. */
export function prefetchPart(load: LoadPart): void {
  void waitForIdle(LATEST_IDLE)
    .then(load)
    .catch(() => undefined);
}
