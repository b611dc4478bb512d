import { writeFile } from '../storage/files';
import { emptyFolder } from '../testing/empty-folder';
import { aiWrapper } from './ai-wrapper';
import { faceNetInTime } from './face-finder';
import { measureExposure, measureSharpness, takeFingerprint } from './measures';

function draw(paint: (context: OffscreenCanvasRenderingContext2D) => void): ImageData {
  const context = new OffscreenCanvas(300, 200).getContext('2d');
  if (!context) throw new Error('There is no canvas');
  context.fillStyle = '#8fb4d0';
  context.fillRect(0, 0, 300, 200);
  paint(context);
  return context.getImageData(0, 0, 300, 200);
}

const fence = (context: OffscreenCanvasRenderingContext2D): void => {
  context.fillStyle = '#403020';
  for (let post = 0; post < 9; post++) context.fillRect(150 + post * 12, 120, 5, 60);
};

describe('image analysis', () => {
  afterEach(() => emptyFolder('spec'));

  it('finds a photo under a wide sky sharp and its blurred copy not', () => {
    const sharp = draw(fence);
    const blurred = draw((context) => {
      context.filter = 'blur(3px)';
      fence(context);
    });

    expect(measureSharpness(sharp)).toBeGreaterThan(1.3);
    expect(measureSharpness(blurred)).toBeLessThan(1.3);
  });

  it('answers numbers for a picture of one pixel', () => {
    const pixel = new ImageData(1, 1);
    expect([measureSharpness(pixel), measureExposure(pixel)]).toEqual([0, -1]);
    expect(takeFingerprint(pixel)).toHaveLength(97);
  });

  it('goes the whole road of a photo and lets go of it twice', async () => {
    const canvas = new OffscreenCanvas(400, 300);
    canvas.getContext('2d')?.fillRect(0, 0, 400, 150);
    await writeFile('spec/photo.jpg', await canvas.convertToBlob({ type: 'image/jpeg' }));
    const image = await aiWrapper.loadImage({ imagePath: '/spec/photo.jpg' });
    const { exposure } = await aiWrapper.calculateExposure(image);

    expect(exposure).toBeLessThan(0.1);
    await aiWrapper.unloadImage(image);
    await aiWrapper.unloadImage(image);
  });

  it('needs both files of a classifier, and finishes photos after giving it back', async () => {
    await writeFile('spec/ai-model-aesthetic.tflite', 'model');
    await writeFile('spec/labels.label', '');
    const modelPath = '/_device/files/spec/ai-model-aesthetic.tflite?v=1';
    const labelsPath = '/_device/files/spec/labels.label';
    await expect(aiWrapper.createClassifier({ modelPath, labelsPath })).rejects.toThrow();

    await writeFile('spec/labels.label', 'good');
    const classifier = await aiWrapper.createClassifier({ modelPath, labelsPath });
    const canvas = new OffscreenCanvas(40, 30);
    canvas.getContext('2d')?.fillRect(0, 0, 40, 15);
    await writeFile('spec/photo.png', await canvas.convertToBlob());
    const image = await aiWrapper.loadImage({ imagePath: '/spec/photo.png' });
    await aiWrapper.deleteClassifier(classifier);

    expect(await aiWrapper.classifyImage({ ...image, ...classifier })).toHaveProperty('good');
    await aiWrapper.unloadImage(image);
    await expect(aiWrapper.classifyImage({ ...image, ...classifier })).rejects.toThrow();
  });

  it('goes on without faces where the line is silent, and no photo waits a second time', async () => {
    vi.useFakeTimers();
    const answer = Promise.withResolvers<Response>();
    vi.stubGlobal('fetch', () => answer.promise);
    // Other specs find faces with the same net, which is asked for again only after a failure.
    onTestFinished(() => answer.reject(new Error('offline')));
    const first = faceNetInTime();
    await vi.advanceTimersByTimeAsync(15_000);
    expect(await Promise.all([first, faceNetInTime()])).toEqual([undefined, undefined]);
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });
});
