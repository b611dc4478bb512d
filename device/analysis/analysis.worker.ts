import { newCanvas } from '../canvas';
import { copyPath } from '../gallery/photo-copies';
import { readFile } from '../storage/files';
import { answerTasks } from '../workers/worker-protocol';
import {
  type Classification,
  classifyAesthetic,
  classifyContent,
  classifyFaces,
  type ClassifierKind,
} from './classifications';
import { type Face, faceNetInTime, findFaces } from './face-finder';
import {
  measureColourfulness,
  measureExposure,
  measureSharpness,
  takeFingerprint,
} from './measures';

const measures = {
  blur: measureSharpness,
  exposure: measureExposure,
  colorfulness: measureColourfulness,
  fingerprint: takeFingerprint,
};

export type MeasureName = keyof typeof measures;

export type AnalysisTask =
  | { readonly type: 'load'; readonly imageId: string; readonly path: string }
  | { readonly type: 'unload'; readonly imageId: string }
  | { readonly type: 'measure'; readonly imageId: string; readonly measure: MeasureName }
  | { readonly type: 'classify'; readonly imageId: string; readonly kind: ClassifierKind };

interface LoadedImage {
  readonly bitmap: ImageBitmap;
  readonly pixels: ImageData;
  faces?: readonly Face[];
}

const LONGEST_SIDE = 512;
const images = new Map<string, LoadedImage>();

answerTasks((task: AnalysisTask): unknown => {
  switch (task.type) {
    case 'load':
      return loadImage(task.imageId, task.path);
    case 'unload':
      return unloadImage(task.imageId);
    case 'measure':
      return measures[task.measure](loadedImage(task.imageId).pixels);
    case 'classify':
      return classify(loadedImage(task.imageId), task.kind);
  }
});

/** The gallery's small copy holds all that the measures need. */
async function loadImage(imageId: string, path: string): Promise<void> {
  const file = await readFile(copyPath(path, 'small')).catch(() => readFile(path));
  const full = await createImageBitmap(file);
  const scale = Math.min(1, LONGEST_SIDE / Math.max(full.width, full.height));
  const width = Math.max(1, Math.round(full.width * scale));
  const height = Math.max(1, Math.round(full.height * scale));
  const context = newCanvas(width, height, { alpha: false, willReadFrequently: true });
  context.imageSmoothingQuality = 'high';
  context.drawImage(full, 0, 0, width, height);
  images.set(imageId, { bitmap: full, pixels: context.getImageData(0, 0, width, height) });
}

function unloadImage(imageId: string): void {
  images.get(imageId)?.bitmap.close();
  images.delete(imageId);
}

function loadedImage(imageId: string): LoadedImage {
  const image = images.get(imageId);
  if (!image) throw new Error(`There is no loaded image ${imageId}`);
  return image;
}

/** An empty answer is asked for again another time, with a connection to fetch the net. */
async function classify(image: LoadedImage, kind: ClassifierKind): Promise<Classification> {
  if (kind === 'aesthetic') return classifyAesthetic(image.pixels);
  const net = await faceNetInTime();
  if (!net) return {};
  const faces = (image.faces ??= findFaces(net, image.bitmap));
  return kind === 'face' ? classifyFaces(faces) : classifyContent(image.pixels, faces);
}
