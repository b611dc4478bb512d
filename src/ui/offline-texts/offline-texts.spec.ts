import { TestBed } from '@angular/core/testing';
import { setAppTenantAndLocale } from '@/core/tenant';
import { OfflineResourceTranslateService } from './offline-resource-translate-service';
import { offlineTexts } from './offline-texts';

describe('OfflineResourceTranslateService', () => {
  const KEY = 'NO_INTERNET.TITLE';

  it.each([
    ['', 'Keine Internetverbindung', undefined],
    ['  ', 'Keine Internetverbindung', undefined],
    ['de_DE', 'Keine Internetverbindung', 'Keine Internetverbindung'],
    ['cs_CZ', 'Žádné připojení', 'Žádné připojení'],
    ['en_GB', KEY, undefined],
  ])('speaks before and after the locale "%s" is set', (locale, text, textWithoutDefault) => {
    setAppTenantAndLocale('', locale);
    const service = TestBed.inject(OfflineResourceTranslateService);
    expect(service.getTranslation(KEY)).toBe(text);
    expect(service.getTranslationWithoutDefault(KEY)).toBe(textWithoutDefault);
  });

  it('answers an unknown key with itself, and an empty text with the empty text', () => {
    setAppTenantAndLocale('AT', 'de_AT');
    const service = TestBed.inject(OfflineResourceTranslateService);
    expect(service.getTranslation('toString')).toBe('toString');
    expect(service.getTranslationWithoutDefault('toString')).toBeUndefined();
    expect(service.getTranslationWithoutDefault('SCANNER.NOTIFICATION.TEXT')).toBe('');
  });

  it('carries all 58 texts', () => {
    expect(Object.keys(offlineTexts)).toHaveLength(58);
  });
});
