import { Injectable, inject } from '@angular/core';
import { appLocale } from '@/core/tenant';
import { type OfflineText, offlineTexts } from './offline-texts';

const textsByKey = new Map(Object.entries(offlineTexts));

const languages = new Map<string, keyof OfflineText>([
  ['de_AT', 'de'],
  ['de_DE', 'de'],
  ['cs_CZ', 'cs'],
  ['sk_SK', 'sk'],
]);

const defaultLocale = 'de_AT';

/** The texts that the application carries itself, for the time before the download of all others. */
@Injectable({ providedIn: 'root' })
export class OfflineResourceTranslateService {
  private readonly locale = inject(appLocale);

  /** The key itself where there is no text for it. */
  getTranslation(key: string): string {
    return textOf(this.locale().trim() || defaultLocale, key) ?? key;
  }

  getTranslationWithoutDefault(key: string): string | undefined {
    return textOf(this.locale().trim(), key);
  }
}

function textOf(locale: string, key: string): string | undefined {
  const language = languages.get(locale);
  return language && textsByKey.get(key)?.[language];
}
