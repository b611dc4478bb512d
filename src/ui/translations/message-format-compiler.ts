import { Injectable } from '@angular/core';
import {
  type InterpolatableTranslation,
  type InterpolatableTranslationObject,
  TranslateCompiler,
  type TranslationObject,
} from '@ngx-translate/core';
import { mapValues } from 'es-toolkit';
import type { IntlMessageFormat } from 'intl-messageformat';
import { formatLocaleOf } from '@/core/tenant';

type MessageValues = Readonly<Record<string, string | number | boolean | Date | null | undefined>>;

let MessageFormat: typeof IntlMessageFormat | undefined;

/** To be awaited before texts are shown. The first screens bring their own, without values. */
export async function prepareMessageFormat(): Promise<void> {
  MessageFormat ??= (await import('intl-messageformat')).IntlMessageFormat;
}

/** Understands values, plurals and choices in texts. A text is parsed when it is first shown. */
@Injectable()
export class MessageFormatCompiler extends TranslateCompiler {
  override compile(text: string, locale: string): InterpolatableTranslation {
    if (!/[{'#]/.test(text)) return text;
    let message: IntlMessageFormat | undefined;
    return (values?: MessageValues) => {
      if (!MessageFormat) throw new Error('The message format was not prepared');
      message ??= new MessageFormat(text, formatLocaleOf(locale), undefined, {
        ignoreTag: true,
      });
      return String(message.format(values));
    };
  }

  override compileTranslations(
    texts: TranslationObject,
    locale: string,
  ): InterpolatableTranslationObject {
    return mapValues(texts, (text) =>
      typeof text === 'string' ? this.compile(text, locale) : text,
    );
  }
}
