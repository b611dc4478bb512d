import { inject, Injectable } from '@angular/core';
import { isTextField } from '@/core/dom/text-field';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PortalService } from '@/ui/portal/portal-service';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

/** A letter chooses an entry of the first two, an arrow key a value of the others. */
const LISTS = 'select, lv-select';
const ARROW_INPUTS = 'input[type=range], input[type=radio]';
/** Menus may cover the screen without being dialogs of the portal. */
const OPEN_MENU = '[aria-modal=true]';

/** Keeps shortcuts away from dialogs, from those who type and from keys that a control uses itself. */
@Injectable({ providedIn: 'root' })
@NamedLogger('HotkeyFilterInitService')
export class HotkeyFilterInitService implements DesignerOnAppInit {
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  async onAppInit(): Promise<void> {
    const { default: hotkeys } = await import('hotkeys-js');
    hotkeys.filter = (event) => !this.isScreenCovered() && !isForControl(event);
    this.logger.debug(this, 'successfully initialized');
  }

  private isScreenCovered(): boolean {
    return this.portalService.isAnyDialogOpen() || document.querySelector(OPEN_MENU) !== null;
  }
}

function isForControl({ target, key }: KeyboardEvent): boolean {
  if (!(target instanceof HTMLElement)) return false;
  const movesValue = key.startsWith('Arrow') && target.matches(ARROW_INPUTS);
  return movesValue || target.matches(LISTS) || isTextField(target);
}
