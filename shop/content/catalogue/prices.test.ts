import assert from 'node:assert/strict';
import { test } from 'node:test';
import { priceList } from './prices.ts';

const now = new Date(2026, 11, 30, 15, 0);

function reducedPriceAt(time: Date, productKey: string): number | undefined {
  const list = priceList('CZ', now).products.find((entry) => entry.productKey === productKey);
  return list?.prices.find(
    ({ promotionPrice, validFrom, validTo }) =>
      promotionPrice !== undefined &&
      new Date(validFrom) <= time &&
      (!validTo || time <= new Date(validTo)),
  )?.promotionPrice;
}

const daysLater = (days: number, hours = 15) => new Date(2026, 11, 30 + days, hours, 30);

const cases = [
  { key: 'SILK_A4P_50', time: now, price: 1199, when: 'during its promotion' },
  { key: 'SILK_A4P_50', time: daysLater(9, 23), price: 1199, when: 'on the last evening' },
  { key: 'SILK_A4P_50', time: daysLater(10, 0), price: undefined, when: 'on the morning after' },
  { key: 'CAL_A4P', time: now, price: undefined, when: 'before its promotion' },
  { key: 'CAL_A4P', time: daysLater(8), price: 389, when: 'a week later' },
  { key: 'POSTER_A3', time: now, price: undefined, when: 'after its promotion' },
];
for (const { key, time, price, when } of cases) {
  test(`${key} costs ${price ?? 'as much as always'} ${when}`, () => {
    assert.equal(reducedPriceAt(time, key), price);
  });
}
