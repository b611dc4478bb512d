/*
 * Describes blossoms and stems as shapes, functions that `Relief.lay` calls for one point at a
 * time. A shape that returns early leaves `cover` at 0, so nothing is drawn there. The point
 * object is reused, so each path that sets a cover must also set height, colour and gloss, or the
 * values of an earlier pixel would show.
 */
import { clouds, grit, smoothstep } from '../darkroom/noise';
import { type Colour, lightOf, mixed } from '../darkroom/picture';
import { edge, paint, type Shape } from './relief';

export interface Blossom {
  /**
   * Must be a whole number, or the petals would not meet where the angle jumps from 1 back to 0.
   */
  readonly petals: number;
  readonly colour: Colour;
  readonly inner: Colour;
  readonly centre: Colour;
  /** Share of the blossom that its middle takes. */
  readonly eye: number;
  /** 0 slender petals, 1 petals that touch each other. */
  readonly fullness: number;
}

export const daisy: Blossom = {
  petals: 21,
  colour: lightOf('#f6f3ee'),
  inner: lightOf('#e4e0d2'),
  centre: lightOf('#e3a61f'),
  eye: 0.27,
  fullness: 0.45,
};
export const sunflower: Blossom = {
  petals: 24,
  colour: lightOf('#f3b01c'),
  inner: lightOf('#d97e12'),
  centre: lightOf('#4a2c17'),
  eye: 0.42,
  fullness: 0.5,
};
export const cosmos: Blossom = {
  petals: 8,
  colour: lightOf('#e08bb2'),
  inner: lightOf('#b54d85'),
  centre: lightOf('#e0a52c'),
  eye: 0.15,
  fullness: 0.95,
};
export const poppy: Blossom = {
  petals: 5,
  colour: lightOf('#d9382a'),
  inner: lightOf('#8f1c1c'),
  centre: lightOf('#2a2620'),
  eye: 0.17,
  fullness: 1.25,
};

/** A blossom from the front: two rings of petals around a middle of many small florets. */
export const blossom =
  (flower: Blossom): Shape =>
  (point, u, v) => {
    const far = Math.hypot(u, v);
    if (far > 1.06) return;
    const angle = Math.atan2(v, u) / (Math.PI * 2) + 0.5;
    if (far < flower.eye) return paintEye(flower, far, angle, u, v)(point, u, v);
    // The front ring wins; where it leaves a gap, the second ring is tried, turned by half a
    // petal. Halfway out, a daisy petal fills about 0.43 of its sector, a poppy petal all of it.
    const front = petalAt(flower, far, angle, 0);
    const ring = front > 0 ? 0 : 0.5;
    const inside = front > 0 ? front : petalAt(flower, far, angle, 0.5);
    if (inside <= 0) return;
    const across = petalPlace(flower, angle, ring);
    const veins = grit().at(
      across * 46 + 20,
      far * 22 + Math.floor(angle * flower.petals + ring) * 31,
    );
    const along = smoothstep(flower.eye, 1, far);
    point.cover = smoothstep(0, 0.05, inside);
    point.height =
      0.16 +
      Math.sin(along * 2.6) * 0.16 -
      Math.abs(across) ** 2 * 0.16 +
      veins * 0.012 -
      ring * 0.09;
    const tone = mixed(flower.inner, flower.colour, smoothstep(0, 0.55, along));
    paint(
      point,
      tone,
      (0.84 + veins * 0.28) * (1 - ring * 0.34) * (0.72 + 0.28 * smoothstep(0, 0.2, inside)),
    );
    point.gloss = 0.03;
  };

/** The place across a petal, from −1 to 1. */
function petalPlace({ petals }: Blossom, angle: number, shift: number): number {
  // With 8 petals and an angle of 0.3, the turn is 2.4; its fraction 0.4 lies at −0.2, just beside
  // the petal's middle.
  const turn = angle * petals + shift;
  return (turn - Math.floor(turn) - 0.5) * 2;
}

function petalAt(flower: Blossom, far: number, angle: number, shift: number): number {
  const petal = Math.floor(angle * flower.petals + shift);
  // Varies the length by petal number: petal 2 gives 74 % 11 = 8 and 0.994, petal 3 gives 1 and
  // 0.938.
  const length = 0.93 + ((petal * 37) % 11) * 0.008 - shift * 0.06;
  const along = far / length;
  if (along >= 1) return 0;
  const width = flower.fullness * (1 - along ** 7) * (0.72 + 0.5 * along);
  // The margin to the petal's side: positive inside, zero or less outside.
  return width - Math.abs(petalPlace(flower, angle, shift));
}

const paintEye =
  ({ eye, centre }: Blossom, far: number, angle: number, u: number, v: number): Shape =>
  (point) => {
    const ring = far / eye;
    // The sines complete 21 and 13 whole turns around the middle, so the crossing spirals close
    // without a seam.
    const spiral =
      Math.sin(angle * Math.PI * 42 + ring * 26) * Math.sin(angle * Math.PI * 26 - ring * 34);
    const grain = grit().at(u * 260, v * 260);
    point.cover = 1;
    point.height =
      0.2 + 0.13 * Math.sqrt(Math.max(0, 1 - ring * ring)) + spiral * 0.011 + grain * 0.012;
    paint(point, centre, 0.62 + grain * 0.5 + spiral * 0.16 + smoothstep(0.3, 0.9, ring) * 0.2);
    point.gloss = 0.04;
  };

export const stem =
  (colour: Colour, bend: number): Shape =>
  (point, u, v) => {
    const across = Math.abs(u - bend * v * v) / 0.035;
    // Nothing grows above the starting point, and the limit on `across` keeps the root below real.
    if (v < 0 || across > 1) return;
    point.cover = edge(across, 0.9, 0.12);
    point.height = 0.035 * Math.sqrt(1 - across * across);
    paint(point, colour, 0.8 + clouds().at(u * 200, v * 60) * 0.4);
    point.gloss = 0.02;
  };
