import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Section } from '@/model/project/layout';
import { newPhotoEntry } from '../testing/photo-fixture';
import { imageNavigationOrder } from './image-detail-store';
import { PhotoSlides } from './photo-slides';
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

it('follows the first finger only', () => {
  const photo = newPhotoEntry('a');
  let moves = 0;
  const { nativeElement } = TestBed.createComponent(PhotoSlides, {
    bindings: [inputBinding('photo', () => photo), outputBinding('gotoPrevious', () => moves++)],
  });
  const slides = nativeElement as HTMLElement;
  slides.setPointerCapture = () => undefined;
  const touch = (type: string, clientX: number, isPrimary: boolean) =>
    slides.dispatchEvent(new PointerEvent(type, { clientX, isPrimary }));

  touch('pointerdown', 10, true);
  touch('pointerup', 900, false);
  expect(moves).toBe(0);
  touch('pointerup', 900, true);
  expect(moves).toBe(1);

  touch('pointerdown', 10, true);
  touch('pointerdown', 5, false);
  touch('pointermove', 900, true);
  touch('pointerup', 900, true);
  expect(moves).toBe(1);
});
