import assert from 'node:assert/strict';
import { test } from 'node:test';
import { priceList } from './prices.ts';

const products = ['SILK_A4P_50', 'CAL_SQ', 'ECAL_A4P', 'POSTER_A3'];
const noonAfter = (days: number) => new Date(2026, 11, 28 + days, 12);

/** What a list that is renewed each week says on a day. */
function priceOn(day: number, productKey: string) {
  const list = priceList('AT', noonAfter(day - (day % 7)));
  const prices = list.products.find((entry) => entry.productKey === productKey)?.prices ?? [];
  const valid = prices.filter(
    ({ validFrom, validTo = '9999' }) =>
      validFrom <= noonAfter(day).toISOString() && noonAfter(day).toISOString() <= validTo,
  );
  const { price = 0, promotionPrice = price, formattedOmnibusPrice = '' } = valid.at(-1) ?? {};
  return { paid: promotionPrice, isReduced: promotionPrice < price, lowest: formattedOmnibusPrice };
}

test('one product is always reduced, and truly names its lowest price of thirty days', () => {
  for (let day = 60; day < 200; day++) {
    const reduced = products.filter((key) => priceOn(day, key).isReduced);
    assert.equal(reduced.length, 1, `on day ${day}`);
    const [key = ''] = reduced;
    let start = day;
    while (priceOn(start - 1, key).isReduced) start--;
    const before = Array.from({ length: 30 }, (_, index) => priceOn(start - 1 - index, key).paid);
    const lowest = Number(priceOn(day, key).lowest.replace(/\s€/, '').replace(',', '.'));
    assert.equal(lowest, Math.min(...before));
  }
});
