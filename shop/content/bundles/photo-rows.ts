import type { Rect } from '../geometry/model.ts';

/**
 * Photos in rows, each by its shape: W is wide, U upright, S square, and a slash ends a row.
 * On a wide area everything is turned: rows become columns, and wide photos upright ones.
 */
export type PhotoRows = string;

const shapes: Readonly<Record<string, number>> = { W: 3 / 2, U: 2 / 3, S: 1 };

const turned = ({ x, y, width, height }: Rect): Rect => ({
  x: y,
  y: x,
  width: height,
  height: width,
});

/** Lets something be arranged that knows upright areas only. */
export function asUpright(
  area: Rect,
  arrange: (upright: Rect) => readonly Rect[],
): readonly Rect[] {
  return area.width > area.height ? arrange(turned(area)).map(turned) : arrange(area);
}

interface MeasuredRows {
  readonly gap: number;
  readonly rows: readonly {
    /** Width to height of each photo. */
    readonly shapes: readonly number[];
    /** At which the photos keep their shapes. */
    readonly height: number;
  }[];
  /** How much higher they must be to fill the area. */
  readonly stretch: number;
}

const sum = (numbers: readonly number[]): number => numbers.reduce((a, b) => a + b, 0);

function measured({ width, height }: Rect, photoRows: PhotoRows): MeasuredRows {
  // Small cards would lose too much to the usual gap.
  const gap = Math.min(5, width * 0.04);
  const rows = photoRows.split('/').map((letters) => {
    const row = Array.from(letters, (letter) => shapes[letter] ?? 1);
    return { shapes: row, height: (width - gap * (row.length - 1)) / sum(row) };
  });
  const free = height - gap * (rows.length - 1);
  return { gap, rows, stretch: free / sum(rows.map((row) => row.height)) };
}

/** Photos that fill an upright area, whatever that cuts off. */
export function filledUpright(area: Rect, photoRows: PhotoRows): readonly Rect[] {
  const { gap, rows, stretch } = measured(area, photoRows);
  let y = area.y;
  return rows.flatMap((row) => {
    const height = row.height * stretch;
    let x = area.x;
    const photos = row.shapes.map((shape) => {
      const photo = { x, y, width: row.height * shape, height };
      x += photo.width + gap;
      return photo;
    });
    y += height + gap;
    return photos;
  });
}

export const filled = (area: Rect, rows: PhotoRows): readonly Rect[] =>
  asUpright(area, (upright) => filledUpright(upright, rows));

/** As much of an upright area as the photos fill without losing heads. */
export function calmPart(area: Rect, photoRows: PhotoRows): Rect {
  const { stretch } = measured(area, photoRows);
  if (stretch > 1.16) {
    const height = area.height / stretch;
    return { ...area, y: area.y + (area.height - height) / 2, height };
  }
  if (stretch < 0.88) {
    const width = area.width * stretch;
    return { ...area, x: area.x + (area.width - width) / 2, width };
  }
  return area;
}
