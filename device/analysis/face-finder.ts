import { shareSuccess } from '@/core/async/share-success';
import { newCanvas } from '../canvas';
import { type FaceNet, loadFaceNet } from './face-net';

/** A face in shares of the picture's width and height. */
export interface Face {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly score: number;
}

const PATIENCE = 15_000;
const INPUT_SIDE = 416;
const GRID_SIDE = 13;
const anchors = [
  [1.603, 2.094],
  [6.041, 7.08],
  [2.882, 3.518],
  [4.267, 5.179],
  [9.042, 10.663],
] as const;

/** Fails while its files cannot be fetched. */
export const prepareFaceNet = shareSuccess(loadFaceNet);
/** On a slow line all photos wait together, not one after the other. */
const patienceEnds = shareSuccess(
  () => new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE, undefined)),
);

/** Answers nothing while the net cannot be fetched, or not soon. */
export function faceNetInTime(): Promise<FaceNet | undefined> {
  return Promise.race([prepareFaceNet(), patienceEnds()]).catch(() => undefined);
}

export function findFaces(net: FaceNet, picture: ImageBitmap): Face[] {
  const scale = INPUT_SIDE / Math.max(picture.width, picture.height);
  const shares = [
    (picture.width * scale) / INPUT_SIDE,
    (picture.height * scale) / INPUT_SIDE,
  ] as const;
  return withoutDoubles(readFaces(net(toInput(picture, scale)), shares));
}

/** The picture in the upper left corner of a black square. */
function toInput(picture: ImageBitmap, scale: number): ImageData {
  const context = newCanvas(INPUT_SIDE, INPUT_SIDE, { alpha: false, willReadFrequently: true });
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, picture.width * scale, picture.height * scale);
  return context.getImageData(0, 0, INPUT_SIDE, INPUT_SIDE);
}

const logistic = (value: number): number => 1 / (1 + Math.exp(-value));

/** Each field has five numbers for each anchor: across, down, width, height and score. */
function readFaces(answer: Float32Array, [shareX, shareY]: readonly [number, number]): Face[] {
  const faces: Face[] = [];
  for (let field = 0; field < GRID_SIDE * GRID_SIDE; field++) {
    anchors.forEach(([anchorWidth, anchorHeight], anchor) => {
      const start = (field * anchors.length + anchor) * 5;
      const score = logistic(answer[start + 4]!);
      if (score < 0.5) return;
      const width = (Math.exp(answer[start + 2]!) * anchorWidth) / GRID_SIDE / shareX;
      const height = (Math.exp(answer[start + 3]!) * anchorHeight) / GRID_SIDE / shareY;
      const centreX = ((field % GRID_SIDE) + logistic(answer[start]!)) / GRID_SIDE / shareX;
      const down = Math.floor(field / GRID_SIDE) + logistic(answer[start + 1]!);
      const centreY = down / GRID_SIDE / shareY;
      faces.push({ x: centreX - width / 2, y: centreY - height / 2, width, height, score });
    });
  }
  return faces;
}

/** Several anchors find the same face: of those that overlap, the surest stays. */
function withoutDoubles(faces: readonly Face[]): Face[] {
  const kept: Face[] = [];
  for (const face of faces.toSorted((one, other) => other.score - one.score)) {
    if (kept.every((surer) => overlap(face, surer) < 0.4)) kept.push(face);
  }
  return kept;
}

function overlap(one: Face, other: Face): number {
  const width = Math.min(one.x + one.width, other.x + other.width) - Math.max(one.x, other.x);
  const height = Math.min(one.y + one.height, other.y + other.height) - Math.max(one.y, other.y);
  if (width <= 0 || height <= 0) return 0;
  const shared = width * height;
  return shared / (one.width * one.height + other.width * other.height - shared);
}
