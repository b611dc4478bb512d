import { DOCUMENT, inject, Injectable } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

/** The wheel with the ctrl key zooms what is designed, not the page. */
@Injectable({ providedIn: 'root' })
export class CtrlWheelZoomBlocker implements DesignerOnAppInit {
  private readonly document = inject(DOCUMENT);

  async onAppInit(): Promise<void> {
    const stopZoom = (event: WheelEvent): void => {
      if (event.ctrlKey) event.preventDefault();
    };
    this.document.addEventListener('wheel', stopZoom, { passive: false });
  }
}

/** Its web view zooms the page by a pinch, whatever the viewport forbids. */
@Injectable({ providedIn: 'root' })
export class IosPinchZoomBlocker implements DesignerOnAppInit {
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly document = inject(DOCUMENT);

  async onAppInit(): Promise<void> {
    const { platformInformationService: platform } = this;
    if (!platform.isSafariMobile() && !platform.isIosNative()) return;
    // Only the real Safari tells a scale; a browser that plays an iPhone must still scroll.
    const stopZoom = (event: TouchEvent & { readonly scale?: number }): void => {
      if ((event.scale ?? 1) !== 1) event.preventDefault();
    };
    this.document.addEventListener('touchmove', stopZoom, { passive: false });
  }
}
