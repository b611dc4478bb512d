import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { omit } from 'es-toolkit';
import { page } from 'vitest/browser';
import { AppVersion } from '@/core/app-version';
import { CacheDomain } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { UserSupportFlags } from '@/core/user-support';
import { StaticResourceService } from '@/resources/static-resource-service';
import { Portal } from '@/ui/portal/portal';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { WhatsNewService } from './whats-new-service';

const { APP_INFO } = CacheDomain;
const { FIRST_APP_OPEN, WHATS_NEW_SHOWN } = UserSupportFlags;

const TEXTS = {
  'COMMON.ALRIGHT': 'Alles klar',
  'WHATS_NEW.1_9.TITLE': 'Neun',
  'WHATS_NEW.1_9.DESCRIPTION': 'Mehr Rahmen',
  'WHATS_NEW.1_9.PREVIEW_IMAGE_ID': 'frames',
  'WHATS_NEW.1_14.TITLE': 'Vierzehn',
  'WHATS_NEW.1_14.DESCRIPTION': 'Mehr Farben',
  'WHATS_NEW.1_15.TITLE': 'Ohne Beschreibung',
  'WHATS_NEW.1_16.TITLE': 'Sechzehn',
  'WHATS_NEW.1_16.DESCRIPTION': 'Noch nicht da',
};

async function setUp(
  texts: Record<string, string>,
  appInfo: readonly (readonly [string, string])[] = [],
) {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: VersionApi, useValue: { appVersion: new AppVersion('1.15.2') } },
      {
        provide: StaticResourceService,
        useValue: { getResourceUrl: () => Promise.reject(new Error('missing')) },
      },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('de_AT', texts);
  translateService.use('de_AT');
  const cacheApi = TestBed.inject(CacheApi);
  for (const [key, value] of appInfo) await cacheApi.setValue(APP_INFO, key, value);
  await TestBed.createComponent(Portal).whenStable();
  return {
    service: TestBed.inject(WhatsNewService),
    readShown: () => cacheApi.getValue(APP_INFO, WHATS_NEW_SHOWN),
  };
}

const confirm = () => page.getByRole('button', { name: 'Alles klar' }).click();

describe('the news of a release', () => {
  it('show once after an update, the newest complete ones', async () => {
    const { service, readShown } = await setUp(TEXTS, [[WHATS_NEW_SHOWN, '1_9']]);

    const shown = service.showWhatsNewDialogIfNeeded();
    await expect.element(page.getByText('Mehr Farben')).toBeVisible();
    await confirm();
    await shown;
    expect(await readShown()).toBe('1_14');

    await service.showWhatsNewDialogIfNeeded();
  });

  it.each([
    { device: 'new', texts: TEXTS, appInfo: [[FIRST_APP_OPEN, 'true'] as const], stored: '1_14' },
    { device: 'without news', texts: {}, appInfo: [], stored: '1_15' },
  ])('stay away from a device that is $device', async ({ texts, appInfo, stored }) => {
    const { service, readShown } = await setUp(texts, appInfo);
    await service.showWhatsNewDialogIfNeeded();
    expect(await readShown()).toBe(stored);
  });

  it('open without their picture when it is missing', async () => {
    const { service } = await setUp(omit(TEXTS, ['WHATS_NEW.1_14.TITLE']));
    const shown = service.showLatestWhatsNewDialog();
    await expect.element(page.getByText('Mehr Rahmen')).toBeVisible();
    await confirm();
    await shown;
  });
});
