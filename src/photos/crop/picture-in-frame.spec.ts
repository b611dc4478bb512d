import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { CornerRect, Point } from '@/core/geometry/geometry';
import { toMatrix, transformPoint } from '@/core/geometry/matrix';
import { PX } from '@/core/geometry/units';
import { seededRandom } from '@/core/testing/seeded-random';
import { cropCorners, visibleCropRectangle } from './crop-geometry';
import { pictureInFrame } from './picture-in-frame';

const originalDimensions = { width: PX(4000), height: PX(3000) };

it('puts the corners of the cut into the corners of the frame, whatever was loaded', () => {
  const random = seededRandom(7);
  const between = (min: number, max: number) => min + random.next() * (max - min);
  for (let round = 0; round < 200; round++) {
    const transform = new DOMMatrix()
      .translate(between(-800, 800), between(-800, 800))
      .rotate(between(-180, 180))
      .scale(between(-3, 3), between(0.5, 3));
    const frameAspectRatio = new AspectRatio(between(0.3, 3));
    const crop = { imageTransformation: toMatrix(transform), frameAspectRatio };
    const frame = { width: 300, height: 300 / frameAspectRatio.value };
    const whole: CornerRect<PX> = {
      topLeft: { x: PX(0), y: PX(0) },
      bottomRight: { x: PX(4000), y: PX(3000) },
    };
    for (const cropRectangle of [whole, visibleCropRectangle(originalDimensions, crop)]) {
      const { size, matrix } = pictureInFrame({ originalDimensions, cropRectangle }, crop, frame);
      const { topLeft, bottomRight } = cropRectangle;
      const toFrame = ({ x, y }: Point) =>
        transformPoint(matrix, {
          x: ((x - topLeft.x) / (bottomRight.x - topLeft.x) - 0.5) * size.width,
          y: ((y - topLeft.y) / (bottomRight.y - topLeft.y) - 0.5) * size.height,
        });
      const corners = cropCorners(originalDimensions, crop);
      const [first, last] = [toFrame(corners.topLeft), toFrame(corners.bottomRight)];
      expect(first.x).toBeCloseTo(-frame.width / 2, 4);
      expect(first.y).toBeCloseTo(-frame.height / 2, 4);
      expect(last.x).toBeCloseTo(frame.width / 2, 4);
      expect(last.y).toBeCloseTo(frame.height / 2, 4);
    }
  }
});
