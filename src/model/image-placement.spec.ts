import { produce } from 'immer';
import { Degree } from '@/core/geometry/units';
import {
  borderWidthScaled,
  BorderType,
  defaultSimpleBorder,
  ImagePlacement,
  imagePlacementsEqual,
  isBorderVisible,
  noBorder,
} from './image-placement';

const whole = ImagePlacement.forFullImage({ width: 400, height: 300 });

it('shows a full image unturned, unmirrored and without a border', () => {
  const { imageRotation, scaleX, mirroredX, mirroredY, border, frameAspectRatio } = whole;
  expect({ imageRotation, scaleX, mirroredX, mirroredY, border }).toEqual({
    imageRotation: 0,
    scaleX: 1,
    mirroredX: false,
    mirroredY: false,
    border: noBorder,
  });
  expect(frameAspectRatio.value).toBeCloseTo(4 / 3);
});

it('is changed in a draft like any other record, never in place', () => {
  const before = ImagePlacement.forFullImage({ width: 400, height: 300 });
  const { placement } = produce({ placement: before }, (draft) => {
    draft.placement.frameRotation = Degree(90);
    draft.placement.frameAspectRatio.value = 1;
  });
  expect([before.frameRotation, before.frameAspectRatio.value]).toEqual([0, 4 / 3]);
  expect([placement.frameRotation, placement.frameAspectRatio.value]).toEqual([90, 1]);
  expect(placement.mirroredX).toBe(false);
});

it('compares borders exactly and frames to two decimals', () => {
  const framed = (width: number) =>
    new ImagePlacement({ ...whole, border: { ...defaultSimpleBorder, width } });
  expect(imagePlacementsEqual(framed(3), framed(3))).toBe(true);
  expect(imagePlacementsEqual(framed(3), framed(3.0001))).toBe(false);
  expect(
    imagePlacementsEqual(whole, ImagePlacement.forFullImage({ width: 400, height: 300.5 })),
  ).toBe(true);
  expect(imagePlacementsEqual(whole, undefined)).toBe(false);
  expect(imagePlacementsEqual(undefined, undefined)).toBe(true);
});

it('gives a missing border the default width at every scale', () => {
  expect(borderWidthScaled(undefined, 2)).toBe(3);
  expect(borderWidthScaled(defaultSimpleBorder, 2)).toBe(1.5);
});

it('shows a simple border only when it has a width', () => {
  const complex = { type: BorderType.COMPLEX, width: 0, color: '', borderBundleId: 'b' } as const;
  expect(isBorderVisible({ ...defaultSimpleBorder, width: 0 })).toBe(false);
  expect([noBorder, defaultSimpleBorder, complex].map(isBorderVisible)).toEqual([
    false,
    true,
    true,
  ]);
});
