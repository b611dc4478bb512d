import type { AfterViewInit } from '@angular/core';
import {
  Component,
  DestroyRef,
  ElementRef,
  ViewContainerRef,
  inject,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DeviceBackService } from '@/core/dom/device-back';
import { type OverlayRef, PortalService } from './portal-service';

/** The place in the root view where dialogs and cards appear, and what floats above the screens. */
@Component({
  selector: 'lv-portal',
  template: '<div class="screens"></div><ng-container #anchor />',
  host: { '(document:keydown.escape)': 'leaveTopOverlay($event)' },
})
export class Portal implements AfterViewInit {
  private readonly portalService = inject(PortalService);
  private readonly deviceBackService = inject(DeviceBackService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly newScreens = new MutationObserver(() => this.keepFocusOutOfBackground());
  private topOverlay?: OverlayRef;
  private readonly anchor = viewChild.required('anchor', { read: ViewContainerRef });

  constructor() {
    this.portalService.top$.pipe(takeUntilDestroyed()).subscribe((top) => {
      this.topOverlay = top;
      this.keepFocusOutOfBackground();
    });
    inject(DestroyRef).onDestroy(() => this.newScreens.disconnect());
  }

  ngAfterViewInit(): void {
    this.portalService.registerPortal(this.anchor());
    // A tablet that is turned changes the screen below a dialog.
    const { parentElement } = this.host;
    if (parentElement) this.newScreens.observe(parentElement, { childList: true });
  }

  /** What is in front takes Escape, and it goes no further. */
  protected leaveTopOverlay(event: Event): void {
    if (event.defaultPrevented || !this.portalService.isAnyOverlayOpen()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    this.deviceBackService.sendEscape();
  }

  private keepFocusOutOfBackground(): void {
    const { topOverlay } = this;
    const screens = Array.from(this.host.parentElement?.children ?? []);
    const overlays = Array.from(this.host.children);
    const top = topOverlay ? overlays.indexOf(topOverlay.location.nativeElement as Element) : 0;
    for (const screen of screens) {
      if (screen !== this.host) screen.toggleAttribute('inert', topOverlay !== undefined);
    }
    overlays.forEach((overlay, place) => overlay.toggleAttribute('inert', place < top));
  }
}
