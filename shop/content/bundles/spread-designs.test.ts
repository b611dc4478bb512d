import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { CenterBox } from '../geometry/model.ts';
import { singlePages } from './page-designs.ts';
import { composedSpreads } from './spread-designs.ts';

const sideAt = (x: number, width: number, height: number) => ({
  page: { x, y: 0, width, height },
  area: { x: x + 18, y: 18, width: width - 36, height: height - 36 },
  textSize: 16,
});

const meet = (a: CenterBox, b: CenterBox): boolean =>
  Math.abs(a.centerX - b.centerX) < (a.width + b.width) / 2 &&
  Math.abs(a.centerY - b.centerY) < (a.height + b.height) / 2;

for (const [width, height] of [
  [213, 303],
  [300, 216],
] as const) {
  test(`Nothing on a designed spread of ${width} × ${height} mm covers the fold or anything else`, () => {
    const [left, right] = [sideAt(0, width, height), sideAt(width, width, height)];
    const designs = [...composedSpreads('page', left, right), ...singlePages('page', left, 12)];
    const fold = { centerX: width, centerY: height / 2, width: 0, height };
    for (const { name, slots } of designs.filter((design) => !design.name.includes('panorama'))) {
      const frames = slots.map(({ pageResource }) => pageResource.framePlacement);
      const covering = [...frames, fold].filter((frame, index) =>
        frames.slice(0, index).some((other) => meet(other, frame)),
      );
      assert.deepEqual(covering, [], name);
    }
  });
}
