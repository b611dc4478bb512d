import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { IDENTITY_MATRIX, type Matrix } from '@/core/geometry/matrix';
import { Degree } from '@/core/geometry/units';
import { ImagePlacement, imagePlacementsEqual, noBorder } from '@/model/image-placement';
import {
  cropOptionsOfPaper,
  CUSTOM_CROP_1_1,
  CUSTOM_CROP_2_3,
  CUSTOM_CROP_3_2,
  detectCropOption,
  MANUAL_CROP,
  ORIGINAL_CROP,
} from './crop-option';
import { PhotoCropper } from './photo-cropper';

const photo = { width: 3000, height: 2000 };

function placed(ratio = 1.5, rotation = 0, imageTransformation: Matrix = IDENTITY_MATRIX) {
  return new ImagePlacement({
    imageTransformation,
    frameAspectRatio: new AspectRatio(ratio),
    frameRotation: Degree(rotation),
    border: noBorder,
  });
}

function edit(placement = placed(), { isFixed = false, useFrameRotation = true } = {}) {
  return new PhotoCropper(photo, placement, { isFixed, useFrameRotation });
}

const resultOf = ({ imagePlacement }: PhotoCropper) => {
  const { imageTransformation: m, frameAspectRatio, frameRotation } = imagePlacement;
  const numbers = [m.a, m.b, m.c, m.d, m.e, m.f, frameAspectRatio.value, frameRotation];
  return numbers.map((number) => Math.round(number * 1000) / 1000 + 0);
};

const rounded = ({
  x,
  y,
  width,
  height,
}: PhotoCropper['window'] extends () => infer R ? R : never) =>
  [x, y, width, height].map(Math.round);

it.each([
  [1.5, ORIGINAL_CROP],
  [2 / 3, CUSTOM_CROP_2_3],
])('a frame of the ratio %d is known by its option', (ratio, option) => {
  expect(edit(placed(ratio)).selectedCrop).toBe(option);
});

it('a frame that is rounded to pixels shows the whole photo', () => {
  expect(detectCropOption({ width: 297, height: 199 }, { width: 298, height: 199 })).toBe(
    ORIGINAL_CROP,
  );
});

it.each([
  [1.49, MANUAL_CROP],
  [1.495, CUSTOM_CROP_3_2],
])('a frame of the ratio %d in a square photo as well', (width, option) => {
  expect(detectCropOption({ width, height: 1 }, { width: 2, height: 2 })).toBe(option);
});

it.each([
  { paper: 3 / 2, first: CUSTOM_CROP_3_2, shapes: [3 / 2, 2 / 3] },
  { paper: 13 / 18, shapes: [18 / 13, 13 / 18] },
  { paper: 1, first: CUSTOM_CROP_1_1, shapes: [1] },
])('a photo for a paper of the ratio $paper keeps to its shapes', ({ paper, first, shapes }) => {
  const cropOptions = cropOptionsOfPaper(new AspectRatio(paper));
  expect(cropOptions.map(({ ratio }) => ratio?.value)).toEqual(shapes);
  const [lying = MANUAL_CROP] = cropOptions;
  if (first) expect(lying).toBe(first);
  const rules = { isFixed: false, useFrameRotation: true, cropOptions };
  const cropper = new PhotoCropper(photo, placed(shapes[0]), rules);
  expect(cropper.selectedCrop).toBe(lying);
  cropper.rotate(Degree(90));
  cropper.reset();
  expect(cropper.imagePlacement.frameAspectRatio.value).toBeCloseTo(shapes[0] ?? 0);
});

describe('an untouched crop', () => {
  const zoomed: Matrix = { a: 2, b: 0, c: 0, d: 2, e: 300, f: -100 };
  it.each([
    placed(),
    placed(1, 90),
    placed(2 / 3, 270, zoomed),
    placed(1.5, -180, { ...zoomed, a: -2 }),
    placed(1.5, 450, { ...zoomed, d: -2 }),
  ])('answers what it was given', (placement) => {
    expect(imagePlacementsEqual(edit(placement).imagePlacement, placement, 0.01)).toBe(true);
  });
});

describe('a crop', () => {
  it('follows the fingers, also in a turned frame', () => {
    const cropper = edit(placed(1.5, 90));
    expect(rounded({ x: 0, y: 0, ...cropper.frame() })).toEqual([0, 0, 1333, 2000]);
    cropper.startPinch();
    cropper.pinch(2, { x: 100, y: 0 }, { x: 500, y: 0 });
    expect(resultOf(cropper)).toEqual([2, 0, 0, 2, 0, -450, 1.5, 90]);
    cropper.pinch(1, { x: 100, y: 0 }, { x: 100, y: 0 });
    expect(resultOf(cropper)).toEqual([1, 0, 0, 1, 0, 0, 1.5, 90]);
  });

  it('shows after a drag what was in the window', () => {
    const cropper = edit();
    cropper.drag({ x: 1, y: 1 }, { x: -1500, y: -1000 });
    expect(rounded(cropper.window())).toEqual([-1500, -1000, 1500, 1000]);
    cropper.endDrag();
    expect(resultOf(cropper)).toEqual([2, 0, 0, 2, 1500, 1000, 1.5, 0]);
    cropper.drag({ x: 0, y: 0 }, { x: 300, y: -9000 });
    expect(rounded(cropper.window())).toEqual([-1200, -1000, 3000, 2000]);
    cropper.endDrag();
    expect(resultOf(cropper)).toEqual([2, 0, 0, 2, 1200, 1000, 1.5, 0]);
    cropper.drag({ x: 1, y: 0 }, { x: 9000, y: 0 });
    cropper.endDrag();
    expect(resultOf(cropper)).toEqual([1.053, 0, 0, 1.053, -78.947, 526.316, 2.85, 0]);
  });

  it.each([
    [{ x: -1, y: -1 } as const, [1380, 920, 120, 80]],
    [{ x: 0, y: 1 } as const, [-1500, -1000, 3000, 80]],
  ])('keeps a twenty-fifth of the photo when $x, $y is pushed in', (handle, window) => {
    const cropper = edit();
    cropper.drag(handle, { x: -5000 * handle.x, y: -5000 * handle.y });
    expect(rounded(cropper.window())).toEqual(window);
  });

  it('turns with its frame, unless that is fixed', () => {
    const [free, fixed] = [edit(), edit(placed(), { isFixed: true, useFrameRotation: false })];
    for (const cropper of [free, fixed]) cropper.rotate(Degree(90));
    expect(resultOf(free)).toEqual([1, 0, 0, 1, 0, 0, 1.5, 90]);
    expect(resultOf(fixed)).toEqual([0, 1.5, -1.5, 0, 0, 0, 1.5, 0]);
    fixed.reset();
    expect(resultOf(fixed)).toEqual([1, 0, 0, 1, 0, 0, 1.5, 0]);
  });

  it('is mirrored as it is seen', () => {
    const cropper = edit(placed(1.5, 90));
    cropper.mirrorVertically();
    expect(resultOf(cropper)).toEqual([1, 0, 0, -1, 0, 0, 1.5, 90]);
  });

  it('shows the whole photo again, turned and mirrored as it is', () => {
    const cropper = edit();
    cropper.selectCrop(CUSTOM_CROP_1_1);
    cropper.zoom(3);
    cropper.rotate(Degree(-90));
    cropper.mirrorHorizontally();
    cropper.selectCrop(ORIGINAL_CROP);
    expect(cropper.selectedCrop).toBe(ORIGINAL_CROP);
    expect(resultOf(cropper)).toEqual([-1, 0, 0, 1, 0, 0, 1.5, -90]);
  });
});
