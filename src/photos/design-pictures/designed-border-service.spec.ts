import { borderVariantForAspectRatio } from './designed-border-service';

const variant = (borderFileId: string, from = -Infinity, to = Infinity) => ({
  borderFileId,
  maskFileId: 'mask',
  width: 1,
  height: 1,
  aspectRatioStartInclusive: from,
  aspectRatioEndExclusive: to,
});
const upright = variant('upright', -Infinity, 1);
const wide = variant('wide', 1, 2);

it.each([
  [50, 100, [upright, wide], 'upright'],
  [100, 100, [upright, wide], 'wide'],
  [100, 50, [upright], 'upright'],
])('a frame of %d by %d gets the border made for its shape', (width, height, variants, id) => {
  const metadata = { borderVariants: variants, rotatesOnOrientationChange: false };
  expect(borderVariantForAspectRatio(metadata, { width, height }).borderFileId).toBe(id);
});

it.each([
  [[], 'Invalid border metadata, no border variants found'],
  [[upright, wide], 'No border variant found for placement aspect ratio 2'],
])('a border that was made for no such frame is an error', (borderVariants, message) => {
  const metadata = { borderVariants, rotatesOnOrientationChange: false };
  expect(() => borderVariantForAspectRatio(metadata, { width: 2, height: 1 })).toThrow(message);
});
