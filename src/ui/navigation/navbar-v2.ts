import { Component } from '@angular/core';

/** A bar whose centre stays in the middle whatever stands at its ends. */
@Component({
  selector: 'lv-navbar-v2',
  template: `
    <div class="start"><ng-content select="[lv-navbar-section-start]" /></div>
    <ng-content select="[lv-navbar-section-center]" />
    <div class="end"><ng-content select="[lv-navbar-section-end]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      position: sticky;
      z-index: var(--layer-bar);
      top: 0;
      align-items: center;
      min-height: calc(70px + var(--safe-area-top));
      padding: calc(10px + var(--safe-area-top)) 10px 10px;
      border-bottom: 1px solid var(--color-line);
      background: var(--color-surface);
    }

    .start,
    .end {
      display: flex;
      flex: 1 0 0;
      align-items: center;
    }

    .end {
      justify-content: flex-end;
      text-align: right;
    }

    /* Without a centre there is nothing to keep in the middle. */
    .start + .end:empty {
      display: none;
    }
  `,
})
export class NavbarV2 {}

@Component({
  selector: 'lv-navbar-title',
  template: '<h1><ng-content /></h1>',
  styles: `
    :host {
      display: flex;
      flex: 0 1 auto;
      align-items: center;
      justify-content: center;
      min-width: 0;
      height: 100%;
    }

    h1 {
      overflow: hidden;
      font: 600 18px / var(--leading-normal) var(--font-text);
      letter-spacing: normal;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class NavbarTitle {}
