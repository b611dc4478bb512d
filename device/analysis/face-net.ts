import { setWasmPaths } from '@tensorflow/tfjs-backend-wasm';
import {
  depthwiseConv2d,
  fused,
  leakyRelu,
  maxPool,
  setBackend,
  type Tensor,
  tensor,
  type Tensor4D,
  tidy,
} from '@tensorflow/tfjs-core';

const FOLDER = '/device/face-model/';
const MODEL = `${FOLDER}tiny_face_detector_model`;
const MEAN_COLOUR = [117.001, 114.697, 97.404] as const;

interface ManifestEntry {
  readonly name: string;
  readonly shape: number[];
  readonly quantization: { readonly scale: number; readonly min: number };
}

interface Layer {
  readonly name: string;
  readonly shape: number[];
  readonly values: Float32Array;
}

/**
 * A small convolutional net. For a square picture of 416 pixels it answers a grid of 13 by 13 fields
 * with 25 numbers each.
 */
export type FaceNet = (picture: ImageData) => Float32Array;

export async function loadFaceNet(): Promise<FaceNet> {
  setWasmPaths(FOLDER);
  const [layers] = await Promise.all([loadLayers(), setBackend('wasm')]);
  const tensors = new Map(layers.map(({ name, shape, values }) => [name, tensor(values, shape)]));
  return (picture) => tidy(() => run(tensors, picture).dataSync<'float32'>());
}

type Tensors = ReadonlyMap<string, Tensor>;

function run(layers: Tensors, { data, width, height }: ImageData): Tensor4D {
  const picture: Tensor4D = tensor(new Float32Array(data), [1, height, width, 4]);
  let x = pool(convolve(layers, picture, 'conv0', 'filters'), 2);
  for (const name of ['conv1', 'conv2', 'conv3', 'conv4', 'conv5']) {
    const filter = layerOf<Tensor4D>(layers, `${name}/depthwise_filter`);
    const spread = depthwiseConv2d(x, filter, 1, 'same');
    const mixed = convolve(layers, spread, name, 'pointwise_filter');
    x = pool(mixed, name === 'conv5' ? 1 : 2);
  }
  return convolve(layers, x, 'conv8', 'filters');
}

function convolve(layers: Tensors, x: Tensor4D, name: string, filters: string): Tensor4D {
  const filter = layerOf<Tensor4D>(layers, `${name}/${filters}`);
  const bias = layerOf(layers, `${name}/bias`);
  return fused.conv2d({ x, filter, bias, strides: 1, pad: 'valid' });
}

/** The activation keeps the order of numbers, so it can wait until only the largest are left. */
function pool(x: Tensor4D, step: 1 | 2): Tensor4D {
  return leakyRelu(maxPool(x, 2, step, 'same'), 0.1);
}

function layerOf<Kind extends Tensor>(layers: Tensors, name: string): Kind {
  const layer = layers.get(name);
  if (!layer) throw new Error(`The face model has no layer ${name}`);
  return layer as Kind;
}

async function loadLayers(): Promise<Layer[]> {
  const [manifest, weights] = await Promise.all([
    fetchModelFile('-weights_manifest.json'),
    fetchModelFile('.bin'),
  ]);
  const [group] = (await manifest.json()) as [{ readonly weights: readonly ManifestEntry[] }];
  return unpack(group.weights, new Uint8Array(await weights.arrayBuffer()));
}

async function fetchModelFile(ending: string): Promise<Response> {
  const response = await fetch(MODEL + ending);
  if (!response.ok) throw new Error(`The face model is missing: ${MODEL}${ending}`);
  return response;
}

/** Weights are stored as bytes, each layer with its own scale. */
function unpack(entries: readonly ManifestEntry[], bytes: Uint8Array): Layer[] {
  let start = 0;
  return entries.map(({ name, shape, quantization: { scale, min } }) => {
    const end = start + shape.reduce((product, side) => product * side, 1);
    const values = Float32Array.from(bytes.subarray(start, end), (byte) => byte * scale + min);
    start = end;
    return name === 'conv0/filters'
      ? { name, shape: [3, 3, 4, 16], values: forPlainPixels(values) }
      : { name, shape, values };
  });
}

/**
 * The net was trained on colours around their mean, but pixels come as they are. Their fourth
 * channel is always 255: its weight takes the mean away.
 */
function forPlainPixels(filters: Float32Array): Float32Array {
  const outputs = 16;
  const plain = new Float32Array(9 * 4 * outputs);
  for (let tap = 0; tap < 9; tap++) {
    for (let output = 0; output < outputs; output++) {
      MEAN_COLOUR.forEach((mean, colour) => {
        const weight = filters[(tap * 3 + colour) * outputs + output]! / 255;
        plain[(tap * 4 + colour) * outputs + output] = weight;
        plain[(tap * 4 + 3) * outputs + output]! -= (weight * mean) / 255;
      });
    }
  }
  return plain;
}
