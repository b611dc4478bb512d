import { fileURLToPath } from 'node:url';
import { FontFile, type Contour, type OutlinePoint } from './font-file.ts';
import { n } from './svg.ts';

const fontFiles = {
  brush: 'pacifico/400Regular/Pacifico_400Regular.ttf',
  pen: 'caveat/700Bold/Caveat_700Bold.ttf',
  poster: 'amatic-sc/700Bold/AmaticSC_700Bold.ttf',
  book: 'lora/400Regular/Lora_400Regular.ttf',
  round: 'montserrat-alternates/400Regular/MontserratAlternates_400Regular.ttf',
} as const;

interface Lettering {
  readonly width: number;
  readonly height: number;
  readonly path: string;
}

export type LetteringFont = keyof typeof fontFiles;

const openFonts = new Map<LetteringFont, FontFile>();

function fontOf(name: LetteringFont): FontFile {
  const open = openFonts.get(name);
  if (open) return open;
  const address = import.meta.resolve(`@expo-google-fonts/${fontFiles[name]}`);
  const font = new FontFile(fileURLToPath(address));
  openFonts.set(name, font);
  return font;
}

const middle = (a: OutlinePoint, b: OutlinePoint): OutlinePoint => ({
  x: (a.x + b.x) / 2,
  y: (a.y + b.y) / 2,
  isOnLine: true,
});

/** Between two points that pull, the line runs through their middle. */
function withMiddles(contour: Contour): Contour {
  return contour.flatMap((point, index) => {
    const before = contour.at(index - 1) ?? point;
    return point.isOnLine || before.isOnLine ? [point] : [middle(before, point), point];
  });
}

function contourPath(contour: Contour): string {
  const points = withMiddles(contour);
  const first = points.findIndex(({ isOnLine }) => isOnLine);
  const ordered = [...points.slice(first), ...points.slice(0, first + 1)];
  const steps = ordered.map((point, index) => {
    const place = `${n(point.x)} ${n(point.y)}`;
    if (index === 0) return `M${place}`;
    if (!point.isOnLine) return `Q${place} `;
    return ordered[index - 1]?.isOnLine ? `L${place}` : place;
  });
  return `${steps.join('')}Z`;
}

/** The outline of a text, since pictures can load no fonts. It begins in the upper left corner. */
export function lettering(text: string, name: LetteringFont, size: number): Lettering {
  const font = fontOf(name);
  const scale = size / font.unitsPerEm;
  let start = 0;
  const contours = [...text].flatMap((letter) => {
    const glyph = font.glyphOf(letter);
    const left = start;
    start += font.widthOf(glyph);
    return font
      .contoursOf(glyph)
      .map((contour) =>
        contour.map((point) => ({ ...point, x: (left + point.x) * scale, y: -point.y * scale })),
      );
  });
  const [xs, ys] = [contours.flat().map(({ x }) => x), contours.flat().map(({ y }) => y)];
  const [left, top] = [Math.min(...xs), Math.min(...ys)];
  const moved = contours.map((contour) =>
    contour.map((point) => ({ ...point, x: point.x - left, y: point.y - top })),
  );
  return {
    width: Math.max(...xs) - left,
    height: Math.max(...ys) - top,
    path: moved.map(contourPath).join(''),
  };
}
