import { inject, Injectable } from '@angular/core';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { MatchMediaService } from '@/ui/display/match-media';
import { MobilePlatformInformationService } from './mobile-platform-information-service';

/**
 * A browser that plays a phone, but lets people with a large window and a mouse work as they are
 * used to: they format texts in the editor itself, choose templates, and drag with the mouse.
 */
@Injectable({ providedIn: 'root' })
export class BrowserPlatformInformationService extends MobilePlatformInformationService {
  private readonly isDisplayService = inject(IsDisplayService);
  /** Read once: whoever asks keeps the answer. */
  private readonly hasMouse = inject(MatchMediaService).matchMedia(
    '(pointer: fine) and (hover: hover)',
  ).matches;

  override isMobile(): boolean {
    return !this.isDisplayService.isDesktop;
  }

  override isDesktop(): boolean {
    return this.isDisplayService.isDesktop;
  }

  override isMobileNative(): boolean {
    return !this.hasMouse;
  }
}
