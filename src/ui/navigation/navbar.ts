import { Component, computed, input, output } from '@angular/core';
import { IllustrationLumavoLogo } from '../illustrations/brand-logos';
import { NavbarAction } from './navbar-actions';
import { NavbarActionType, NavbarMode } from './navbar-modes';

const BACK_MODES: readonly NavbarMode[] = [
  NavbarMode.MENU,
  NavbarMode.IMAGE_SELECTION,
  NavbarMode.PRINT_PREVIEW,
  NavbarMode.BACK_BUTTON,
];
const CANCEL_MODES: readonly NavbarMode[] = [NavbarMode.CANCEL, NavbarMode.CANCEL_CONFIRM];
const CONFIRM_MODES: readonly NavbarMode[] = [
  NavbarMode.IMAGE_SELECTION,
  NavbarMode.CANCEL_CONFIRM,
];

/** The bar of the mobile screens; its buttons follow the mode. */
@Component({
  selector: 'lv-navbar',
  imports: [IllustrationLumavoLogo, NavbarAction],
  templateUrl: './navbar.html',
  styleUrl: './navbar.css',
})
export class Navbar {
  readonly navbarTitle = input<string>();
  readonly navbarMode = input<NavbarMode>();
  readonly back = output();
  readonly lvCancel = output();
  readonly confirm = output();

  protected readonly appName = 'Velmora';
  protected readonly NavbarActionType = NavbarActionType;

  protected readonly isShown = computed(() => {
    const mode = this.navbarMode();
    return !!mode && mode !== NavbarMode.HIDDEN;
  });
  protected readonly hasBack = this.isModeIn(BACK_MODES);
  protected readonly hasCancel = this.isModeIn(CANCEL_MODES);
  protected readonly hasConfirm = this.isModeIn(CONFIRM_MODES);

  private isModeIn(modes: readonly NavbarMode[]) {
    return computed(() => modes.some((mode) => mode === this.navbarMode()));
  }
}
