import { Injectable } from '@angular/core';
import {
  type InterpolatableTranslation,
  type InterpolatableTranslationObject,
  TranslateCompiler,
  type TranslationObject,
} from '@ngx-translate/core';
import { mapValues } from 'es-toolkit';
import { IntlMessageFormat } from 'intl-messageformat';
import { formatLocaleOf } from '@/core/tenant';

type MessageValues = Readonly<Record<string, string | number | boolean | Date | null | undefined>>;

/** Understands values, plurals and choices in texts. A text is parsed when it is first shown. */
@Injectable()
export class MessageFormatCompiler extends TranslateCompiler {
  override compile(text: string, locale: string): InterpolatableTranslation {
    if (!/[{'#]/.test(text)) return text;
    let message: IntlMessageFormat | undefined;
    return (values?: MessageValues) => {
      message ??= new IntlMessageFormat(text, formatLocaleOf(locale), undefined, {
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
