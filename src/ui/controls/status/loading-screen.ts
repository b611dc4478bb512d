import { Component, input } from '@angular/core';
import { Spinner } from './spinner';

@Component({
  selector: 'lv-loading-screen',
  imports: [Spinner],
  template: `
    @if (isLoading()) {
      <div class="layer" data-cy="loading-screen" role="status">
        <lv-spinner />
        <div class="description"><ng-content /></div>
      </div>
    }
  `,
  styles: `
    /* Takes no room where it waits for its time. */
    :host {
      display: contents;
    }

    .layer {
      display: flex;
      position: fixed;
      z-index: var(--layer-loading);
      inset: 0;
      flex-direction: column;
      gap: var(--space-4);
      align-items: center;
      justify-content: center;
      padding: var(--space-5);
      background: var(--color-blackout);
      color: var(--color-on-primary);
      font-size: 0.875rem;
      text-align: center;
      /* What is done at once should not flash. */
      animation: appear var(--duration-normal) 100ms backwards;
    }

    /* What is covered waits for the customer, and what covers it darkens the page itself. */
    :host-context([inert]) .layer {
      visibility: hidden;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class LoadingScreen {
  readonly isLoading = input(false);
}
