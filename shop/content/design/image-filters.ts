import type { Text } from '../texts/text.ts';

type Row = readonly [red: number, green: number, blue: number, offset: number];

interface ImageFilter {
  readonly id: string;
  readonly matrix: readonly [Row, Row, Row];
}

const grey: Row = [0.299, 0.587, 0.114, 0];

/** Mixes a colour with its own brightness; 0 is black and white, 1 leaves the photo as it is. */
function faded(saturation: number, tint: readonly [number, number, number]): ImageFilter['matrix'] {
  const row = (channel: 0 | 1 | 2): Row => {
    const weights = [0, 1, 2].map(
      (input) => (grey[input] ?? 0) * (1 - saturation) + (input === channel ? saturation : 0),
    );
    const [red = 0, green = 0, blue = 0] = weights;
    return [red, green, blue, tint[channel]];
  };
  return [row(0), row(1), row(2)];
}

export const imageFilters: readonly ImageFilter[] = [
  { id: 'BLACK_WHITE', matrix: faded(0, [0, 0, 0]) },
  {
    id: 'SEPIA',
    matrix: [
      [0.393, 0.769, 0.189, 0],
      [0.349, 0.686, 0.168, 0],
      [0.272, 0.534, 0.131, 0],
    ],
  },
  { id: 'WARM', matrix: faded(1.05, [0.045, 0.01, -0.04]) },
  { id: 'COOL', matrix: faded(0.95, [-0.035, 0.005, 0.05]) },
  { id: 'FADED', matrix: faded(0.65, [0.07, 0.06, 0.055]) },
  { id: 'VIVID', matrix: faded(1.35, [-0.015, -0.015, -0.015]) },
];

export const imageFilterNames: Readonly<Record<string, Text>> = {
  BLACK_WHITE: { de: 'Schwarz-Weiß', cs: 'Černobílá', sk: 'Čiernobiela' },
  SEPIA: { de: 'Sepia', cs: 'Sépie', sk: 'Sépia' },
  WARM: { de: 'Abendsonne', cs: 'Večerní slunce', sk: 'Večerné slnko' },
  COOL: { de: 'Morgenfrische', cs: 'Ranní svěžest', sk: 'Ranná sviežosť' },
  FADED: { de: 'Verblasst', cs: 'Vybledlá', sk: 'Vyblednutá' },
  VIVID: { de: 'Kräftig', cs: 'Výrazná', sk: 'Výrazná' },
};
