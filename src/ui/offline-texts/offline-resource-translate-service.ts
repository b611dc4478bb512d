import { Injectable, inject } from '@angular/core';
import { appLocale, languageOfLocale, LOCALE_DE_AT } from '@/core/tenant';
import { offlineTexts } from './offline-texts';

const textsByKey = new Map(Object.entries(offlineTexts));

/** The texts that the application carries itself, for the time before the download of all others. */
@Injectable({ providedIn: 'root' })
export class OfflineResourceTranslateService {
  private readonly locale = inject(appLocale);

  /** The key itself where there is no text for it. */
  getTranslation(key: string): string {
    return textOf(this.locale().trim() || LOCALE_DE_AT, key) ?? key;
  }

  getTranslationWithoutDefault(key: string): string | undefined {
    return textOf(this.locale().trim(), key);
  }
}

function textOf(locale: string, key: string): string | undefined {
  const language = languageOfLocale(locale);
  return language && textsByKey.get(key)?.[language];
}
