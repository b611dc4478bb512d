import assert from 'node:assert/strict';
import { test } from 'node:test';
import { tenants } from '../language.ts';
import { easterSunday, holidayNames, holidaySets } from './holidays.ts';

test('The public holidays know when Easter is', () => {
  const dates = [2024, 2025, 2027, 2038].map((year) => easterSunday(year).toISOString());
  assert.deepEqual(
    dates.map((date) => date.slice(0, 10)),
    ['2024-03-31', '2025-04-20', '2027-03-28', '2038-04-25'],
  );
});

test('The public holidays cover this year and the next four, each day once and with a name', () => {
  for (const tenant of tenants) {
    const [set] = holidaySets(tenant, new Date(2027, 5, 1));
    const years = Object.entries(set?.holidays ?? {});
    assert.deepEqual(
      years.map(([year]) => year),
      ['2027', '2028', '2029', '2030', '2031'],
    );
    for (const [year, holidays] of years) {
      const days = Object.values(holidays);
      assert.equal(new Set(days).size, days.length, `${tenant} ${year}`);
      assert.deepEqual(Object.keys(holidays), Object.keys(holidayNames(tenant).HOLIDAY));
    }
  }
});

test('The public holidays that follow Easter fall on their weekdays', () => {
  const [set] = holidaySets('AT', new Date(2027, 5, 1));
  const { ASCENSION, WHIT_MONDAY, CORPUS_CHRISTI } = set?.holidays['2028'] ?? {};
  assert.deepEqual(
    [ASCENSION, WHIT_MONDAY, CORPUS_CHRISTI],
    ['2028-05-25', '2028-06-05', '2028-06-15'],
  );
});
