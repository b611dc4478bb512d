import type { ContentBundle, ContentBundleFile } from '../../content-types.ts';
import { photo } from '../art/photo.ts';
import { seededRandom } from '../art/random.ts';
import { clipped, n, picture } from '../art/svg.ts';
import type { Text } from '../texts/text.ts';
import { bundle, jsonFile, namesOf, svgFile } from './bundle.ts';

interface Point {
  readonly x: number;
  readonly y: number;
}

interface Variant {
  readonly name: string;
  readonly width: number;
  readonly height: number;
  /** Drawn over the photo. */
  readonly border: string;
  /** What stays visible of the photo; without one it is the whole frame. */
  readonly mask?: string;
  readonly from?: number;
  readonly to?: number;
}

interface Border {
  readonly id: string;
  readonly name: Text;
  readonly variants: readonly Variant[];
  readonly rotatesOnOrientationChange: boolean;
  /** Frames take on the border's own proportions. */
  readonly applyAspectRatio?: boolean;
  readonly mandatory?: boolean;
}

/** Edges as if torn along a ruler. */
function tornEdge(width: number, height: number): string {
  const random = seededRandom(8);
  const step = 9;
  const edge = (from: Point, to: Point): string[] => {
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    const count = Math.round(length / step);
    return Array.from({ length: count }, (_, index) => {
      const share = index / count;
      const depth = 5 + random() * 11;
      const [dx, dy] = [(to.x - from.x) / length, (to.y - from.y) / length];
      const x = from.x + (to.x - from.x) * share - dy * depth;
      const y = from.y + (to.y - from.y) * share + dx * depth;
      return `${n(x)} ${n(y)}`;
    });
  };
  const corners: readonly Point[] = [
    { x: 0, y: 0 },
    { x: width, y: 0 },
    { x: width, y: height },
    { x: 0, y: height },
  ];
  const outline = corners.flatMap((corner, index) => {
    const next = corners[(index + 1) % 4];
    return next ? edge(corner, next) : [];
  });
  return `M${outline.join(' ')}Z`;
}

const frameLines = (width: number, height: number): string => {
  const corner = (x: number, y: number, turn: number) =>
    `<path transform="translate(${x} ${y}) rotate(${turn})" d="M0 46Q2 2 46 0M0 66Q8 12 66 0" fill="none"/>`;
  return `<g stroke="#fdfbf7" stroke-width="5" fill="none"><rect x="22" y="22" width="${width - 44}" height="${height - 44}"/><rect x="34" y="34" width="${width - 68}" height="${height - 68}" stroke-width="2"/>${corner(44, 44, 0)}${corner(width - 44, 44, 90)}${corner(width - 44, height - 44, 180)}${corner(44, height - 44, 270)}</g>`;
};

const instantPhoto = (width: number, height: number): string => {
  const [side, foot] = [width * 0.06, height * 0.2];
  return `<path fill="#fdfbf7" d="M0 0h${width}v${height}h${-width}ZM${n(side)} ${n(side)}v${n(height - side - foot)}h${n(width - 2 * side)}v${n(side + foot - height)}Z"/><path d="M${n(side)} ${n(height - foot)}V${n(side)}H${n(width - side)}" fill="none" stroke="#3a2a1c" stroke-opacity=".25" stroke-width="3"/>`;
};

const torn = tornEdge(900, 600);

const borders: readonly Border[] = [
  {
    id: 'border-torn-paper',
    name: { de: 'Gerissenes Papier', cs: 'Trhaný papír', sk: 'Trhaný papier' },
    rotatesOnOrientationChange: true,
    mandatory: true,
    variants: [
      {
        name: 'landscape',
        width: 900,
        height: 600,
        mask: `<path d="${torn}" fill="#000"/>`,
        border: `<path d="${torn}" fill="none" stroke="#fdfbf7" stroke-width="7" stroke-linejoin="round"/>`,
      },
    ],
  },
  {
    id: 'border-fine-lines',
    name: { de: 'Feine Linien', cs: 'Jemné linky', sk: 'Jemné linky' },
    rotatesOnOrientationChange: false,
    variants: [
      { name: 'portrait', width: 600, height: 900, to: 0.85, border: frameLines(600, 900) },
      {
        name: 'square',
        width: 700,
        height: 700,
        from: 0.85,
        to: 1.18,
        border: frameLines(700, 700),
      },
      { name: 'landscape', width: 900, height: 600, from: 1.18, border: frameLines(900, 600) },
    ],
  },
  {
    id: 'border-instant-photo',
    name: { de: 'Sofortbild', cs: 'Instantní fotka', sk: 'Instantná fotka' },
    rotatesOnOrientationChange: false,
    applyAspectRatio: true,
    variants: [{ name: 'instant', width: 700, height: 840, border: instantPhoto(700, 840) }],
  },
];

/** Borders that leave the whole photo visible share one mask. */
const wholePhoto = svgFile(
  'border-mask-whole',
  'MaskSVG',
  picture(100, 100, '<rect width="100" height="100" fill="#000"/>'),
);

function variantFiles(borderId: string, variant: Variant): readonly ContentBundleFile[] {
  const { name, width, height, border, mask } = variant;
  const id = `${borderId}-${name}`;
  return [
    svgFile(id, 'BorderSVG', picture(width, height, border)),
    mask ? svgFile(`${id}-mask`, 'MaskSVG', picture(width, height, mask)) : wholePhoto,
  ];
}

function preview({ variants }: Border): string {
  const variant = variants.at(-1);
  if (!variant) return picture(1, 1, '');
  const { width, height, border, mask } = variant;
  const image = photo('lake', { x: 0, y: 0, width, height });
  return picture(width, height, (mask ? clipped(mask, image) : image) + border);
}

function borderBundle(border: Border, index: number): ContentBundle {
  const { id, variants, rotatesOnOrientationChange, applyAspectRatio } = border;
  const metadata = {
    borderVariants: variants.map(({ name, width, height, mask, from, to }) => ({
      borderFileId: `${id}-${name}`,
      maskFileId: mask ? `${id}-${name}-mask` : wholePhoto.id,
      width,
      height,
      aspectRatioStartInclusive: from,
      aspectRatioEndExclusive: to,
    })),
    rotatesOnOrientationChange,
    applyAspectRatio,
  };
  const files = variants.flatMap((variant) => variantFiles(id, variant));
  return bundle({
    type: 'ComplexBorder',
    id,
    order: index,
    categories: ['FRAMES'],
    mandatory: border.mandatory,
    files: [
      svgFile(`${id}-preview`, 'PreviewImage', preview(border)),
      jsonFile(`${id}-metadata`, 'ComplexBorderMetadata', metadata),
      ...new Map(files.map((file) => [file.id, file])).values(),
    ],
  });
}

export const borderNames = namesOf(borders);

export const borderBundles = borders.map(borderBundle);
