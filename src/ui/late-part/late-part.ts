import { NgComponentOutlet } from '@angular/common';
import {
  Component,
  ErrorHandler,
  inject,
  input,
  resource,
  type ResourceLoaderParams,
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
    @if (part.isLoading()) {
      <lv-loading-screen [isLoading]="true"><lv-way-out [leave]="leave()" /></lv-loading-screen>
    }
    @if (part.hasValue()) {
      <ng-container [ngComponentOutlet]="part.value()" />
    } @else if (part.error()) {
      <section role="status">
        <p>{{ noConnection }}</p>
        <button type="button" lv-button-primary (click)="part.reload()">
          {{ 'COMMON.RETRY' | translate }}
        </button>
      </section>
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
export class LatePart {
  private readonly errorHandler = inject(ErrorHandler);

  readonly load = input.required<LoadPart>();
  /** Back to the screen without this part, where that can be had. */
  readonly leave = input<() => void>();

  protected readonly noConnection = inject(OfflineResourceTranslateService).getTranslation(
    'NO_INTERNET.TITLE',
  );
  protected readonly part = resource({
    params: () => this.load(),
    loader: (request) => this.loadOrTell(request),
  });

  private async loadOrTell({
    params: load,
    abortSignal,
  }: ResourceLoaderParams<LoadPart>): Promise<Type<unknown>> {
    try {
      return await load();
    } catch (error) {
      if (!abortSignal.aborted) {
        this.errorHandler.handleError(error);
        this.leave()?.();
      }
      throw error;
    }
  }
}

/** Fetches the code in a quiet moment, so that it is there when it is needed. */
export function prefetchPart(load: LoadPart): void {
  void waitForIdle(LATEST_IDLE)
    .then(load)
    .catch(() => undefined);
}
