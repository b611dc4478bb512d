import assert from 'node:assert/strict';
import { test } from 'node:test';
import { textFor } from './language.ts';

test('lines end neither inside a measure nor after a Slovak word of one letter', () => {
  const text = { de: 'A4 in 10 × 15 cm', cs: '', sk: 'V noci <a href="/">a</a> s 5 % zľavou' };
  const breaks = (tenant: 'AT' | 'SK') => textFor(tenant, text).split(' ');
  assert.deepEqual(breaks('AT'), ['A4', 'in', '10\u00a0×\u00a015\u00a0cm']);
  assert.deepEqual(breaks('SK'), [
    'V\u00a0noci',
    '<a',
    'href="/">a</a>',
    's\u00a05\u00a0%',
    'zľavou',
  ]);
});
