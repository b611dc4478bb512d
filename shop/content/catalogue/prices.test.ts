import assert from 'node:assert/strict';
import { describe, it } from 'node:test';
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

describe('The price list', () => {
  const cases = [
    { key: 'SILK_A4P_50', time: now, price: 1199, when: 'while it runs' },
    { key: 'SILK_A4P_50', time: daysLater(9, 23), price: 1199, when: 'until its last evening' },
    { key: 'SILK_A4P_50', time: daysLater(10, 0), price: undefined, when: 'but not after it' },
    { key: 'CAL_A4P', time: now, price: undefined, when: 'but not before it begins' },
    { key: 'CAL_A4P', time: daysLater(8), price: 389, when: 'from next week on' },
    { key: 'POSTER_A3', time: now, price: undefined, when: 'but not when it is over' },
  ];
  for (const { key, time, price, when } of cases) {
    it(`reduces ${key} ${when}`, () => {
      assert.equal(reducedPriceAt(time, key), price);
    });
  }
});
