import { range } from 'es-toolkit';
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { calendarProducts } from '../catalogue/calendars.ts';
import { layoutOf, sidesOf } from '../projects/pages.ts';
import { calendarTemplates } from './calendar-templates.ts';

const weeks = range(42).map((cell) => `w${Math.floor(cell / 7) + 1}-d${(cell % 7) + 1}`);
const list = range(31).map((day) => `m-d${day + 1}`);

for (const [id, template] of calendarTemplates) {
  test(`${id} has one place for each day`, () => {
    const places = [...template.matchAll(/ id="((?:w\d-d|m-d)\d+)"/g)].map(([, place]) => place);
    assert.deepEqual(places, places.length === list.length ? list : weeks);
  });
}

test('However long a special day is called, it leaves the days free', () => {
  const numbersIn = (text: string, attributes: string) =>
    [...text.matchAll(new RegExp(attributes, 'g'))].map((found) => found.slice(1).map(Number));
  for (const [id, template] of calendarTemplates) {
    const footers = numbersIn(
      template,
      '<foreignObject x="(\\d+)" y="(\\d+)" width="(\\d+)" height="(\\d+)"',
    );
    const days = numbersIn(template, ' id="(?:w\\d-d|m-d)\\d+" x="(\\d+)" y="(\\d+)"');
    assert.ok(footers.length > 0 && days.length > 0, id);
    for (const [left = 0, top = 0, width = 0, height = 0] of footers) {
      const covered = days.find(
        ([x = 0, y = 0]) => x > left && x < left + width && y > top && y < top + height,
      );
      assert.equal(covered, undefined, id);
    }
  }
});

test('Photos and month grids share the pages of all calendars without touching', () => {
  for (const product of calendarProducts) {
    const page = layoutOf(product, 'calendar-page');
    for (const { id, innerPageLayoutRegionSetId, svgPosition } of product.calendariums) {
      const [photos] = sidesOf(product, page, innerPageLayoutRegionSetId);
      assert.ok(photos, id);
      const { x, y, width, height } = photos.area;
      const left = svgPosition.centerX - svgPosition.width / 2;
      const top = svgPosition.centerY - svgPosition.height / 2;
      assert.ok(x + width < left || y + height < top, `${id} of ${product.key}`);
      assert.ok(left + svgPosition.width < page.bounds.width, `${id} of ${product.key}`);
      assert.ok(top + svgPosition.height < page.bounds.height, `${id} of ${product.key}`);
    }
  }
});
