import assert from 'node:assert/strict';
import { test } from 'node:test';
import { joinTexts } from './all.ts';

test('A text may have one home only', () => {
  const texts = { 'COMMON.OK': { de: 'OK', cs: 'OK', sk: 'OK' } };
  assert.deepEqual(joinTexts({ common: texts }), texts);
  assert.throws(() => joinTexts({ common: texts, dialogs: texts }), /COMMON\.OK.*common.*dialogs/);
});
