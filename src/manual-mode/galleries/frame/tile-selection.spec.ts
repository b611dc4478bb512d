import { TileSelection } from './tile-selection';

const shown = ['a', 'b', 'c', 'd', 'e'];
const plain = { shiftKey: false, ctrlKey: false, metaKey: false };
const keys = { '': plain, '^': { ...plain, ctrlKey: true }, '⇧': { ...plain, shiftKey: true } };

function newSelection(selected: readonly string[] = [], limit = shown.length) {
  const selection = new TileSelection({
    shownIds: () => shown,
    selectedIds: () => new Set(selected),
    set: (ids) => (selected = ids),
    add: (ids) => (selected = selected.length < limit ? [...selected, ...ids] : selected),
    remove: (ids) => (selected = selected.filter((id) => !ids.includes(id))),
  });
  return { selection, selected: () => selected.join('') };
}

function selectionAfter(clicks: string): string {
  const { selection, selected } = newSelection();
  for (const click of clicks.split(' ')) {
    selection.click(click.slice(-1), keys[click.slice(0, -1) as keyof typeof keys]);
  }
  return selected();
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

it('adds tiles and takes them out again with a finger', () => {
  const media = vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
  expect(selectionAfter('a b c b')).toBe('ac');
  media.mockRestore();
});

it('takes a tile into the selection for what is meant for both, or alone where it is full', () => {
  const { selection, selected } = newSelection(['a'], 2);
  selection.include('b');
  expect(selected()).toBe('ab');
  selection.include('a');
  expect(selected()).toBe('ab');
  selection.include('c');
  expect(selected()).toBe('c');
});
