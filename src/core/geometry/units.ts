declare const unit: unique symbol;

type Tagged<Unit extends string> = number & { readonly [unit]: Unit };

export type MM = Tagged<'mm'>;
export type PX = Tagged<'px'>;
export type Degree = Tagged<'degree'>;
export type Radian = Tagged<'radian'>;
/** A whole number of pixels per inch. */
export type PPI = Tagged<'ppi'>;
/** A whole number from 0 to 100. */
export type JpgQuality = Tagged<'jpg-quality'>;

const MM_PER_INCH = 25.4;
const POINTS_PER_PIXEL = 0.75;

/** Tags a number with its unit: `MM(210)`. */
export const MM = Object.assign((value: number) => value as MM, {
  fromPX: (px: PX, ppi: PPI) => ((px / ppi) * MM_PER_INCH) as MM,
});

export const PX = Object.assign((value: number) => value as PX, {
  fromMM: (mm: MM, ppi: PPI) => ((mm / MM_PER_INCH) * ppi) as PX,
  fromPT: (points: number) => (points / POINTS_PER_PIXEL) as PX,
});

export const Degree = Object.assign((value: number) => value as Degree, {
  fromRadian: (radian: Radian) => (radian * (180 / Math.PI)) as Degree,
});

export const Radian = Object.assign((value: number) => value as Radian, {
  fromDegree: (degree: Degree) => (degree * (Math.PI / 180)) as Radian,
});

export function PPI(value: number): PPI {
  if (Number.isInteger(value)) return value as PPI;
  throw new TypeError(`The PPI should be a integer. value: ${value}`);
}

export function JpgQuality(value: number): JpgQuality {
  if (Number.isInteger(value) && value >= 0 && value <= 100) return value as JpgQuality;
  throw new TypeError(`The JpgQuality should be a integer between 0 and 100. value: ${value}`);
}
