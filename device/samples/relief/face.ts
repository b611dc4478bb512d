/*
 * Models the parts of a head as shapes: face, ears, and hair in front and behind. Coordinates are
 * measured in half face widths, with v growing downwards and the head's centre at 0. For the face,
 * an outline and a rounded base height come first, then skin replaces the colour and the mouth,
 * eyes, brows and glasses are worked into it. The hair shapes first test a cheap outline and
 * compute noise only near or inside it. Left and right share their formulas through the absolute
 * value of u.
 */
import { clouds, grit, mix, smoothstep } from '../darkroom/noise';
import { type Colour, lightOf, mixed } from '../darkroom/picture';
import { edge, paint, type ReliefPoint, type Shape, tint } from './relief';

export interface Looks {
  readonly skin: Colour;
  readonly hair: Colour;
  readonly eyes: Colour;
  readonly style: 'short' | 'long' | 'bun' | 'curls';
  /** 0 a child, 1 an adult. */
  readonly age: number;
  readonly beard?: boolean;
  readonly glasses?: boolean;
  /** 0 calm, 1 laughing. */
  readonly smile: number;
}

/** A soft hill around a point; `across` and `down` say how far it reaches. */
const hill = (x: number, y: number, across: number, down: number): number =>
  Math.exp(-((x / across) ** 2) - (y / down) ** 2);

const lips = lightOf('#b5574f');
const teeth = lightOf('#f2ece2');
const eyeWhite = lightOf('#e4ddd6');
const lash: Colour = [0.02, 0.014, 0.012];
const spectacles: Colour = [0.03, 0.025, 0.025];

/** Half the face's width at a height: round at the skull, narrower towards the chin. */
function faceWidth(v: number, age: number): number {
  // Both branches give 1 at v = −0.15, so the outline has no step there. The skull closes at
  // −1.35, the chin at 1.35 for an adult and 1.27 for the youngest child. For an adult at v = 0.6,
  // `down` is 0.5 and the half width about 0.9.
  if (v < -0.15) return Math.sqrt(Math.max(0, 1 - ((v + 0.15) / 1.2) ** 2));
  const down = (v + 0.15) / mix(1.42, 1.5, age);
  return down >= 1 ? 0 : (1 - down ** mix(2.9, 2.5, age)) ** 0.56;
}

/** A face from the front. Its unit is half its width; the eyes lie on the middle line. */
export const face =
  (looks: Looks): Shape =>
  (point, u, v) => {
    const width = faceWidth(v, looks.age);
    if (width <= 0 || Math.abs(u) > width) return;
    const aside = Math.abs(u);
    const round = Math.sqrt(1 - (u / width) ** 2);
    const brow = 1 - 0.22 * smoothstep(-0.4, -1.3, v) - 0.16 * smoothstep(0.5, 1.35, v);
    point.cover = edge(aside / width, 0.985, 0.015);
    point.height = round * 0.82 * brow + features(aside, v, looks);
    point.gloss = 0.045;
    // The order matters: `paintSkin` overwrites the colour, so it must precede everything that
    // tints it. The height and gloss above must be set earlier, as later steps add to them.
    paintSkin(point, u, v, looks);
    paintMouth(point, u, v, looks);
    paintEye(point, u, v, looks);
    paintBrow(point, aside, v, looks);
    if (looks.glasses) paintGlasses(point, aside, v);
  };

function features(aside: number, v: number, { age, smile }: Looks): number {
  const nose = mix(0.6, 1, age);
  const bridge =
    0.13 * Math.exp(-((aside / 0.13) ** 2)) * smoothstep(-0.22, 0.42, v) * smoothstep(0.62, 0.5, v);
  // Each hill raises or, with a minus, sinks one area. The first hollows the eye sockets; a smile
  // lifts the cheeks from 0.035 to 0.085 and deepens the folds beside the mouth.
  return (
    -0.085 * hill(aside - 0.42, v - 0.02, 0.27, 0.17) +
    0.03 * hill(aside - 0.4, v + 0.26, 0.3, 0.1) * age +
    nose *
      (bridge +
        0.12 * hill(aside, v - 0.44, 0.13, 0.12) +
        0.06 * hill(aside - 0.16, v - 0.48, 0.07, 0.08)) +
    (0.035 + 0.05 * smile) * hill(aside - 0.52, v - 0.42, 0.24, 0.24) +
    0.05 * hill(aside, v - 1.12, 0.26, 0.16) -
    0.03 * hill(aside - 0.4, v - 0.72, 0.07, 0.14) * smile
  );
}

function paintSkin(point: ReliefPoint, u: number, v: number, looks: Looks): void {
  const aside = Math.abs(u);
  const blush =
    0.5 * hill(aside - 0.52, v - 0.42, 0.26, 0.2) + 0.35 * hill(aside, v - 0.46, 0.16, 0.14);
  const tone = 0.94 + grit().at(u * 90 + 40, v * 90) * 0.12;
  // Blushing lowers green and blue and leaves red as it is, so the skin gets redder without
  // getting brighter.
  const red = mixed(looks.skin, [looks.skin[0], looks.skin[1] * 0.66, looks.skin[2] * 0.62], blush);
  const nostril = hill(aside - 0.085, v - 0.555, 0.05, 0.026);
  const under = 0.16 * hill(aside - 0.42, v - 0.15, 0.18, 0.05) * looks.age;
  paint(point, red, tone * (1 - nostril * 0.72 - under));
  if (!looks.beard) return;
  const hairs = grit().at(u * 160, v * 70);
  // The beard thickens towards the jaw and spares an ellipse around the mouth. Below a distance of
  // 0.1 there is none; as u counts half, that reaches 0.2 to each side.
  const jaw =
    smoothstep(0.42, 0.75, v + aside * 0.42) * smoothstep(0.1, 0.16, Math.hypot(u * 0.5, v - 0.82));
  const colour = mixed(mixed(looks.hair, looks.skin, 0.12), looks.hair, hairs);
  tint(point, colour, jaw * (0.62 + hairs * 0.38));
  point.height += jaw * hairs * 0.03;
}

function paintMouth(point: ReliefPoint, u: number, v: number, { smile, age, skin }: Looks): void {
  const half = mix(0.24, 0.3, age) + smile * 0.08;
  const along = Math.abs(u) / half;
  if (along >= 1) return;
  const arch = 1 - along * along;
  // A smile lifts the corners: at 1 the middle lies at 0.82 and the corners near 0.72, which is
  // higher up.
  const middle = 0.8 + 0.02 * smile - smile * 0.1 * along * along;
  const open = smile * 0.075 * arch;
  const bow = 0.055 * arch ** 0.7 * (1 - 0.25 * Math.exp(-((u / 0.05) ** 2)));
  const fromMiddle = v - middle;
  const upper = fromMiddle < -open * 0.35;
  // Measures each lip from 0 at the opening to 1 at its outer edge. `arch` stays above 0 because
  // points at or beyond the corners have already returned, so the divisions hold.
  const reach = upper
    ? (-fromMiddle - open * 0.35) / bow
    : (fromMiddle - open) / (0.075 * arch ** 0.6);
  // Between the lips lie teeth or, up to a smile of 0.3, darkness. The return keeps the lip colour
  // out of the opening.
  if (fromMiddle >= -open * 0.35 && fromMiddle <= open) {
    const shadow = smoothstep(0, 0.025, fromMiddle + open * 0.35) * smoothstep(0.95, 0.6, along);
    paint(point, mixed([0.07, 0.02, 0.02], teeth, smile > 0.3 ? shadow * 0.9 : 0));
    point.gloss = 0.2;
    return;
  }
  const share = smoothstep(1.08, 0.8, reach) * 0.8;
  tint(point, mixed(lips, skin, 0.25), share);
  point.height += share * 0.035 * Math.sin(Math.min(1, Math.max(0, reach)) * Math.PI);
  point.gloss += share * 0.12;
}

function paintEye(point: ReliefPoint, u: number, v: number, { age, eyes, smile }: Looks): void {
  // A child's eyes are larger in relation to the face: dividing by 1.32 instead of 1.14 stretches
  // the same drawing.
  const size = mix(1.32, 1.14, age);
  const x = (Math.abs(u) - 0.42) / size;
  const y = (v - 0.01) / size;
  const along = x / 0.2;
  if (Math.abs(along) >= 1.1) return;
  // The lash line runs slightly past the corner, up to 1.1, where the root would turn negative
  // without the clamp.
  const arch = Math.max(0, 1 - along * along) ** 0.72;
  const upper = -0.088 * arch;
  const lower = (0.058 - smile * 0.016) * arch;
  const crease = Math.exp(-(((y - upper + 0.042) / 0.013) ** 2)) * arch;
  point.red *= 1 - crease * 0.34;
  point.green *= 1 - crease * 0.4;
  point.blue *= 1 - crease * 0.4;
  const inside = Math.min(
    smoothstep(-0.004, 0.006, y - upper),
    smoothstep(0.004, -0.006, y - lower),
  );
  if (inside > 0) {
    // From the centre outwards: pupil to about 0.04, iris with a darkening rim to about 0.09, then
    // white. The lids cut this disc off through `inside`.
    const gaze = Math.hypot(u < 0 ? x : -x, y + 0.014);
    const shade = 0.62 + 0.38 * smoothstep(0, 0.05, y - upper);
    const iris = mixed(
      eyes,
      [eyes[0] * 0.25, eyes[1] * 0.25, eyes[2] * 0.25],
      smoothstep(0.055, 0.086, gaze),
    );
    const ball = mixed(
      mixed([0.008, 0.008, 0.01], iris, smoothstep(0.032, 0.042, gaze)),
      eyeWhite,
      smoothstep(0.08, 0.092, gaze),
    );
    tint(point, ball, inside, shade);
    // x is mirrored between the eyes; the sign undoes that, so the glint sits on the same side in
    // both. It is added after the tint and may exceed 1.
    const lamp = Math.hypot((u < 0 ? x : -x) + 0.028, y + 0.046);
    const glint = smoothstep(0.022, 0.014, lamp) * 2.4;
    point.red += glint;
    point.green += glint;
    point.blue += glint;
    point.height += 0.03;
    point.gloss = 0.35;
  }
  // Drawn last to cover the eyeball's rim. Near the corners both lids add up to as much as 1.4,
  // hence the limit of 1 below.
  const line =
    smoothstep(0.024, 0.006, Math.abs(y - upper)) +
    0.4 * smoothstep(0.012, 0.004, Math.abs(y - lower));
  tint(point, lash, Math.min(1, line) * smoothstep(1.1, 0.8, Math.abs(along)));
}

function paintBrow(point: ReliefPoint, aside: number, v: number, { age, hair }: Looks): void {
  const along = (aside - 0.43) / 0.26;
  if (Math.abs(along) >= 1) return;
  const middle = -0.25 - 0.055 * (1 - (along - 0.2) ** 2);
  // Tapers outwards: for an adult from about 0.067 at the nose to 0.025 at the temple.
  const thickness = mix(0.03, 0.046, age) * (1 - along * 0.45);
  const hairs = grit().at(aside * 240 + v * 120, v * 130);
  const share =
    smoothstep(1, 0.3, Math.abs(v - middle) / thickness) *
    smoothstep(1, 0.8, Math.abs(along)) *
    (0.55 + hairs * 0.45);
  tint(point, hair, share * 0.85, 0.7);
}

function paintGlasses(point: ReliefPoint, aside: number, v: number): void {
  // A rounded rectangle: `corner` is 1 along the middle of the frame, less inside the lens and
  // more outside. The power 3.4 lies between an ellipse and sharp corners.
  const corner =
    ((Math.abs(aside - 0.43) / 0.3) ** 3.4 + (Math.abs(v - 0.05) / 0.235) ** 3.4) ** (1 / 3.4);
  const bridge = aside < 0.14 && Math.abs(v + 0.02 - aside * 0.12) < 0.018;
  const temple = aside > 0.72 && Math.abs(v + 0.06) < 0.02;
  const share = bridge || temple ? 1 : smoothstep(0.075, 0.045, Math.abs(corner - 1));
  tint(point, spectacles, share);
  point.height += share * 0.03;
  point.gloss += share * 0.4;
}

/** Strands that fall from the crown; curls wind around each other. */
function strands(u: number, v: number, { style }: Looks): number {
  if (style === 'curls') {
    const twist = clouds().at(u * 70, v * 70) * 9;
    return 0.5 + 0.5 * Math.sin(twist * 4 + grit().at(u * 60, v * 60) * 5);
  }
  // Angles are taken from a point above the crown, so strands fan out. The noise changes fast
  // across the angle and slowly along it, which draws it into lines.
  const angle = Math.atan2(u, v + 2.1);
  return (
    grit().at(angle * 420 + 90, (v + 1.4) * 16) * 0.75 + clouds().at(angle * 500, v * 20) * 0.25
  );
}

function paintHair(point: ReliefPoint, u: number, v: number, looks: Looks): void {
  const strand = strands(u, v, looks);
  const shine = hill(u + 0.25, v + 0.95, 0.7, 0.16) * 0.5;
  paint(point, looks.hair, 0.5 + strand * 0.9 + shine);
  // Adds to the height, so callers have to set theirs before calling this.
  point.height += strand * (looks.style === 'curls' ? 0.07 : 0.025);
  point.gloss = 0.06;
}

/** Single strands leave every outline of hair a little open. */
const frayed = (u: number, v: number): number =>
  (grit().at(Math.atan2(u, v + 2.1) * 900 + 30, (v + 1.4) * 9) - 0.5) * 0.12;

/** Where the forehead ends: swept to one side, down to the ears at the temples. */
function hairline(u: number, { style, age }: Looks): number {
  const swept = style === 'short' ? 0.3 * u : 0.24 * Math.abs(u + 0.28);
  const fringe = age < 0.5 ? 0.2 : 0;
  // For short hair the line lies at −0.59 for u = 0.5. Beyond 0.6 the last term takes over and
  // brings it to about 0.26 at u = 1.
  return -0.74 + fringe + swept + 2.3 * Math.max(0, Math.abs(u) - 0.6) ** 1.3;
}

/** How far single strands and curls can stand out from a head. */
const WILDEST = 0.3;

/** Hair over the forehead and around the face; lies on the face. */
export const frontHair =
  (looks: Looks): Shape =>
  (point, u, v) => {
    const isCurly = looks.style === 'curls';
    const volume = isCurly ? 1.2 : 1.1;
    const round = Math.hypot(u / volume, (v + 0.16) / (1.17 * volume));
    const overFace = v - hairline(u, looks);
    // Skips the noise for points that no strand can reach. `WILDEST` must be at least as large as
    // the noise can pull the outline, or strands would be cut off straight.
    if (round > 1.05 + WILDEST || overFace > 0.05 + WILDEST) return;
    const fray = frayed(u, v);
    const wild = (clouds().at(u * 46 + 10, v * 46) - 0.5) * (isCurly ? 0.34 : 0.12) + fray * 0.5;
    const out = round + wild;
    const ends = looks.style === 'long' ? 9 : 0.12 + fray * 2;
    const below = overFace - fray - wild * 0.5;
    if (out > 1.05 || below > 0.05 || v > ends) return;
    point.cover =
      edge(out, 1, 0.05) * smoothstep(0.05, -0.07, below) * smoothstep(ends, ends - 0.16, v);
    const lift = smoothstep(0.05, -0.3, below);
    point.height = 0.02 + 0.86 * Math.sqrt(Math.max(0, 1 - Math.min(1, out) ** 2.2)) + 0.09 * lift;
    paintHair(point, u, v, looks);
  };

/** What falls behind the face. */
export const backHair =
  (looks: Looks): Shape =>
  (point, u, v) => {
    const wave = Math.sin(v * 3.4 + u) * 0.05;
    // The bun is a second disc above the head; 9 puts it out of reach for other styles. Further
    // down, `max` cuts the hair at its ends and `min` joins the bun to it.
    const bun = looks.style === 'bun' ? Math.hypot(u, v + 1.5) / 0.42 : 9;
    const length = looks.style === 'long' ? 1.9 : looks.style === 'curls' ? 0.7 : -0.1;
    const width =
      1.07 + (looks.style === 'curls' ? 0.2 : 0) + smoothstep(-0.2, 1.4, v) * 0.14 + wave;
    // Above v = −0.2 this is a dome; below, v drops out and the sides fall straight.
    const top = Math.hypot(u / width, Math.min(0, v + 0.2) / 1.24);
    const ends = (v - length) / 0.5 + 1;
    if (Math.min(Math.max(top, ends - WILDEST * 2), bun) > 1.05 + WILDEST) return;
    const fray = frayed(u, v);
    const wild = (clouds().at(u * 40 + 70, v * 30) - 0.5) * 0.2 + fray * 0.6;
    const out = Math.min(Math.max(top, ends - fray * 6), bun) + wild;
    if (out > 1.05) return;
    point.cover = edge(out, 1, 0.05);
    point.height = 0.5 * Math.sqrt(Math.max(0, 1 - Math.min(1, Math.abs(u / width)) ** 2));
    paintHair(point, u, v, looks);
  };

export const ear =
  (looks: Looks): Shape =>
  (point, u, v) => {
    const out = Math.hypot(u / 0.55, v);
    if (out > 1) return;
    point.cover = edge(out, 0.97, 0.04);
    // Hollows the ear in the middle, so its rim stands out.
    point.height = 0.35 * Math.sqrt(1 - out * out) - 0.2 * hill(u, v, 0.25, 0.5);
    paint(point, [looks.skin[0], looks.skin[1] * 0.82, looks.skin[2] * 0.78]);
    point.gloss = 0.03;
  };
