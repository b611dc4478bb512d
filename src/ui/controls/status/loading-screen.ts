import { Component, input } from '@angular/core';

@Component({
  selector: 'lv-loading-screen',
  template: `
    @if (isLoading()) {
      <div class="layer" data-cy="loading-screen" role="status">
        <div class="spinner"></div>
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

    .spinner {
      width: 25px;
      height: 25px;
      border: 3px solid var(--color-on-dark-track);
      border-top-color: var(--color-on-primary);
      border-radius: 50%;
      animation: turn 0.6s linear infinite;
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

    @keyframes turn {
      to {
        rotate: 1turn;
      }
    }

    @media (prefers-reduced-motion: reduce) {
      .spinner {
        animation-duration: 2.4s;
      }
    }
  `,
})
export class LoadingScreen {
  readonly isLoading = input(false);
}
