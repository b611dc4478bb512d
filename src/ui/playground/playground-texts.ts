import type { TranslateService } from '@ngx-translate/core';
import { texts as common } from '../../../shop/content/texts/common';
import { texts as controls } from '../../../shop/content/texts/controls';
import { texts as dialogs } from '../../../shop/content/texts/dialogs';

export const languages = ['de', 'at', 'cs', 'sk'] as const;
export type Language = (typeof languages)[number];

/** Gives the shop's texts for the controls to the translation service, in all languages. */
export function addTexts(translate: TranslateService): void {
  for (const language of languages) {
    const entries = Object.entries({ ...common, ...controls, ...dialogs });
    const texts = entries.map(([key, text]) => [
      key,
      language === 'at' ? (text.at ?? text.de) : text[language],
    ]);
    translate.setTranslation(language, Object.fromEntries(texts));
  }
}
