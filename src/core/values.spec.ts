import { fileNameOf } from './values';

it.each([
  ['a/b\\c', 'b\\c'],
  ['a\\b', 'b'],
  ['a', 'a'],
])('names the album at "%s" "%s"', (name, fileName) => {
  expect(fileNameOf({ name })).toBe(fileName);
});
