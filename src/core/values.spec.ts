import { fileNameOf } from './values';

it.each([
  ['a/b\\c', 'b\\c'],
  ['a\\b', 'b'],
  ['a', 'a'],
])('the last part of "%s" is "%s"', (name, fileName) => {
  expect(fileNameOf({ name })).toBe(fileName);
});
