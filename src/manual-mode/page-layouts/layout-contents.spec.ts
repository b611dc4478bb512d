import { at } from '../testing/documents';
import { frameSlot, newPageLayout } from '../testing/page-layouts';
import { layoutContents } from './layout-contents';

const layout = (photos: number, singlePageLayout = false) =>
  newPageLayout(
    Array.from({ length: photos }, (_, index) => frameSlot(`${index}`, at(50, 50))),
    { singlePageLayout },
  );

it('numbers only layouts that hold the same', () => {
  const layouts = [layout(2), layout(1), layout(4, true)];
  const contents = layoutContents(layouts);
  expect(layouts.map((each) => contents.get(each))).toEqual([
    { photos: 2, hasText: false, place: 1 },
    { photos: 1, hasText: false, place: 0 },
    { photos: 2, hasText: false, place: 2 },
  ]);
});
