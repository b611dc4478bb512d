import { inject, Injectable, Injector } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { rethrowTyped } from '../native/native-errors';
import { MobileVersionApi } from '../settings/mobile-version-api';
import { APPLICATION_BUILDS_PLUGIN } from './application-builds-plugin';
import { ShopCheck } from './shop-check';

/** Lets a new build of the application take the place of the one before. */
@Injectable({ providedIn: 'root' })
@NamedLogger('BuildTakeover')
export class BuildTakeover {
  private readonly builds = inject(APPLICATION_BUILDS_PLUGIN);
  private readonly versionApi = inject(MobileVersionApi);
  private readonly logger = inject(Logger);
  private readonly injector = inject(Injector);

  /** For a build that works with the data as they are: a start does not wait for it. */
  takeOverInPassing(): void {
    void this.builds
      ?.use()
      .catch((error: unknown) => this.logger.warn(this, 'the build before stays', error));
  }

  /**
   * For a build that changes the data, which those before can't open then, and needs the shop
   * afterwards. Without the shop the application starts anew with the build before, if there is one.
   */
  async takeOverWithShop(): Promise<void> {
    if (!this.builds) return;
    const { hasEarlier } = await this.builds.hasEarlier();
    if (hasEarlier && !(await this.injector.get(ShopCheck).isShopThere())) {
      await this.returnToEarlier();
    }
    await this.builds.use().catch(rethrowTyped);
  }

  private async returnToEarlier(): Promise<never> {
    this.logger.info(this, 'going on with the build before, without the shop');
    await this.builds?.returnToEarlier({
      url: this.injector.get(ShopCheck).address,
      headers: { 'X-Client-Version': this.versionApi.appVersion.toString() },
    });
    this.injector.get(AppInfoApi).refreshApp();
    return new Promise<never>(() => undefined);
  }
}
