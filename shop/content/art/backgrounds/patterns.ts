import { n } from '../svg.ts';
import { every, ground, height, type Place, staggered, stamped, width } from './sheet.ts';

const steps = (step: number, end: number) =>
  Array.from({ length: Math.ceil(end / step) + 1 }, (_, index) => index * step);

const strokes = (path: string, color: string, strength: number, more = '') =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${strength}" ${more}/>`;

function polkaDots(): string {
  const pattern =
    '<pattern id="dots" width="60" height="60" patternUnits="userSpaceOnUse"><path d="M15 15h0M45 45h0" stroke="#faf8f5" stroke-width="10" stroke-linecap="round"/></pattern>';
  return `<defs>${pattern}</defs>${ground('#bfd4da')}${ground('url(#dots)')}`;
}

/** Faint waves at the foot of the page, where the month's days leave room. */
function waves(): string {
  const lines = Array.from({ length: 14 }, (_, index) => {
    const y = 560 + index * 26;
    return `M0 ${y}q75-34 150 0t150 0 150 0 150 0 150 0 150 0 150 0 150 0`;
  });
  return `${ground('#fdfbf7')}<path d="${lines.join('')}" fill="none" stroke="#8fb3c1" stroke-opacity=".45" stroke-width="3"/>`;
}

/** Of a deckchair: broad bands between fine ones. */
function stripes(): string {
  const down = (offset: number) => steps(100, width).map((x) => `M${x + offset} 0v${height}`);
  return (
    ground('#faf6ee') +
    strokes(down(50).join(''), '#dfe6dc', 40) +
    strokes([...down(22), ...down(78)].join(''), '#dfe6dc', 4)
  );
}

function gingham(): string {
  const down = steps(60, width).map((x) => `M${x} 0v${height}`);
  const across = steps(60, height).map((y) => `M0 ${y}h${width}`);
  const look = 'stroke-opacity=".55"';
  return (
    ground('#fcfaf5') +
    strokes(down.join(''), '#cfdde2', 30, look) +
    strokes(across.join(''), '#cfdde2', 30, look)
  );
}

function herringbone(): string {
  const column = steps(15, height + 30).map((y) => `M0 ${y}l30-30 30 30`);
  const places = steps(60, width).map((x) => ({ x, y: 0 }));
  return ground('#efe9de') + stamped(strokes(column.join(''), '#ddd3c2', 5), places);
}

/** Scales of fish or waves of the sea, each row over the one above. */
function scales(): string {
  const rings = [78, 58, 38, 18].map(
    (radius) => `<circle r="${radius}" fill="#f2f5f2" stroke="#c3d7d4" stroke-width="3"/>`,
  );
  return stamped(rings.join(''), staggered(160, 40));
}

/** Rhombs with a fine line across, as on a pullover. */
function argyle(): string {
  const places = staggered(150, 110);
  const rhomb = (color: string) => `<path d="M0-110L75 0 0 110-75 0Z" fill="${color}"/>`;
  const seam = strokes('M-75-110L75 110M75-110L-75 110', '#fff', 2, 'stroke-dasharray="9 7"');
  const rows = (first: number) => places.filter(({ y }) => (y / 110) % 2 === first);
  return ground('#ebe6e0') + stamped(rhomb('#dfe4e0'), rows(0)) + stamped(seam, rows(0));
}

function crosses(): string {
  const drawn = staggered(75, 37.5).map(({ x, y }) => `M${x - 9} ${y}h18m-9-9v18`);
  return ground('#f8f4ec') + strokes(drawn.join(''), '#d9cab7', 3.4, 'stroke-linecap="round"');
}

/** Tiles whose quarter circles join into leaves. */
function tiles(): string {
  const leaf = 'M0 0Q50 0 50 50Q0 50 0 0Z';
  const tile = [0, 90, 180, 270].map((turn) => `<path d="${leaf}" transform="rotate(${turn})"/>`);
  const places = steps(100, width).flatMap((x) => steps(100, height).map((y) => ({ x, y })));
  return `${ground('#f7f3ea')}<g fill="#ebe4d5">${stamped(tile.join(''), places)}</g>`;
}

function rainbows(): string {
  const arcs = (colors: readonly string[]) =>
    colors
      .map((color, index) => {
        const radius = 44 - index * 12;
        return strokes(`M${-radius} 22v-8a${radius} ${radius} 0 0 1 ${2 * radius} 0v8`, color, 7.5);
      })
      .join('');
  const places = staggered(150, 105);
  return (
    ground('#fbf6ee') +
    stamped(arcs(['#ecc4ad', '#f0dab4', '#c9d8cd']), every(places, 2, 0)) +
    stamped(arcs(['#c6d6da', '#ecd3c6', '#eedfbd']), every(places, 2, 1))
  );
}

/** Lines that swing alike and drift apart. */
function swinging(): string {
  const lines = steps(22, height + 200).map((y, index) => {
    const swing = 26 + 16 * Math.sin(index / 5);
    return `M0 ${y - 100}c100 ${n(-swing * 2)} 200 ${n(-swing * 2)} 300 0s200 ${n(swing * 2)} 300 0 200 ${n(-swing * 2)} 300 0 200 ${n(swing * 2)} 300 0`;
  });
  return ground('#f6efe6') + strokes(lines.join(''), '#e2cfbb', 2.6);
}

const triangles = (): string => {
  const places: readonly Place[] = staggered(100, 86);
  const triangle = (color: string) =>
    `<path d="M0-34L32 22H-32Z" fill="${color}" stroke="${color}" stroke-width="6" stroke-linejoin="round"/>`;
  const colors = ['#e6e9e3', '#f0e2d3', '#dce6e8', '#f0ead6', '#ebdcd6'];
  return (
    ground('#fcfaf6') +
    colors.map((color, index) => stamped(triangle(color), every(places, 5, index))).join('')
  );
};

export const patterns = {
  polkaDots,
  waves,
  stripes,
  gingham,
  herringbone,
  scales,
  argyle,
  crosses,
  tiles,
  rainbows,
  swinging,
  triangles,
};
