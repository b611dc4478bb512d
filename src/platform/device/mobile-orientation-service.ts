import { inject, Injectable, InjectionToken } from '@angular/core';
import { ScreenOrientation, type ScreenOrientationPlugin } from '@capacitor/screen-orientation';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { OrientationService } from '@/core/platform-services/orientation-service';

const SCREEN_ORIENTATION_PLUGIN = new InjectionToken<
  Pick<ScreenOrientationPlugin, 'lock' | 'unlock'>
>('SCREEN_ORIENTATION_PLUGIN', { providedIn: 'root', factory: () => ScreenOrientation });

/** Not every device can hold its orientation; then the screens turn with it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileOrientationService')
export class MobileOrientationService extends OrientationService {
  private readonly screenOrientation = inject(SCREEN_ORIENTATION_PLUGIN);
  private readonly logger = inject(Logger);

  override lockPortrait(): void {
    this.logFailure(this.screenOrientation.lock({ orientation: 'portrait' }));
  }

  override unlock(): void {
    this.logFailure(this.screenOrientation.unlock());
  }

  private logFailure(call: Promise<void>): void {
    call.catch((error: unknown) => this.logger.info(this, error));
  }
}
