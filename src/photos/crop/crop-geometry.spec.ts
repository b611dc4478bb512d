import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { CornerRect, Size } from '@/core/geometry/geometry';
import { IDENTITY_MATRIX, type Matrix, toMatrix } from '@/core/geometry/matrix';
import { PX } from '@/core/geometry/units';
import { BorderType, ImagePlacement } from '@/model/image-placement';
import {
  placedImageToBackend,
  placedImageToFrontend,
} from '@/projects/mapping/automatic-mode/library-mapping';
import { newPhotoEntry } from '../testing/photo-fixture';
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

  // A whole photo costs a fraction of a cut one.
  it('is still all of an untouched photo after its project was saved and opened', () => {
    const border = { type: BorderType.SIMPLE, width: 0.7, color: '#ffffff' } as const;
    const sizes = [photo, { width: 3024, height: 4032 }, { width: 5472, height: 3648 }];
    for (const { width, height } of sizes) {
      const untouched = newPhotoEntry('photo', { exif: { width: PX(width), height: PX(height) } });
      const imagePlacement = new ImagePlacement({ ...untouched.imagePlacement, border });
      for (let pageWidth = 3; pageWidth < 300; pageWidth += 0.7) {
        const frame = {
          centerX: 0,
          centerY: 0,
          width: pageWidth + 2 * border.width,
          height: (pageWidth * height) / width + 2 * border.width,
        };
        const stored = placedImageToBackend({ ...untouched, imagePlacement }, frame);
        const opened = placedImageToFrontend(stored, untouched.resource);
        const shown = visibleCropRectangle(untouched.resource.exif, opened.imagePlacement);
        expect(edgesOf(shown).map((edge) => Math.abs(Math.round(edge)))).toEqual([
          0,
          0,
          width,
          height,
        ]);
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
