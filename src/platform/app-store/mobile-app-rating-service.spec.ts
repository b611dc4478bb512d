import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { MemoryCacheApi } from '../testing/memory-cache-api';
import { APP_RATE_PLUGIN } from './mobile-app-rating-api';
import { MobileAppRatingService } from './mobile-app-rating-service';

it.each([
  { stored: undefined, isIos: false, prompts: 3, kept: '3' },
  { stored: '2', isIos: false, prompts: 1, kept: '3' },
  { stored: 'damaged', isIos: false, prompts: 0, kept: 'damaged' },
  { stored: undefined, isIos: true, prompts: 0, kept: undefined },
])('asks for a rating $prompts times more: %o', async ({ stored, isIos, prompts, kept }) => {
  const promptForRating = vi.fn(async () => ({ answer: 'none' }));
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: APP_RATE_PLUGIN, useValue: { promptForRating } },
      { provide: PlatformInformationService, useValue: { isIosNative: () => isIos } },
    ],
  });
  const cacheApi = TestBed.inject(CacheApi);
  const [domain, key] = [CacheDomain.APP_INFO, 'APP_RATING_SHOWN_COUNT'];
  if (stored) await cacheApi.setValue(domain, key, stored);

  const service = TestBed.inject(MobileAppRatingService);
  for (let checkout = 0; checkout < 5; checkout++) {
    await service.showAppRatingIfNotShownOftenEnough();
  }

  expect(promptForRating).toHaveBeenCalledTimes(prompts);
  expect(await cacheApi.getValue(domain, key)).toBe(kept);
});
