import { shareSuccess } from '@/core/async/share-success';
import { newCanvas } from '../canvas';
import {
  type Planes,
  runFaceNet,
  unpackWeights,
  type Weights,
  type WeightsManifest,
} from './face-net';

/** A face in shares of the picture's width and height. */
export interface Face {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly score: number;
}

const INPUT_SIDE = 416;
const MODEL = '/device/face-model/tiny_face_detector_model';
const meanColour = [117.001, 114.697, 97.404] as const;
const anchors = [
  [1.603, 2.094],
  [6.041, 7.08],
  [2.882, 3.518],
  [4.267, 5.179],
  [9.042, 10.663],
] as const;

const loadWeights = shareSuccess(async (): Promise<Weights> => {
  const [manifest, weights] = await Promise.all([
    fetchModelFile('-weights_manifest.json'),
    fetchModelFile('.bin'),
  ]);
  const bytes = new Uint8Array(await weights.arrayBuffer());
  return unpackWeights((await manifest.json()) as WeightsManifest, bytes);
});

async function fetchModelFile(ending: string): Promise<Response> {
  const response = await fetch(MODEL + ending);
  if (!response.ok) throw new Error(`The face model is missing: ${MODEL}${ending}`);
  return response;
}

export async function findFaces(picture: ImageBitmap): Promise<Face[]> {
  const scale = INPUT_SIDE / Math.max(picture.width, picture.height);
  const shares = [
    (picture.width * scale) / INPUT_SIDE,
    (picture.height * scale) / INPUT_SIDE,
  ] as const;
  const answer = runFaceNet(await loadWeights(), toInput(picture, scale));
  return withoutDoubles(readFaces(answer, shares));
}

/** The picture in the upper left corner of a black square, its colours around their usual mean. */
function toInput(picture: ImageBitmap, scale: number): Planes {
  const context = newCanvas(INPUT_SIDE, INPUT_SIDE, { alpha: false, willReadFrequently: true });
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, picture.width * scale, picture.height * scale);
  const { data } = context.getImageData(0, 0, INPUT_SIDE, INPUT_SIDE);
  const area = INPUT_SIDE * INPUT_SIDE;
  const values = new Float32Array(area * 3);
  for (let point = 0; point < area; point++) {
    for (let channel = 0; channel < 3; channel++) {
      values[channel * area + point] = (data[point * 4 + channel]! - meanColour[channel]!) / 255;
    }
  }
  return { side: INPUT_SIDE, channels: 3, values };
}

const logistic = (value: number): number => 1 / (1 + Math.exp(-value));

/** Each anchor has five planes: across, down, width, height and score. */
function readFaces({ side, values }: Planes, [shareX, shareY]: readonly [number, number]): Face[] {
  const area = side * side;
  const faces: Face[] = [];
  anchors.forEach(([anchorWidth, anchorHeight], anchor) => {
    const plane = (member: number, point: number): number =>
      values[(anchor * 5 + member) * area + point]!;
    for (let point = 0; point < area; point++) {
      const score = logistic(plane(4, point));
      if (score < 0.5) continue;
      const width = (Math.exp(plane(2, point)) * anchorWidth) / side / shareX;
      const height = (Math.exp(plane(3, point)) * anchorHeight) / side / shareY;
      const centreX = ((point % side) + logistic(plane(0, point))) / side / shareX;
      const centreY = (Math.floor(point / side) + logistic(plane(1, point))) / side / shareY;
      faces.push({ x: centreX - width / 2, y: centreY - height / 2, width, height, score });
    }
  });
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
