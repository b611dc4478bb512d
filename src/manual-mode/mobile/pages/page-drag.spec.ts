import { signal } from '@angular/core';
import { PageDrag } from './page-drag';

const kinds = ['cover', 'page-first', 'page', 'page', 'page', 'page-last'];

it.each([
  { what: 'to the place before another page', from: 2, before: 4, comes: 4 },
  { what: 'behind all others', from: 2, before: 5, comes: 5 },
  { what: 'not to its own place', from: 3, before: 3, comes: undefined },
  { what: 'not behind itself', from: 3, before: 4, comes: undefined },
  { what: 'not between the cover and its first page', from: 3, before: 1, comes: undefined },
  { what: 'not behind the last page', from: 3, before: 6, comes: undefined },
])('takes a page $what', ({ from, before, comes }) => {
  const drag = new PageDrag(signal(kinds));
  drag.start(from);
  drag.moveBefore(before);
  expect(drag.target()).toBe(comes);
});

it('leaves covers and the pages at both ends where they are', () => {
  const drag = new PageDrag(signal(kinds));
  expect(kinds.filter((_, index) => drag.canStart(index))).toEqual(['page', 'page', 'page']);
});
