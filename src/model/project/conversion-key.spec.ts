import { haveSameConversionKey } from './conversion-key';

it.each([
  ['the same key', { conversionKey: 'gold' }, { conversionKey: 'gold' }, true],
  ['other keys', { conversionKey: 'gold' }, { conversionKey: 'silver' }, false],
  ['empty keys', { conversionKey: '' }, { conversionKey: '' }, false],
  ['no keys', {}, {}, false],
])('things with %s', (_, a, b, areSame) => {
  expect(haveSameConversionKey(a, b)).toBe(areSame);
});
