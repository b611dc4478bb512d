import { TestBed } from '@angular/core/testing';
import {
  provideTranslateCompiler,
  provideTranslateService,
  TranslateService,
} from '@ngx-translate/core';
import { MessageFormatCompiler, prepareMessageFormat } from './message-format-compiler';

beforeAll(prepareMessageFormat);

it.each([
  [
    'cs_CZ',
    '{count, plural, one {# fotka} few {# fotky} other {# fotek}}',
    { count: 3 },
    '3 fotky',
  ],
  ['de_AT', '{count, plural, =1 {Foto} other {Fotos}}', { count: '1' }, 'Foto'],
  ['de_AT', '{count, plural, =1 {Foto} other {Fotos}}', { count: '1.000' }, 'Fotos'],
  ['de_AT', 'Hallo {name}', { name: '<Eva>' }, 'Hallo <Eva>'],
  ['de_AT', "Das gibt's nur <b>hier</b>", undefined, "Das gibt's nur <b>hier</b>"],
  ['de_AT', "Setze '{'Klammern'}'", undefined, 'Setze {Klammern}'],
  ['sk_SK', 'Obyčajný text', undefined, 'Obyčajný text'],
])('%s: %s', (locale, text, values, shown) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ compiler: provideTranslateCompiler(MessageFormatCompiler) }),
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation(locale, { 'A.KEY': text });
  translateService.use(locale);

  expect(translateService.instant('A.KEY', values)).toBe(shown);
});
