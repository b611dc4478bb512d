import { monthsWithRoom } from './months-with-room';

/** Months are written as words, their photos as letters; capitals are chosen. */
function shareOut(words: string, limit: number): string {
  const months = words.split('|').map((items, index) => ({
    id: `${index}`,
    items: [...items],
    selected: true,
  }));
  const isChosen = (id: string) => id === id.toUpperCase();
  const shared = monthsWithRoom(months, limit, isChosen);
  expect(shared.map(({ id }) => id)).toEqual(months.map(({ id }) => id));
  return shared.map(({ items }) => items.join('')).join('|');
}

it.each([
  ['leave alone what has room', 'ABC|D|EF', 3, 'ABC|D|EF'],
  ['share with the emptier month beside them', 'AB|CDEFG|H', 3, 'AB|CDE|FGH'],
  ['share with more of them where one is not enough', 'A|BCDEFGH|I|JK', 3, 'ABC|DEF|GHI|JK'],
  ['do so wherever one is too full', 'ABCD||EF|GHIJ|', 3, 'AB|CD|EF|GH|IJ'],
  ['keep what is not chosen with the photo before it', 'AxByCDz|E', 3, 'AxByC|DzE'],
  ['are equally full where nobody has room', 'ABCDEFGHI|J|K', 2, 'ABCD|EFGH|IJK'],
])('the months of a new calendar %s', (_, words, limit, expected) => {
  expect(shareOut(words, limit)).toBe(expected);
});
