import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { CornerRect, Size } from '@/core/geometry/geometry';
import { IDENTITY_MATRIX, type Matrix, toMatrix } from '@/core/geometry/matrix';
import { PX } from '@/core/geometry/units';
import { cropRectangleInThumbnail, visibleCropRectangle } from './crop-geometry';

const rect = (left: number, top: number, right: number, bottom: number): CornerRect<PX> => ({
  topLeft: { x: PX(left), y: PX(top) },
  bottomRight: { x: PX(right), y: PX(bottom) },
});

const edgesOf = ({ topLeft, bottomRight }: CornerRect) =>
  [topLeft.x, topLeft.y, bottomRight.x, bottomRight.y].map(
    (edge) => Math.round(edge * 1000) / 1000,
  );

const photo = { width: 4000, height: 3000 };
const square = { width: 2000, height: 2000 };

const turned = (degrees: number, scale = 1) =>
  toMatrix(new DOMMatrix().rotate(degrees).scale(scale));

describe('what a frame shows of a photo', () => {
  it.each<[string, Size, Matrix, number, number[]]>([
    ['all of it', photo, IDENTITY_MATRIX, 4 / 3, [0, 0, 4000, 3000]],
    ['a wide strip', photo, IDENTITY_MATRIX, 2, [0, 500, 4000, 2500]],
    ['its middle', photo, turned(0, 2), 4 / 3, [1000, 750, 3000, 2250]],
    ['a part off the middle', photo, { ...turned(0, 2), e: 400 }, 4 / 3, [800, 750, 2800, 2250]],
    [
      'the same, mirrored',
      photo,
      { ...turned(0, 2), a: -2, e: 400 },
      4 / 3,
      [1200, 750, 3200, 2250],
    ],
    ['all of it, turned', square, turned(90), 1, [0, 0, 2000, 2000]],
    [
      'what lies around a slanting frame',
      square,
      turned(45, 2),
      1,
      [292.893, 292.893, 1707.107, 1707.107],
    ],
  ])('%s', (_what, image, imageTransformation, ratio, edges) => {
    const crop = { imageTransformation, frameAspectRatio: new AspectRatio(ratio) };
    expect(edgesOf(visibleCropRectangle(image, crop))).toEqual(edges);
  });

  // Frames are kept in millimetres; a whole photo must be asked for as a whole, for that costs least.
  it('is still the whole photo after its frame was stored with a border', () => {
    for (let width = 3; width < 300; width += 0.7) {
      for (const image of [photo, { width: 3024, height: 4032 }, { width: 5472, height: 3648 }]) {
        const border = 0.3 * width;
        const frame = {
          width: width + border,
          height: (width * image.height) / image.width + border,
        };
        const inner = { width: frame.width - border, height: frame.height - border };
        const crop = {
          imageTransformation: IDENTITY_MATRIX,
          frameAspectRatio: new AspectRatio(inner),
        };
        const edges = edgesOf(visibleCropRectangle(image, crop)).map(Math.round);
        expect(edges.map(Math.abs)).toEqual([0, 0, image.width, image.height]);
      }
    }
  });
});

describe('what a frame shows of a thumbnail', () => {
  const thumbnail = {
    originalDimensions: { width: PX(400), height: PX(300) },
    cropRectangle: rect(100, 100, 300, 200),
    thumbnailDimensions: { width: PX(400), height: PX(100) },
  };
  const zoomed = (e: number) => ({
    imageTransformation: { a: 4, b: 0, c: 0, d: 4, e, f: 0 },
    frameAspectRatio: new AspectRatio(100 / 60),
  });

  it('is measured in the thumbnail’s own pixels', () => {
    expect(edgesOf(cropRectangleInThumbnail(thumbnail, zoomed(0)))).toEqual([100, 20, 300, 80]);
  });

  it('must not be empty', () => {
    expect(() => cropRectangleInThumbnail(thumbnail, zoomed(800))).toThrow(/^No overlap between/);
  });
});
