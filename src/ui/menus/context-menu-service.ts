import type { OnDestroy, Type } from '@angular/core';
import { DOCUMENT, Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { shift } from '@floating-ui/dom';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { createEmitter } from '@/core/util/emitter';
import { IsDisplayService } from '../display/is-display-service';
import { PopupPortalService, type PopupRef } from '../popup/popup-portal-service';
import type { PopupModifier } from '../popup/popup-position';
import { floatingPlaceOf } from '../portal/floating-place';
import { rememberFocus } from '../portal/focus-place';
import { askForMenusAtRest, followRestingFinger } from './resting-finger';

/** Keeps a menu inside the window, also when it grows. */
export const CONTEXT_MENU_POPUP_MODIFIERS: readonly PopupModifier[] = [
  shift({ padding: 4, mainAxis: true, crossAxis: true }),
];

export interface Point {
  readonly x: number;
  readonly y: number;
}

/**
 * Opens menus at the pointer, one at a time. The caller cancels the "contextmenu" event and stops
 * its propagation, or the new menu would close at once.
 */
@Injectable({ providedIn: 'root' })
export class ContextMenuService implements OnDestroy {
  private readonly popupPortalService = inject(PopupPortalService);
  private readonly isDisplayService = inject(IsDisplayService);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly closeAll = createEmitter<undefined>();
  private readonly listening = new AbortController();

  constructor() {
    const platform = inject(PlatformInformationService, { optional: true });
    if (!platform?.isSafariMobile()) return;
    askForMenusAtRest(this.document, (target) => this.hasMenu(target), this.listening.signal);
  }

  createContextMenu<Data>(
    type: Type<unknown>,
    data: Data,
    point: Point,
  ): PopupRef<Data> | undefined {
    if (this.isDisplayService.isPhone) return undefined;
    this.closeAll.transmitter.emit(undefined);
    const pressed = this.document.elementFromPoint(point.x, point.y);
    const popup = this.popupPortalService.addPopup(
      type,
      data,
      () => ({ ...point, width: 0, height: 0 }),
      'right-start',
      undefined,
      floatingPlaceOf(pressed, this.document),
      CONTEXT_MENU_POPUP_MODIFIERS,
    );
    // Placed without its entries, it would reach beyond the window until the next frame.
    popup.componentRef.changeDetectorRef.detectChanges();
    // Dialogs have context menus, too.
    elementOf(popup).style.zIndex = 'var(--layer-dialog)';
    return this.closeOnNextClick(popup, point);
  }

  ngOnDestroy(): void {
    this.listening.abort();
    this.closeAll.transmitter.emit(undefined);
    this.closeAll.transmitter.close();
  }

  /** A slow press in a menu chooses, and one on a page selects where only desktops have menus. */
  private hasMenu(target: EventTarget): boolean {
    const { isPhone, isDesktop } = this.isDisplayService;
    const hasOtherUse =
      target instanceof Element &&
      target.closest(isDesktop ? '[role=menu]' : '[role=menu], canvas');
    return !isPhone && !hasOtherUse;
  }

  private closeOnNextClick<Data>(popup: PopupRef<Data>, point: Point): PopupRef<Data> {
    const { body } = this.document;
    const giveFocusBack = rememberFocus(this.document);
    const destroyPopup = popup.destroy.bind(popup);
    const listening = new AbortController();
    const close = (): void => {
      if (listening.signal.aborted) return;
      listening.abort();
      stopListeningToOthers();
      destroyPopup();
      giveFocusBack();
    };
    const closeOnEscape = (event: KeyboardEvent): void => {
      if (event.key !== 'Escape') return;
      event.stopPropagation();
      close();
    };
    const stopListeningToOthers = this.closeAll.receiver.listen(close);
    body.addEventListener('click', close, { signal: listening.signal });
    body.addEventListener('contextmenu', close, { signal: listening.signal });
    body.addEventListener('keydown', closeOnEscape, { signal: listening.signal });
    followRestingFinger(this.document, point, { close, signal: listening.signal });
    afterNextRender(() => focusMenuIn(elementOf(popup)), { injector: this.injector });
    return Object.assign(popup, { destroy: close });
  }
}

function elementOf(popup: PopupRef<unknown>): HTMLElement {
  return popup.componentRef.location.nativeElement as HTMLElement;
}

function focusMenuIn(element: HTMLElement): void {
  element.querySelector<HTMLElement>('[role=menu]')?.focus({ preventScroll: true });
}
