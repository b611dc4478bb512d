import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** The text before and after a link whose place in the sentence is up to the language. */
export function textAroundLink(key: string, placeholder: string) {
  const text = String(inject(TranslateService).instant(key, { [placeholder]: placeholder }));
  const [before = '', after = ''] = text.split(placeholder);
  return { before, after };
}
