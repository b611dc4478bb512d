import { TestBed } from '@angular/core/testing';
import {
  type NativeTranslation,
  TranslationSyncApi,
} from '@/core/platform-services/translation-sync-api';
import { setAppTenantAndLocale } from '@/core/tenant';
import { TranslationSyncService } from './translation-sync-service';

afterEach(() => setAppTenantAndLocale('', ''));

it.each([
  ['', []],
  ['cs_CZ', ['channelName', 'title', 'text'].map((name) => `scanner.notification.${name}`)],
])('in the locale "%s" the device is given the texts %j', async (locale, expected) => {
  const sent: NativeTranslation[] = [];
  const updateTranslations = async (texts: NativeTranslation[]) => void sent.push(...texts);
  TestBed.configureTestingModule({
    providers: [{ provide: TranslationSyncApi, useValue: { updateTranslations } }],
  });
  setAppTenantAndLocale('', locale);
  await TestBed.inject(TranslationSyncService).onAppInit();
  expect(sent.map(({ id }) => id)).toEqual(expected);
});
