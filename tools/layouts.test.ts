import assert from 'node:assert/strict';
import { test } from 'node:test';
import { predefinedStyles } from '../shop/content/design/styles.ts';
import { laidOutProducts, layOut, suggestedLayout, type SampleSheet } from './sample-layouts.ts';

function isShownWhole({ width, height, photos }: SampleSheet): boolean {
  return photos.every(
    (box) => Math.min(box.x, box.y, width - box.x - box.width, height - box.y - box.height) > 0,
  );
}

for (const product of laidOutProducts) {
  test(`${product.key} can be laid out in every style, whatever the number of photos`, () => {
    for (const style of predefinedStyles) {
      for (const photos of [0, 40, 500]) {
        const { sheets } = layOut(product, style, photos);
        assert.ok(sheets.every(isShownWhole), `${style.name} with ${photos} photos`);
      }
    }
  });
}

for (const product of laidOutProducts.filter(({ type }) => type === 'book')) {
  test(`A new ${product.key} shows all photos and has no empty sheet`, () => {
    for (const photos of [16, 30, 64, 100]) {
      const { sheets, unplacedPhotos } = suggestedLayout(product, photos);
      const empty = sheets.filter((sheet) => sheet.photos.length === 0).length;
      assert.deepEqual({ photos, empty, unplacedPhotos }, { photos, empty: 0, unplacedPhotos: 0 });
    }
  });
}
