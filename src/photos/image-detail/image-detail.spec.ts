import type { Section } from '@/core/project-model/layout';
import { imageNavigationOrder } from './image-detail-store';
import { isSwipe } from './swipe-decision';

describe('the way from photo to photo', () => {
  const sections: Section[] = [
    { id: 'A', selected: true, items: ['1', '2', '3'] },
    { id: 'B', selected: false, items: ['4', '5'] },
  ];
  const library = new Map(
    ['1', '2', '3', '4', '5'].map((id) => [id, { selected: id !== '2' }] as const),
  );

  it.each([
    { showsAll: true, current: '1', order: '12345' },
    { showsAll: false, current: '1', order: '13' },
    { showsAll: false, current: '2', order: '123' },
  ])('passes over what is left out, but for the photo on screen: $order', (walk) => {
    const order = imageNavigationOrder(library, sections, walk.showsAll, walk.current);
    expect(order.join('')).toBe(walk.order);
  });
});

it.each([
  { distance: -33, duration: 5000, counts: true },
  { distance: 5, duration: 100, counts: true },
  { distance: -5, duration: 250, counts: false },
  { distance: 2.5, duration: 10, counts: false },
])('tells swipes from other moves: $distance % in $duration ms', (swipe) => {
  expect(isSwipe(swipe)).toBe(swipe.counts);
});
