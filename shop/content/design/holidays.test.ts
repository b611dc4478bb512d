import assert from 'node:assert/strict';
import { test } from 'node:test';
import { easterSunday, holidayNames, holidaySets } from './holidays.ts';

test('The public holidays know when Easter is', () => {
  const dates = [2024, 2025, 2027, 2038].map((year) => easterSunday(year).toISOString());
  assert.deepEqual(
    dates.map((date) => date.slice(0, 10)),
    ['2024-03-31', '2025-04-20', '2027-03-28', '2038-04-25'],
  );
});

test('The public holidays cover this year and the next three, each with a name', () => {
  const [set] = holidaySets('SK', new Date(2027, 5, 1));
  assert.deepEqual(Object.keys(set?.holidays ?? {}), ['2027', '2028', '2029', '2030']);
  assert.equal(set?.holidays['2027']?.['GOOD_FRIDAY'], '2027-03-26');
  const names = Object.keys(holidayNames('SK').HOLIDAY);
  assert.deepEqual(Object.keys(set?.holidays['2030'] ?? {}), names);
});
