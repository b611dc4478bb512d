import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'lv-navbar-action-back',
  imports: [TranslatePipe],
  template: `
    <button type="button" lv-button-unstyled [attr.aria-label]="'COMMON.BACK' | translate">
      <span class="designer-icon-navigate-back" aria-hidden="true"></span>
      <span class="label">{{ 'COMMON.BACK' | translate }}</span>
    </button>
  `,
  styles: `
    :host {
      --color-focus: var(--color-on-primary);

      display: flex;
      flex: none;
      width: 200px;
      background: var(--back-background, var(--color-primary));
      color: var(--color-on-primary);
    }

    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      padding: 0 var(--space-6);
      font-size: 18px;
      font-weight: 600;
    }

    button:focus-visible {
      outline-offset: -4px;
    }

    @media (max-width: 1279.98px) {
      :host(.responsive-logo) {
        width: 20px;

        & button {
          padding: 0 1px;
        }

        & .label {
          display: none;
        }
      }
    }
  `,
  host: { '[class.responsive-logo]': 'responsiveLogo()', '(click)': 'back.emit()' },
})
export class NavbarActionBack {
  readonly responsiveLogo = input(false);
  readonly back = output();
}

@Component({
  selector: 'lv-navbar-desktop-back',
  imports: [NavbarActionBack],
  template: `
    <div
      class="bar"
      [class.sticky]="positionSticky()"
      [class.shadow]="boxShadow()"
      [class.dark]="darkMode()"
    >
      <lv-navbar-action-back class="logo" data-cy="navbar-back-button" (back)="back.emit()" />
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }

    .bar {
      display: flex;
      position: relative;
      z-index: var(--layer-overlay);
      height: 70px;
      background: var(--color-surface);
      user-select: none;
    }

    .sticky {
      position: sticky;
    }

    .shadow {
      box-shadow: var(--shadow-low);
    }

    .dark {
      --back-background: var(--color-dark);
      --color-focus: var(--color-on-dark);

      background: var(--color-dark);
      color: var(--color-on-dark);

      & .logo {
        border-right: 1px solid var(--color-dark-line);
      }
    }
  `,
})
export class NavbarDesktopBack {
  readonly positionSticky = input(false);
  readonly boxShadow = input(false);
  readonly darkMode = input(false);
  readonly back = output();
}
