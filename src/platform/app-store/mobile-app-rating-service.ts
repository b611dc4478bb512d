import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { CacheDomain } from '@/core/cache-domains';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppRatingService } from '@/core/platform-services/app-rating-service';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { type AppRatingTexts, MobileAppRatingApi } from './mobile-app-rating-api';

const SHOWN_COUNT = 'APP_RATING_SHOWN_COUNT';
const MOST_PROMPTS = 3;

@Injectable({ providedIn: 'root' })
@NamedLogger('MobileAppRatingService')
export class MobileAppRatingService extends AppRatingService {
  private readonly appRatingApi = inject(MobileAppRatingApi);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly translateService = inject(TranslateService);
  private readonly cacheApi = inject(CacheApi);
  private readonly logger = inject(Logger);

  override async showAppRatingIfNotShownOftenEnough(): Promise<void> {
    if (this.platformInformationService.isIosNative()) return;
    const stored = await this.cacheApi.getValue(CacheDomain.APP_INFO, SHOWN_COUNT);
    const shownCount = parseInt(stored ?? '0', 10);
    // A damaged count asks nobody.
    if (!(shownCount < MOST_PROMPTS)) return;
    await this.redirectToAppRating(true);
    await this.cacheApi.setValue(CacheDomain.APP_INFO, SHOWN_COUNT, String(shownCount + 1));
  }

  override async redirectToAppRating(showAtOnce: boolean): Promise<void> {
    if (this.platformInformationService.isIosNative()) return;
    this.logger.info(this, 'opening app rating');
    await this.appRatingApi.showAppRatingDialog(showAtOnce, this.getTexts());
  }

  private getTexts(): AppRatingTexts {
    const textOf = (key: string): string => this.translateService.instant(key);
    const name = textOf('COMMON.NAME');
    return {
      likeTitle: this.translateService.instant('RATE.LIKE.TITLE', { name }),
      likeNo: textOf('RATE.LIKE.NO'),
      likeYes: textOf('RATE.LIKE.YES'),
      feedbackTitle: textOf('RATE.FEEDBACK.TITLE'),
      feedbackMail: textOf('RATE.FEEDBACK.MAIL'),
      ratingTitle: textOf('RATE.DO_RATING.TITLE'),
      ratingDescription: textOf('RATE.DO_RATING.DESCRIPTION'),
      ratingLater: textOf('RATE.DO_RATING.LATER'),
      ratingNo: textOf('RATE.DO_RATING.NO'),
      ratingNow: textOf('RATE.DO_RATING.NOW'),
    };
  }
}
