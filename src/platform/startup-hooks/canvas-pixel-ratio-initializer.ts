import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Konva } from 'konva/lib/Global';
import { followPixelRatio } from '@/core/dom/pixel-ratio';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { DesignerOnAppInit } from '../startup/designer-on-app-init';

/** A phone with more shows no difference, but draws it. */
const HIGHEST_MOBILE_RATIO = 3;

@Injectable({ providedIn: 'root' })
export class CanvasPixelRatioInitializer implements DesignerOnAppInit {
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly window = inject(DOCUMENT).defaultView;

  async onAppInit(): Promise<void> {
    Konva.autoDrawEnabled = false;
    this.takeRatio();
    followPixelRatio(() => this.takeRatio());
  }

  private takeRatio(): void {
    const ratio = this.window?.devicePixelRatio ?? 1;
    Konva.pixelRatio = this.platformInformationService.isDesktop()
      ? Math.ceil(ratio)
      : Math.min(HIGHEST_MOBILE_RATIO, ratio);
  }
}
