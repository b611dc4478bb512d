import { TileSelection } from './tile-selection';

const shown = ['a', 'b', 'c', 'd', 'e'];
const plain = { shiftKey: false, ctrlKey: false, metaKey: false };
const keys = { '': plain, '^': { ...plain, ctrlKey: true }, '⇧': { ...plain, shiftKey: true } };

function selectionAfter(clicks: string): string {
  let selected: readonly string[] = [];
  const selection = new TileSelection({
    shownIds: () => shown,
    selectedIds: () => new Set(selected),
    set: (ids) => (selected = ids),
    add: (ids) => (selected = [...selected, ...ids]),
    remove: (ids) => (selected = selected.filter((id) => !ids.includes(id))),
  });
  for (const click of clicks.split(' ')) {
    selection.click(click.slice(-1), keys[click.slice(0, -1) as keyof typeof keys]);
  }
  return selected.join('');
}

it.each([
  ['a b', 'b'],
  ['a ^c', 'ac'],
  ['a ^c a', ''],
  ['a ^c ^a', 'c'],
  ['⇧d', 'd'],
  ['⇧d ⇧b', 'bcd'],
  ['b ⇧d ⇧a', 'ab'],
  ['b ⇧d ^c ⇧e', 'bcde'],
])('clicks on %s select "%s"', (clicks, selected) => {
  expect(selectionAfter(clicks)).toBe(selected);
});
