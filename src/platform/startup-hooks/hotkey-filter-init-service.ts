import { inject, Injectable } from '@angular/core';
import hotkeys from 'hotkeys-js';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PortalService } from '@/ui/portal/portal-service';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

const TYPING_ELEMENTS = ['input', 'select', 'lv-select', 'textarea'];

/** Keeps shortcuts away from dialogs and from those who type. */
@Injectable({ providedIn: 'root' })
@NamedLogger('HotkeyFilterInitService')
export class HotkeyFilterInitService implements DesignerOnAppInit {
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  async onAppInit(): Promise<void> {
    hotkeys.filter = ({ target }) => !this.portalService.isAnyDialogOpen() && !isForTyping(target);
    this.logger.debug(this, 'successfully initialized');
  }
}

function isForTyping(target: EventTarget | null): boolean {
  if (!(target instanceof HTMLElement)) return false;
  const element = target.tagName.toLowerCase();
  if (element === 'input' && target.getAttribute('type') === 'button') return false;
  return target.isContentEditable || TYPING_ELEMENTS.includes(element);
}
