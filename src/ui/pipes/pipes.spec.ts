import type { PipeTransform } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { setAppTenantAndLocale } from '@/core/tenant';
import { travelTo } from '@/core/testing/time-zone';
import { LvCountryName } from './country-name';
import { LvCurrencyPipe } from './currency';
import { LvDate, LvDateTime } from './date-time';
import { DistinctUntilChanged } from './distinct-until-changed';
import { LvNumberThousandDividerPipe } from './number-thousand-divider';
import {
  LvPhotoFormatDescriptionTranslate,
  LvPhotoFormatSubtitleTranslate,
} from './photo-format-texts';
import { Safe, type SafeContext } from './safe';

const create = <Value>(pipe: new () => Value): Value =>
  TestBed.runInInjectionContext(() => new pipe());

describe('prices and numbers', () => {
  it.each([
    ['DE', 'de_DE', 1234, undefined, '1.234,00 €'],
    ['DE', 'de_DE', 3, true, '+ 3,00 €'],
    ['AT', 'de_AT', 12.345, false, '12,345 €'],
    ['CZ', 'cs_CZ', 1234, undefined, '1 234,00 Kč'],
  ])('writes prices of tenant %s as its customers do', (tenant, locale, price, plus, text) => {
    setAppTenantAndLocale(tenant, locale);
    const written = create(LvCurrencyPipe).transform(price, plus);
    expect(written.replaceAll(/\s/g, ' ')).toBe(text);
    expect(written).not.toContain(' ');
  });

  it('fails for a tenant without a currency', () => {
    setAppTenantAndLocale('XX', 'de_DE');
    expect(() => create(LvCurrencyPipe)).toThrow('No currency configuration for tenant XX');
  });
});

it.each([
  ['AT', 'de_AT', '2.000', '5.3.2024', '05.03.2024', '5.3.2024, 09:07'],
  ['DE', 'de_DE', '2.000', '5.3.2024', '05.03.2024', '5.3.2024, 09:07'],
  ['CZ', 'cs_CZ', '2 000', '5. 3. 2024', '05. 03. 2024', '5. 3. 2024, 09:07'],
  ['SK', 'sk_SK', '2 000', '5. 3. 2024', '05. 03. 2024', '5. 3. 2024, 09:07'],
])('numbers and dates are written as people in %s do', (tenant, locale, ...texts) => {
  setAppTenantAndLocale(tenant, locale);
  const morning = new Date(2024, 2, 5, 9, 7, 3);
  const written = [
    create(LvNumberThousandDividerPipe).transform(2000),
    create(LvDate).transform(morning),
    create(LvDate).transform(morning, '2-digit'),
    create(LvDateTime).transform(morning),
  ];
  expect(written.map((text) => text.replaceAll(/\s/g, ' '))).toEqual(texts);
});

it('a day is written as the same one after a journey east', async () => {
  setAppTenantAndLocale('AT', 'de_AT');
  await travelTo('America/Los_Angeles');
  const date = create(LvDate);
  await travelTo('Asia/Tokyo');
  const written = [date.transform('2027-01-06'), date.transform(new Date(2027, 0, 6))];
  expect(written).toEqual(['6.1.2027', '6.1.2027']);
});

describe('countries', () => {
  it('are written in the language of the application', () => {
    setAppTenantAndLocale('AT', 'de_AT');
    expect(create(LvCountryName).transform('AUT')).toBe('Österreich');
    expect(create(LvCountryName).transform('XYZ')).toBe('XYZ');
    setAppTenantAndLocale('SK', 'sk_SK');
    expect(create(LvCountryName).transform('AUT')).toBe('Rakúsko');
  });
});

describe('texts of photo formats', () => {
  const fixed = { contentArea: { width: { from: 90, to: 90 } } };
  const variable = { contentArea: { width: { from: 90, to: 160 } } };

  it.each([
    ['ideal', fixed, 'FIXED_LENGTH', 'IDEAL_FORMAT.FIXED_LENGTH.DESCRIPTION'],
    ['ideal', variable, 'VARIABLE_LENGTH', 'IDEAL_FORMAT.VARIABLE_LENGTH.DESCRIPTION'],
    ['classic', variable, 'FIXED_LENGTH', 'CLASSIC_FORMAT.DESCRIPTION'],
  ])('tells what an %s print will look like', (type, variant, subtitle, description) => {
    const providers = [{ provide: TranslateService, useValue: { instant: (key: string) => key } }];
    TestBed.configureTestingModule({ providers });
    const textOf = (pipe: new () => PipeTransform) =>
      String(create(pipe).transform({ type }, variant)).replace('PHOTO_FORMAT_SELECTION.', '');
    expect(textOf(LvPhotoFormatSubtitleTranslate)).toBe(subtitle);
    expect(textOf(LvPhotoFormatDescriptionTranslate)).toBe(description);
  });
});

describe('distinctUntilChanged', () => {
  it('keeps an object while another one says the same', () => {
    const pipe = new DistinctUntilChanged();
    const first = pipe.transform({ rows: [1, 2] });
    expect(pipe.transform({ rows: [1, 2] })).toBe(first);
    expect(pipe.transform({ rows: [1, 3] })).toEqual({ rows: [1, 3] });
  });
});

describe('safe', () => {
  it('trusts only what it is told to trust', () => {
    const pipe = create(Safe);
    expect(pipe.transform('', 'html')).toBeUndefined();
    expect(String(pipe.transform('<b>x</b>', 'html'))).toContain('<b>x</b>');
    expect(() => pipe.transform('x', 'other' as SafeContext)).toThrow(
      'Unable to bypass security for invalid type: other',
    );
  });
});
