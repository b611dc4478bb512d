import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { IDENTITY_MATRIX, toMatrix } from '@/core/geometry/matrix';
import { Degree } from '@/core/geometry/units';
import { seededRandom } from '@/core/testing/seeded-random';
import { cropCorners } from '../crop/crop-geometry';
import { TransformationEditor } from './transformation-editor';

const photo = { width: 3000, height: 2000 };
const square = { width: 2000, height: 2000 };

const untouched = new TransformationEditor(IDENTITY_MATRIX, photo);
const zoomed = untouched.scale(2, photo);

const entriesOf = ({ matrix: { a, b, c, d, e, f } }: TransformationEditor) =>
  [a, b, c, d, e, f].map((entry) => Math.round(entry * 10_000) / 10_000 + 0);

describe('a photo under its frame', () => {
  it.each<[string, TransformationEditor, number[]]>([
    [
      'is left alone while it covers it',
      untouched.correctTransformation(photo),
      [1, 0, 0, 1, 0, 0],
    ],
    ['cannot be smaller', untouched.scale(0.5, photo), [1, 0, 0, 1, 0, 0]],
    ['can be zoomed 25 times', untouched.scale(100, photo), [25, 0, 0, 25, 0, 0]],
    ['is moved to its edge', zoomed.move(1000, 0, photo), [2, 0, 0, 2, 1500, 0]],
    ['has no room where it just fits', untouched.move(1000, 0, photo), [1, 0, 0, 1, 0, 0]],
    ['moves along its longer side', untouched.move(400, 0, square), [1, 0, 0, 1, 400, 0]],
    ['moves as zoomed', untouched.scaleAndMove(2, 100, 50, photo), [2, 0, 0, 2, 200, 100]],
    ['takes it along', untouched.rotate(Degree(90), photo), [0, 0.6667, -0.6667, 0, 0, 0]],
    ['turns below it', untouched.rotate(Degree(90), photo, true), [0, 1.5, -1.5, 0, 0, 0]],
    ['slants', untouched.rotate(Degree(45), photo), [1.25, 1.25, -1.25, 1.25, 0, 0]],
    [
      'changes left and right',
      zoomed.move(50, 0, photo).mirrorVertically(photo),
      [-2, 0, 0, 2, -100, 0],
    ],
    ['changes top and bottom', zoomed.mirrorHorizontally(photo), [2, 0, 0, -2, 0, 0]],
  ])('%s', (_what, editor, entries) => expect(entriesOf(editor)).toEqual(entries));

  it('tells whether there is more to zoom', () => {
    const nearest = untouched.scale(25, photo);
    expect([untouched, nearest].map((editor) => editor.canZoomIn(photo))).toEqual([true, false]);
    expect([untouched, nearest].map((editor) => editor.canZoomOut(photo))).toEqual([false, true]);
  });

  it('comes apart as it was put together, mirrored on its y axis', () => {
    const { scaleX, scaleY, rotation } = untouched.mirrorVertically(photo).decompose();
    expect([scaleX, scaleY, rotation]).toEqual([1, -1, -180]);
  });

  it('covers it whatever is done', () => {
    const random = seededRandom(11);
    const between = (min: number, max: number) => min + random.next() * (max - min);
    let editor = untouched;
    for (let step = 0; step < 2000; step++) {
      const frameAspectRatio = new AspectRatio(between(0.3, 3));
      const frame = frameAspectRatio.objectFitContain(photo);
      const steps = [
        () => editor.scale(between(0.2, 4), frame),
        () => editor.move(between(-3000, 3000), between(-2000, 2000), frame),
        () => editor.rotate(Degree(between(-180, 180)), frame),
        () => editor.rotate(Degree(90), frame, true),
        () => editor.mirrorVertically(frame),
      ];
      editor = steps[Math.floor(between(0, steps.length))]?.() ?? editor;
      const crop = { imageTransformation: editor.matrix, frameAspectRatio };
      for (const { x, y } of Object.values(cropCorners(photo, crop))) {
        expect(Math.abs(x - photo.width / 2)).toBeLessThan(photo.width / 2 + 0.01);
        expect(Math.abs(y - photo.height / 2)).toBeLessThan(photo.height / 2 + 0.01);
      }
      expect(editor.decompose().scaleX).toBeLessThan(25.01);
    }
  });

  it.each<[number, string]>([
    [0, 'scale 0 must not be used, will corrupt matrix'],
    [NaN, 'NaN numbers must not be passed to transformation editor NaN,3000,2000'],
    [Infinity, 'Infinite numbers must not be passed to transformation editor Infinity,3000,2000'],
  ])('cannot be scaled by %d', (factor, message) => {
    expect(() => untouched.scale(factor, photo)).toThrow(message);
    expect(untouched.matrix).toEqual(toMatrix(IDENTITY_MATRIX));
  });
});
