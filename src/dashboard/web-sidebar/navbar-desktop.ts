import { Component, input, output } from '@angular/core';
import { NavbarActionBack } from '@/ui/navigation/navbar-desktop-back';
import { DetailNavbarMode } from '@/ui/navigation/navbar-modes';
import { DesktopWebSidebar } from './desktop-web-sidebar';

/** The bar above the screens of a project on large displays; the host fills it. */
@Component({
  selector: 'lv-navbar-desktop',
  imports: [DesktopWebSidebar, NavbarActionBack],
  template: `
    @if (navbarMode() === DetailNavbarMode.SIDEBAR) {
      <lv-desktop-web-sidebar [showMainMenuLinks]="false" [responsiveLabels]="responsiveLabels()" />
    } @else if (navbarMode() === DetailNavbarMode.BACK_BUTTON) {
      <lv-navbar-action-back data-cy="navbar-back-button" (back)="back.emit()" />
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      width: 100%;
      height: 70px;
      background: var(--color-surface);
    }

    :host(.sticky) {
      position: sticky;
      z-index: var(--layer-bar);
      top: 0;
    }

    :host(.shadow) {
      box-shadow: var(--shadow-low);
    }

    :host(.dark) {
      --color-focus: var(--color-on-dark);
      --back-background: var(--color-dark);

      background: var(--color-dark);
      color: var(--color-on-dark);
    }
  `,
  host: {
    '[class.sticky]': 'positionSticky()',
    '[class.shadow]': 'boxShadow()',
    '[class.dark]': 'darkMode()',
  },
})
export class NavbarDesktop {
  readonly navbarMode = input<DetailNavbarMode>();
  readonly positionSticky = input(false);
  readonly boxShadow = input(false);
  readonly darkMode = input(false);
  readonly responsiveLabels = input(false);
  readonly back = output();

  protected readonly DetailNavbarMode = DetailNavbarMode;
}
