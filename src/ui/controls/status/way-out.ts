import { Component, ElementRef, inject, Injector, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { interval, map, scan } from 'rxjs';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { OfflineTranslate } from '../../offline-texts/offline-translate';

/** In seconds. */
const PATIENCE = 20;

/** Whatever a cover waits for may never come, so after a while customers can do something else. */
@Component({
  selector: 'lv-way-out',
  imports: [OfflineTranslate],
  template: `
    @if (takesLong()) {
      <div class="offer">
        {{ (leave() ? 'LONG_WAIT.DESCRIPTION' : 'LONG_WAIT.WORK_IS_SAFE') | offlineTranslate }}
        <button lv-button-secondary type="button" (click)="goOn()">
          {{ (leave() ? 'LONG_WAIT.BACK' : 'LONG_WAIT.NEW_START') | offlineTranslate }}
        </button>
      </div>
    }
  `,
  styles: `
    .offer {
      display: flex;
      flex-direction: column;
      gap: var(--space-4);
      align-items: center;
      max-width: 24rem;
      padding: var(--space-5);
      border-radius: var(--radius-lg);
      background: var(--color-surface);
      color: var(--color-ink);
      font-size: var(--text-md);
    }
  `,
})
export class WayOut {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  /** Back to where the customer was. Where that cannot be, the application starts anew. */
  readonly leave = input<() => void>();

  /** The time that customers take for a question above the cover does not count. */
  protected readonly takesLong = toSignal(
    interval(1000).pipe(
      scan((seconds) => (this.host.closest('[inert]') ? 0 : seconds + 1), 0),
      map((seconds) => seconds >= PATIENCE),
    ),
    { initialValue: false },
  );

  protected goOn(): void {
    const leave = this.leave() ?? (() => this.injector.get(AppInfoApi).refreshApp());
    leave();
  }
}
