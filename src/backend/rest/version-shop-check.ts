import { inject, Injectable } from '@angular/core';
import { basePath } from '@/core/base-path';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ShopCheck } from '@/platform/builds/shop-check';
import { SilentLine } from '../http/silent-line';
import { VERSION_CHECK, VersionCheckService } from './version-check-service';

/** The shop is there when it answers the question that every start asks first. */
@Injectable({ providedIn: 'root' })
@NamedLogger('VersionShopCheck')
export class VersionShopCheck implements ShopCheck {
  private readonly versionCheckService = inject(VersionCheckService);
  private readonly silentLine = inject(SilentLine);
  private readonly logger = inject(Logger);

  readonly address = inject(basePath) + VERSION_CHECK;

  async isShopThere(): Promise<boolean> {
    try {
      await this.silentLine.giveUpSoonDuring(() => this.versionCheckService.checkVersion());
      return true;
    } catch (error) {
      this.logger.warn(this, 'the shop does not answer', error);
      return false;
    }
  }
}
