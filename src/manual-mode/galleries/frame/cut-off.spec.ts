import { gapThatCutsOff } from './cut-off';

const row = (count: number, size: number, gap: number) =>
  Array.from({ length: count }, (_, index) => {
    const left = index * (size + gap);
    return { left, right: left + size };
  });

it.each([
  { what: 'leaves a row that fits', end: 336, expected: [4] },
  { what: 'leaves a row whose last element is cut off well', end: 300, expected: [4] },
  { what: 'pushes an element out that is seen nearly whole', end: 330, expected: [4 + 10 / 3] },
  { what: 'pushes the one before out where too little is seen', end: 280, expected: [4 + 28 / 3] },
  { what: 'leaves a row with room for one element', end: 70, expected: [4] },
])('$what', ({ end, expected }) => {
  expect([gapThatCutsOff(row(5, 64, 4), end, 4)]).toEqual(expected);
});
