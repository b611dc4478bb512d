/*
 * Draws wood, cloth, crockery and food from above, one point at a time. A shape receives a point
 * and its place u, v, and sets its colour through paint together with height, gloss and cover;
 * functions that take colours return such a shape. Round things use far, the distance from the
 * centre, with their outline near 1, and many return early beyond it, leaving the point as it
 * came. Variation comes from noise looked up at scaled and shifted coordinates.
 */
import { clamp, clouds, grit, mix, smoothstep } from '../darkroom/noise';
import { type Colour, lightOf, mixed } from '../darkroom/picture';
import { edge, paint, type Shape } from './relief';

const porcelain = lightOf('#f1eee8');

export const woodTable =
  (light: Colour, dark: Colour, planks: number): Shape =>
  (point, u, v) => {
    // Adding 2 keeps plank from going negative while v is at least -2; below that the remainder in
    // tone would turn negative too. With 3 planks, v -0.5 gives 4.5: plank 4, inPlank 0.5.
    const plank = Math.floor((v + 2) * planks);
    const inPlank = (v + 2) * planks - plank;
    const wander = (clouds().at(u * 60 + plank * 211, v * 130 + plank * 91) - 0.5) * 26;
    // The scale along v is a hundred times that along u, which draws the noise out into fibres.
    // The multiples of plank shift it, so grain doesn't run on across a joint.
    const grain = grit().at(u * 26 + plank * 133, v * 2600 + wander * 9 + plank * 57);
    const rings = Math.sin(v * planks * 34 + wander) * 0.5 + 0.5;
    const gap = smoothstep(0, 0.014, Math.min(inPlank, 1 - inPlank));
    // The remainder shades neighbouring planks differently: plank 4 gets 148 % 10 = 8, thus 0.16,
    // and plank 5 gets 0.10.
    const tone = clamp(grain * 0.75 + rings * 0.16 + ((plank * 37) % 10) * 0.02 - 0.08, 0, 1);
    paint(point, mixed(dark, light, tone), 0.25 + 0.75 * gap);
    point.height = (gap - 1) * 0.006 + grain * 0.0011;
    point.gloss = 0.04;
    point.cover = 1;
  };

export const linen =
  (colour: Colour): Shape =>
  (point, u, v) => {
    const weave = Math.sin(u * 900) * Math.sin(v * 900);
    const folds = clouds().at(u * 130 + 300, v * 110 + 20);
    paint(point, colour, 0.9 + weave * 0.05 + grit().at(u * 800, v * 800) * 0.14);
    point.height = folds * 0.09 + weave * 0.0003;
    point.gloss = 0;
    point.cover = 1;
  };

/** A plate or saucer; `rim` says how high its edge stands. */
export const plate =
  (colour: Colour = porcelain, rim = 0.09): Shape =>
  (point, u, v) => {
    const far = Math.hypot(u, v);
    point.cover = edge(far, 0.99, 0.006);
    const well = smoothstep(0.6, 0.72, far);
    // Both slopes meet at 0.72 and share the rim as 55 and 45 percent. With rim 0.09 the height is
    // 0.02 in the middle, 0.0695 at 0.72 and, after the lip's drop of 0.03, 0.08 at 1.
    point.height =
      0.02 +
      well * rim * 0.55 +
      smoothstep(0.72, 1, far) * rim * 0.45 -
      smoothstep(0.965, 1, far) * 0.03;
    paint(point, colour);
    point.gloss = 0.5;
  };

/** A cup from above, filled with coffee and a heart of milk. */
export const coffeeCup: Shape = (point, u, v) => {
  const far = Math.hypot(u, v);
  // Distance from a ring of radius 0.24 around u 1.12, so 0 at u 1.36, v 0. The handle is drawn
  // where far exceeds 1 and reaches to about u 1.435, well outside the unit circle.
  const handle = Math.abs(Math.hypot(u - 1.12, v) - 0.24);
  if (far > 1) {
    point.cover = edge(handle, 0.075);
    // A round bar: 0.0056 is about 0.075 squared, so it sinks to 0.4 at its edge. Without the max,
    // points farther off would get NaN as their height.
    point.height = 0.4 + Math.sqrt(Math.max(0, 0.0056 - handle * handle));
    paint(point, porcelain);
    point.gloss = 0.6;
    return;
  }
  point.cover = edge(far, 0.99);
  const inside = smoothstep(0.9, 0.86, far);
  // Gives 0.75 on the rim, 0.53 inside and 0.4 at the outer edge, which is where the handle's
  // height starts.
  point.height = 0.75 - smoothstep(0.93, 1, far) * 0.35 - inside * 0.22;
  paint(point, porcelain);
  point.gloss = 0.6;
  // The coffee replaces the porcelain's colour, height and gloss but keeps the cover set above.
  if (far > 0.87) return;
  const milk = milkHeart(u, v);
  const foam = grit().at(u * 420, v * 420) * 0.12;
  const crema = mixed(
    lightOf('#6b3d1c'),
    lightOf('#a9682f'),
    smoothstep(0.35, 0.87, far) * 0.7 + foam * 2,
  );
  paint(point, mixed(crema, lightOf('#f3e3c8'), milk));
  point.height = 0.5 + milk * 0.002;
  point.gloss = 0.22;
};

/**
 * Returns the share of milk, 0 to 1. Dropping the sign of u mirrors the halves, and the root,
 * steep near 0, bends a circle into a point and a notch: at u 0 the outline of 0.8 lies at about v
 * -0.47 and 0.6. Milk is solid inside 0.5 and broken into rings beyond.
 */
function milkHeart(u: number, v: number): number {
  const x = Math.abs(u) * 1.5;
  const y = -v * 1.5 + 0.1 + Math.sqrt(x) * 0.42;
  const heart = Math.hypot(x, y);
  const rings = Math.sin(heart * 34) * 0.5 + 0.5;
  return smoothstep(0.82, 0.78, heart) * (heart < 0.5 ? 1 : smoothstep(0.25, 0.6, rings));
}

interface Citrus {
  readonly peel: Colour;
  readonly flesh: Colour;
  readonly light: Colour;
}

export const orange: Citrus = {
  peel: lightOf('#ee8a1c'),
  flesh: lightOf('#f59a23'),
  light: lightOf('#ffd08a'),
};
export const lemon: Citrus = {
  peel: lightOf('#f2cf2c'),
  flesh: lightOf('#f4e07a'),
  light: lightOf('#fdf6cf'),
};
export const grapefruit: Citrus = {
  peel: lightOf('#eba24a'),
  flesh: lightOf('#e4584a'),
  light: lightOf('#fbc5ae'),
};

export const citrusSlice =
  ({ peel, flesh, light }: Citrus): Shape =>
  (point, u, v) => {
    const far = Math.hypot(u, v);
    const angle = Math.atan2(v, u) / (Math.PI * 2) + 0.5;
    const wedge = (angle * 10) % 1;
    // 0.63 is about a tenth of a full turn in radians, so this is the arc length to the nearest
    // wall, and walls stay equally thick from core to peel. At far 0.5 and wedge 0.1 it is 0.0315.
    const fromWall = Math.min(wedge, 1 - wedge) * far * 0.63;
    const pulp =
      smoothstep(0.012, 0.045, fromWall) * smoothstep(0.86, 0.8, far) * smoothstep(0.06, 0.13, far);
    const drops = grit().at(far * 90 + Math.floor(angle * 10) * 31, angle * 900);
    point.cover = edge(far, 0.985);
    const pith = mixed(lightOf('#fdf3df'), peel, smoothstep(0.9, 0.95, far));
    paint(point, mixed(pith, mixed(flesh, light, drops ** 2 * 0.9), pulp));
    point.height = 0.12 - smoothstep(0.92, 1, far) * 0.07 + pulp * drops * 0.012 - pulp * 0.006;
    point.gloss = 0.25 + pulp * 0.6;
  };

/** A round fruit with a bloom, such as a blueberry, a cherry or a tomato. */
export const berry =
  (colour: Colour, bloom: Colour, gloss: number): Shape =>
  (point, u, v) => {
    const far = Math.hypot(u, v);
    // This return also keeps the root below from going negative. At far 0.6 the dome stands at 0.8
    // * 0.95 = 0.76.
    if (far >= 1) return;
    point.cover = edge(far, 0.97, 0.03);
    point.height = Math.sqrt(1 - far * far) * 0.95;
    const crown = smoothstep(0.3, 0.2, Math.hypot(u - 0.2, v + 0.15));
    const dust = clouds().at(u * 60 + colour[0] * 900, v * 60 + 80);
    paint(point, mixed(colour, bloom, dust * 0.7), 1 - crown * 0.55);
    point.gloss = gloss * (1 - crown);
  };

export const leaf =
  (colour: Colour): Shape =>
  (point, u, v) => {
    // Half the leaf's width at u, broader towards negative u: about 0.37 at -0.5 against 0.26 at
    // 0.5. The max here and in the divisor below matter because points beyond the tips are
    // computed before the return.
    const width = 0.36 * Math.sqrt(Math.max(0, 1 - u * u)) * (1 - u * 0.35);
    const across = Math.abs(v) / Math.max(0.001, width);
    if (Math.abs(u) > 0.985 || across >= 1.05) return;
    point.cover = edge(across, 0.96, 0.05);
    // % keeps the sign of its left side, so 1 is added to bring negative results into 0..1: u -0.5
    // and v 0.1 give -5.7, then -0.7, then 0.3.
    const veins = Math.abs(((u * 9 - Math.abs(v) * 12) % 1) + 1) % 1;
    const middle = smoothstep(0.1, 0, across);
    paint(point, colour, 0.8 + middle * 0.5 + smoothstep(0.1, 0, veins) * 0.18 + u * 0.15);
    point.height = 0.1 + Math.abs(v) * 0.4 - middle * 0.02 + (1 - u * u) * 0.08;
    point.gloss = 0.25;
  };

export const coffeeBean: Shape = (point, u, v) => {
  const far = Math.hypot(u, v * 1.45);
  if (far >= 1) return;
  const groove = smoothstep(0.1, 0.02, Math.abs(v + Math.sin(u * 3) * 0.08));
  point.cover = edge(far, 0.95, 0.04);
  point.height = Math.sqrt(1 - far * far) * 0.5 - groove * 0.12;
  paint(point, lightOf('#5a3219'), 0.8 + v * 0.2 - groove * 0.55);
  point.gloss = 0.35;
};

export const cookie: Shape = (point, u, v) => {
  const uneven = clouds().at(u * 40 + 500, v * 40);
  const far = Math.hypot(u, v) + (uneven - 0.5) * 0.12;
  if (far >= 1) return;
  const crumb = grit().at(u * 130, v * 130);
  const chip = smoothstep(0.7, 0.74, grit().at(u * 95 + 60, v * 95 + 900));
  point.cover = edge(far, 0.95, 0.02);
  // The fourth power keeps the top flat and lets it drop late: the root is 0.97 at far 0.5 and
  // still 0.59 at 0.9.
  point.height = 0.18 * Math.sqrt(1 - far ** 4) + crumb * 0.035 + chip * 0.05;
  const dough = mixed(
    lightOf('#d9a561'),
    lightOf('#9c6430'),
    smoothstep(0.6, 1, far) * 0.8 + crumb * 0.25,
  );
  paint(point, mixed(dough, lightOf('#3b2013'), chip), mix(0.9, 1.1, crumb));
  point.gloss = chip * 0.3;
};

/** The flat top of a cake or a tart, with a crust around it. */
export const cakeTop =
  (cream: Colour, crust: Colour): Shape =>
  (point, u, v) => {
    const far = Math.hypot(u, v);
    if (far >= 1) return;
    const strokes =
      grit().at(Math.atan2(v, u) * 30 + 200, far * 46) * 0.5 + clouds().at(u * 50, v * 50) * 0.5;
    const rim = smoothstep(0.9, 0.95, far);
    point.cover = edge(far, 0.99, 0.008);
    point.height = 0.34 + strokes * 0.02 + rim * 0.03 - smoothstep(0.97, 1, far) * 0.1;
    paint(point, mixed(cream, crust, rim), 0.88 + strokes * 0.16);
    point.gloss = 0.12 * (1 - rim);
  };

/** Cream from a piping bag. */
export const dollop =
  (cream: Colour): Shape =>
  (point, u, v) => {
    const far = Math.hypot(u, v);
    if (far >= 1) return;
    // The factor 7 must stay whole, or the ridges would break where atan2 jumps by a full turn.
    // far * 5 twists them; in the height they are scaled by far, so they fade out at the tip.
    const turn = Math.sin(Math.atan2(v, u) * 7 + far * 5);
    point.cover = edge(far + turn * 0.04, 0.94, 0.04);
    point.height = (1 - far) ** 0.75 * 0.9 + turn * 0.07 * far;
    paint(point, cream, 0.9 + far * 0.1);
    point.gloss = 0.1;
  };

export const strawberry: Shape = (point, u, v) => {
  const width = 0.74 * Math.sqrt(Math.max(0, 1 - u * u)) * (1 - u * 0.34);
  const across = Math.abs(v) / Math.max(0.01, width);
  if (Math.abs(u) >= 0.98 || across >= 1) return;
  // Rounding v shifts the pattern by 1.6, about a quarter period, from band to band, which
  // staggers the seeds.
  const seed = smoothstep(
    0.78,
    0.95,
    Math.sin(u * 17 + Math.round(v * 5) * 1.6) * Math.cos(v * 16),
  );
  point.cover = edge(across, 0.96, 0.05);
  point.height = 0.62 * Math.sqrt(1 - across * across) * Math.sqrt(1 - u * u) - seed * 0.03;
  paint(
    point,
    mixed(
      mixed(lightOf('#c41f1f'), lightOf('#e8604a'), smoothstep(-0.5, -1, u)),
      lightOf('#eec46a'),
      seed * 0.8,
    ),
  );
  point.gloss = 0.4;
};

export const pizza: Shape = (point, u, v) => {
  const uneven = (clouds().at(u * 90 + 40, v * 90) - 0.5) * 0.13;
  const far = Math.hypot(u, v) + uneven;
  if (far >= 1) return;
  const crust = smoothstep(0.84, 0.9, far + uneven * 0.4);
  const bubbles = grit().at(u * 60, v * 60 + 70);
  const cheese = smoothstep(0.42, 0.56, grit().at(u * 150 + 300, v * 150)) * (1 - crust);
  const burnt = smoothstep(0.5, 0.8, bubbles) * (0.2 + crust * 0.7);
  point.cover = edge(far, 0.985, 0.01);
  // The sine is 0 at both ends and 1 at far 0.92, so the crust rises as a roll and falls again
  // towards the edge.
  point.height =
    0.06 +
    crust * 0.1 * Math.sin(smoothstep(0.84, 1, far) * Math.PI) +
    cheese * 0.02 +
    bubbles * 0.02;
  const sauce = mixed(lightOf('#b5341a'), lightOf('#d2572a'), bubbles);
  const top = mixed(sauce, lightOf('#f2dfae'), cheese);
  paint(point, mixed(mixed(top, lightOf('#c98d4e'), crust), lightOf('#5f3517'), burnt));
  point.gloss = (1 - crust) * 0.28;
};

export const salami: Shape = (point, u, v) => {
  const far = Math.hypot(u, v);
  if (far >= 1) return;
  const fat = smoothstep(0.56, 0.64, grit().at(u * 30 + 9, v * 30));
  point.cover = edge(far, 0.97, 0.03);
  point.height = 0.06 + smoothstep(0.75, 1, far) * 0.035;
  paint(
    point,
    mixed(lightOf('#a32b1f'), lightOf('#e0a08a'), fat * 0.7),
    1 - smoothstep(0.8, 1, far) * 0.3,
  );
  point.gloss = 0.35;
};

/** A glass of lemonade from above: ice, a slice and the table's light in it. */
export const lemonade =
  (drink: Colour): Shape =>
  (point, u, v) => {
    const far = Math.hypot(u, v);
    if (far >= 1) return;
    const rim = smoothstep(0.86, 0.9, far);
    // Taking the largest value keeps overlapping cubes from adding up beyond 1.
    const cubes = Math.max(
      cube(u - 0.28, v + 0.2, 0.5),
      cube(u + 0.32, v - 0.1, 1.9),
      cube(u + 0.02, v - 0.42, 0.9),
    );
    point.cover = edge(far, 0.99);
    point.height = 0.55 + rim * 0.4 - smoothstep(0.95, 1, far) * 0.3 + cubes * 0.08;
    const liquid = mixed(
      drink,
      lightOf('#fff6dc'),
      clouds().at(u * 60, v * 60) * 0.3 + cubes * 0.45,
    );
    paint(point, mixed(liquid, lightOf('#eef3f2'), rim * 0.85));
    point.gloss = 0.9;
  };

/**
 * Turns the point into the cube's own axes, with turn in radians. The larger of the two distances
 * traces a square, full up to 0.2 and gone at 0.26.
 */
function cube(x: number, y: number, turn: number): number {
  const across = Math.abs(x * Math.cos(turn) + y * Math.sin(turn));
  const down = Math.abs(y * Math.cos(turn) - x * Math.sin(turn));
  return smoothstep(0.26, 0.2, Math.max(across, down));
}
