/**
 * A small convolutional net that finds faces. Planes of numbers go through it: one plane a channel,
 * each `side` by `side`.
 */
export interface Planes {
  readonly side: number;
  readonly channels: number;
  readonly values: Float32Array;
}

export type Weights = ReadonlyMap<string, Float32Array>;

interface ManifestEntry {
  readonly name: string;
  readonly shape: readonly number[];
  readonly quantization: { readonly scale: number; readonly min: number };
}

export type WeightsManifest = readonly { readonly weights: readonly ManifestEntry[] }[];

/** Weights are stored as bytes, each layer with its own scale. */
export function unpackWeights(manifest: WeightsManifest, bytes: Uint8Array): Weights {
  let start = 0;
  return new Map(
    manifest
      .flatMap(({ weights }) => weights)
      .map(({ name, shape, quantization: { scale, min } }) => {
        const end = start + shape.reduce((product, side) => product * side, 1);
        const layer = Float32Array.from(bytes.subarray(start, end), (byte) => byte * scale + min);
        start = end;
        return [name, layer];
      }),
  );
}

const layer = (weights: Weights, name: string): Float32Array => {
  const found = weights.get(name);
  if (!found) throw new Error(`The face model has no layer ${name}`);
  return found;
};

/** Answers 25 planes: for each of five anchors the place, the size and the score of a face. */
export function runFaceNet(weights: Weights, input: Planes): Planes {
  let planes = firstConvolution(input, layer(weights, 'conv0/filters'));
  activate(planes, layer(weights, 'conv0/bias'));
  planes = maximumPool(planes, 2);
  for (let step = 1; step <= 5; step++) {
    const spread = depthwise(planes, layer(weights, `conv${step}/depthwise_filter`));
    planes = pointwise(spread, layer(weights, `conv${step}/pointwise_filter`));
    activate(planes, layer(weights, `conv${step}/bias`));
    planes = maximumPool(planes, step === 5 ? 1 : 2);
  }
  const answer = pointwise(planes, layer(weights, 'conv8/filters'));
  addBias(answer, layer(weights, 'conv8/bias'));
  return answer;
}

const emptyPlanes = (side: number, channels: number): Planes => ({
  side,
  channels,
  values: new Float32Array(side * side * channels),
});

/** 3 × 3 over the three colours, without a border: the result is two rows and columns smaller. */
function firstConvolution(input: Planes, filters: Float32Array): Planes {
  const output = emptyPlanes(input.side - 2, 16);
  const area = output.side * output.side;
  for (let out = 0; out < output.channels; out++) {
    const target = output.values.subarray(out * area, (out + 1) * area);
    for (let colour = 0; colour < 3; colour++) {
      const weights = Float32Array.from(
        { length: 9 },
        (_, tap) => filters[(tap * 3 + colour) * 16 + out]!,
      );
      addColour(target, output.side, input, colour, weights);
    }
  }
  return output;
}

/** All nine taps at once: adding them one by one would go through the whole plane nine times. */
function addColour(
  target: Float32Array,
  side: number,
  input: Planes,
  colour: number,
  weights: Float32Array,
): void {
  const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0, i = 0] = weights;
  const { values } = input;
  for (let row = 0; row < side; row++) {
    const upper = (colour * input.side + row) * input.side;
    const middle = upper + input.side;
    const lower = middle + input.side;
    const to = row * side;
    for (let column = 0; column < side; column++) {
      target[to + column]! +=
        a * values[upper + column]! +
        b * values[upper + column + 1]! +
        c * values[upper + column + 2]! +
        d * values[middle + column]! +
        e * values[middle + column + 1]! +
        f * values[middle + column + 2]! +
        g * values[lower + column]! +
        h * values[lower + column + 1]! +
        i * values[lower + column + 2]!;
    }
  }
}

/** 3 × 3 within each channel, with a border of zeros. */
function depthwise(input: Planes, filters: Float32Array): Planes {
  const { side, channels } = input;
  const output = emptyPlanes(side, channels);
  for (let channel = 0; channel < channels; channel++) {
    const plane = channel * side * side;
    for (let tap = 0; tap < 9; tap++) {
      const weight = filters[tap * channels + channel]!;
      const down = Math.floor(tap / 3) - 1;
      const right = (tap % 3) - 1;
      const firstColumn = Math.max(0, -right);
      const endColumn = Math.min(side, side - right);
      for (let row = Math.max(0, -down); row < Math.min(side, side - down); row++) {
        const to = plane + row * side;
        const from = to + down * side + right;
        for (let column = firstColumn; column < endColumn; column++) {
          output.values[to + column]! += weight * input.values[from + column]!;
        }
      }
    }
  }
  return output;
}

/** Mixes the channels at every point; four at a time keep the sums in the processor's registers. */
function pointwise(input: Planes, filters: Float32Array): Planes {
  const area = input.side * input.side;
  const channels = filters.length / input.channels;
  const output = emptyPlanes(input.side, channels);
  const from = input.values;
  for (let out = 0; out < channels; out++) {
    const target = output.values.subarray(out * area, (out + 1) * area);
    for (let channel = 0; channel < input.channels; channel += 4) {
      const weight0 = filters[channel * channels + out]!;
      const weight1 = filters[(channel + 1) * channels + out]!;
      const weight2 = filters[(channel + 2) * channels + out]!;
      const weight3 = filters[(channel + 3) * channels + out]!;
      const plane0 = channel * area;
      const plane1 = plane0 + area;
      const plane2 = plane1 + area;
      const plane3 = plane2 + area;
      for (let point = 0; point < area; point++) {
        target[point]! +=
          weight0 * from[plane0 + point]! +
          weight1 * from[plane1 + point]! +
          weight2 * from[plane2 + point]! +
          weight3 * from[plane3 + point]!;
      }
    }
  }
  return output;
}

function addBias({ side, channels, values }: Planes, bias: Float32Array): void {
  const area = side * side;
  for (let channel = 0; channel < channels; channel++) {
    const shift = bias[channel]!;
    for (let index = channel * area; index < (channel + 1) * area; index++) values[index]! += shift;
  }
}

function activate(planes: Planes, bias: Float32Array): void {
  addBias(planes, bias);
  const { values } = planes;
  for (let index = 0; index < values.length; index++) {
    if (values[index]! < 0) values[index]! *= 0.1;
  }
}

/** The largest of each 2 × 2 window; windows at the right and lower edge may be cut off. */
function maximumPool({ side, channels, values }: Planes, step: 1 | 2): Planes {
  const output = emptyPlanes(Math.ceil(side / step), channels);
  for (let channel = 0; channel < channels; channel++) {
    for (let row = 0; row < output.side; row++) {
      const upper = (channel * side + row * step) * side;
      const lower = row * step + 1 < side ? upper + side : upper;
      const to = (channel * output.side + row) * output.side;
      for (let column = 0; column < output.side; column++) {
        const left = column * step;
        const right = left + 1 < side ? left + 1 : left;
        output.values[to + column] = Math.max(
          values[upper + left]!,
          values[upper + right]!,
          values[lower + left]!,
          values[lower + right]!,
        );
      }
    }
  }
  return output;
}
