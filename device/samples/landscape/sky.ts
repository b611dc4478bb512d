import { clamp, clouds, mix, smoothstep } from '../darkroom/noise';
import type { Colour } from '../darkroom/picture';

export interface Sky {
  readonly zenith: Colour;
  readonly horizon: Colour;
  /** Where the sun stands, in the camera's own directions: right, up, ahead. */
  readonly sun: readonly [x: number, y: number, z: number];
  readonly sunlight: Colour;
  /** Light around the sun and how far it reaches (larger: closer to the sun). */
  readonly halo: number;
  readonly haloFocus: number;
  /** 0: none, 1: closed. */
  readonly cloudCover: number;
  readonly cloudSize: number;
  readonly cloudLight: Colour;
  readonly cloudShade: Colour;
  readonly cloudOffset: number;
  /** A clear night shows the milky way. */
  readonly isNight?: boolean;
}

export function direction(x: number, y: number, z: number): readonly [number, number, number] {
  const length = Math.hypot(x, y, z);
  return [x / length, y / length, z / length];
}

/** Several times faster than a power. */
const fourth = (value: number): number => value * value * value * value;

/** The sky in one direction (right, up, ahead; of length 1), written into `out`. */
export function skyInto(out: Float32Array, sky: Sky, x: number, y: number, z: number): void {
  const up = y < 0 ? 0 : y;
  const toZenith = 1 - (1 - Math.min(1, up * 1.15)) ** 3.2;
  const towardsSun = clamp(x * sky.sun[0] + y * sky.sun[1] + z * sky.sun[2], 0, 1);
  const halo = sky.halo * (towardsSun ** sky.haloFocus + 0.35 * fourth(towardsSun));
  const disc = smoothstep(0.99996, 0.999985, towardsSun) * 60;
  for (let channel = 0; channel < 3; channel++) {
    const base = mix(sky.horizon[channel]!, sky.zenith[channel]!, toZenith);
    out[channel] = base + sky.sunlight[channel]! * (halo + disc);
  }
  if (sky.isNight) addMilkyWay(out, x, up, z);
  if (sky.cloudCover > 0) addClouds(out, sky, x, up, z, towardsSun);
}

function addMilkyWay(out: Float32Array, x: number, up: number, z: number): void {
  const tile = clouds();
  const across = x * 0.82 + up * 0.5 - z * 0.28;
  const along = x * 0.4 - up * 0.9;
  const dust =
    tile.at(along * 260 + 60, across * 420) * 0.6 + tile.at(along * 900, across * 900) * 0.4;
  const band = Math.exp(-((across + 0.05) ** 2) * 34) * smoothstep(0.02, 0.3, up);
  const lane = 1 - 0.75 * Math.exp(-((across + 0.05 + (dust - 0.5) * 0.2) ** 2) * 500);
  const light = band * lane * dust ** 2 * 0.34;
  out[0]! += light * 0.92;
  out[1]! += light * 0.84;
  out[2]! += light;
}

function addClouds(
  out: Float32Array,
  sky: Sky,
  x: number,
  up: number,
  z: number,
  towardsSun: number,
): void {
  const tile = clouds();
  const reach = sky.cloudSize / (up + 0.08);
  const u = x * reach + sky.cloudOffset;
  const v = z * reach + sky.cloudOffset * 0.7;
  const threshold = 0.78 - sky.cloudCover * 0.52;
  const shape = tile.at(u, v) * 0.72 + tile.at(u * 3.3 + 91, v * 3.3) * 0.28;
  const density = smoothstep(threshold, threshold + 0.22, shape);
  if (density <= 0) return;
  const ahead = tile.at(u + sky.sun[0] * 22, v + sky.sun[2] * 22);
  const shade = clamp(0.5 + (shape - ahead) * 3.2 - density * 0.35, 0, 1);
  const lining =
    fourth(towardsSun) * (fourth(towardsSun) ** 2 * (1 - density) * 2.5 + towardsSun * 0.5);
  const cover = density * smoothstep(0, 0.07, up) * 0.94;
  for (let channel = 0; channel < 3; channel++) {
    const lit = sky.cloudLight[channel]! + sky.sunlight[channel]! * lining;
    const cloud = mix(sky.cloudShade[channel]!, lit, shade);
    out[channel] = mix(out[channel]!, cloud, cover);
  }
}
