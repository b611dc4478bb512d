import type { ContentBundle, ContentBundleFile } from '../../content-types.ts';
import { type DrawBorder, underFrame, whole } from '../art/borders/border.ts';
import { mounted } from '../art/borders/mounted.ts';
import { outlines } from '../art/borders/outlines.ts';
import { paperEdges } from '../art/borders/paper-edges.ts';
import { retired } from '../art/borders/retired.ts';
import { photo } from '../art/photo.ts';
import { define, group, picture } from '../art/svg.ts';
import type { Size } from '../geometry/model.ts';
import type { Text } from '../texts/text.ts';
import { bundle, jsonFile, namesOf, svgFile } from './bundle.ts';

/** What a drawing is made for, and the photos that take it. */
interface Shape extends Size {
  readonly aspectRatioStartInclusive?: number;
  readonly aspectRatioEndExclusive?: number;
}

interface Border {
  readonly id: string;
  readonly name: Text;
  readonly category: 'FRAMES' | 'ALBUM' | 'SHAPES';
  readonly draw: DrawBorder;
  readonly mandatory?: boolean;
  /** No longer offered. Projects that have it keep the drawings that it had. */
  readonly retired?: {
    readonly shapes: readonly [Shape, ...Shape[]];
    readonly rotatesOnOrientationChange?: boolean;
    readonly applyAspectRatio?: boolean;
  };
}

const borders: readonly Border[] = [
  {
    id: 'border-hairline',
    name: { de: 'Haarlinie', cs: 'Vlasová linka', sk: 'Vlasová linka' },
    category: 'FRAMES',
    draw: outlines.hairline,
    mandatory: true,
  },
  {
    id: 'border-passepartout',
    name: { de: 'Passepartout', cs: 'Pasparta', sk: 'Pasparta' },
    category: 'FRAMES',
    draw: mounted.passepartout,
    mandatory: true,
  },
  {
    id: 'border-oak',
    name: { de: 'Eichenrahmen', cs: 'Dubový rám', sk: 'Dubový rám' },
    category: 'FRAMES',
    draw: mounted.oak,
  },
  {
    id: 'border-gallery',
    name: { de: 'Galerierahmen', cs: 'Galerijní rám', sk: 'Galerijný rám' },
    category: 'FRAMES',
    draw: mounted.gallery,
  },
  {
    id: 'border-double-line',
    name: { de: 'Feine Linien', cs: 'Jemné linky', sk: 'Jemné linky' },
    category: 'FRAMES',
    draw: outlines.fineLines,
  },
  {
    id: 'border-torn-edge',
    name: { de: 'Gerissenes Papier', cs: 'Trhaný papír', sk: 'Trhaný papier' },
    category: 'ALBUM',
    draw: paperEdges.torn,
    mandatory: true,
  },
  {
    id: 'border-instant-print',
    name: { de: 'Sofortbild', cs: 'Instantní fotka', sk: 'Instantná fotka' },
    category: 'ALBUM',
    draw: paperEdges.outlinedInstant,
  },
  {
    id: 'border-album-corners',
    name: { de: 'Fotoecken', cs: 'Fotorůžky', sk: 'Fotorožky' },
    category: 'ALBUM',
    draw: mounted.albumCorners,
  },
  {
    id: 'border-tape',
    name: { de: 'Klebestreifen', cs: 'Lepicí páska', sk: 'Lepiaca páska' },
    category: 'ALBUM',
    draw: mounted.tape,
  },
  {
    id: 'border-deckle',
    name: { de: 'Foto von früher', cs: 'Fotka z dřívějška', sk: 'Fotka z minulosti' },
    category: 'ALBUM',
    draw: paperEdges.deckle,
  },
  {
    id: 'border-stamp',
    name: { de: 'Briefmarke', cs: 'Poštovní známka', sk: 'Poštová známka' },
    category: 'ALBUM',
    draw: paperEdges.stamp,
  },
  {
    id: 'border-rounded',
    name: { de: 'Runde Ecken', cs: 'Kulaté rohy', sk: 'Zaoblené rohy' },
    category: 'SHAPES',
    draw: outlines.roundedCorners,
    mandatory: true,
  },
  {
    id: 'border-oval',
    name: { de: 'Oval', cs: 'Ovál', sk: 'Ovál' },
    category: 'SHAPES',
    draw: outlines.oval,
  },
  {
    id: 'border-arch',
    name: { de: 'Rundbogen', cs: 'Oblouk', sk: 'Oblúk' },
    category: 'SHAPES',
    draw: outlines.arch,
  },
  {
    id: 'border-soft-edge',
    name: { de: 'Weicher Rand', cs: 'Měkký okraj', sk: 'Mäkký okraj' },
    category: 'SHAPES',
    draw: outlines.softEdge,
  },
  {
    id: 'border-brushed',
    name: { de: 'Pinselstriche', cs: 'Tahy štětcem', sk: 'Ťahy štetcom' },
    category: 'SHAPES',
    draw: outlines.brushed,
  },
  {
    id: 'border-torn-paper',
    name: { de: 'Gerissenes Papier', cs: 'Trhaný papír', sk: 'Trhaný papier' },
    category: 'FRAMES',
    draw: retired.torn,
    retired: { shapes: [{ width: 900, height: 600 }], rotatesOnOrientationChange: true },
  },
  {
    id: 'border-fine-lines',
    name: { de: 'Feine Linien', cs: 'Jemné linky', sk: 'Jemné linky' },
    category: 'FRAMES',
    draw: outlines.fineLines,
    retired: {
      shapes: [
        { width: 900, height: 600, aspectRatioStartInclusive: 1.18 },
        {
          width: 700,
          height: 700,
          aspectRatioStartInclusive: 0.85,
          aspectRatioEndExclusive: 1.18,
        },
        { width: 600, height: 900, aspectRatioEndExclusive: 0.85 },
      ],
    },
  },
  {
    id: 'border-instant-photo',
    name: { de: 'Sofortbild', cs: 'Instantní fotka', sk: 'Instantná fotka' },
    category: 'FRAMES',
    draw: paperEdges.instant,
    retired: { shapes: [{ width: 700, height: 840 }], applyAspectRatio: true },
  },
];

export const borderNames = namesOf(borders);

/** Borders are stretched over their photos, of which the common ones are nearly of these shapes. */
const ratios = [0.4, 0.5625, 0.707, 1, 1.414, 1.78, 2.5];

const sizeOf = (ratio: number): Size => ({
  width: Math.round(700 * Math.sqrt(ratio)),
  height: Math.round(700 / Math.sqrt(ratio)),
});

/** Takes on the shape of any photo, where a drawing would otherwise keep its own. */
const stretched = ({ width, height }: Size, drawing: string): string =>
  picture(width, height, drawing).replace('<svg ', '<svg preserveAspectRatio="none" ');

/** Masks that fit every shape, and so are the same file for all borders. */
const commonMasks: ReadonlyMap<string, ContentBundleFile> = new Map(
  [
    ['border-mask-whole', whole],
    ['border-mask-under-frame', underFrame],
  ].map(([id = '', mask = '']) => [
    mask,
    svgFile(id, 'MaskSVG', stretched({ width: 100, height: 100 }, mask)),
  ]),
);

function variantOf({ id: borderId, draw }: Border, shape: Shape, index: number) {
  const id = `${borderId}-${index}`;
  const { drawing, mask } = draw(shape);
  const border = svgFile(id, 'BorderSVG', stretched(shape, drawing));
  const own = () => svgFile(`${id}-mask`, 'MaskSVG', stretched(shape, mask));
  const maskFile = commonMasks.get(mask) ?? own();
  return {
    files: [border, maskFile],
    metadata: { borderFileId: border.id, maskFileId: maskFile.id, ...shape },
  };
}

/** Each variant serves the photos that are nearer to its shape than to that of its neighbours. */
function variantsOf(border: Border) {
  const between = (index: number) => {
    const [one, other] = [ratios[index], ratios[index + 1]];
    return one && other ? Math.sqrt(one * other) : undefined;
  };
  const shapes = ratios.map((ratio, index) => ({
    ...sizeOf(ratio),
    aspectRatioStartInclusive: between(index - 1),
    aspectRatioEndExclusive: between(index),
  }));
  return (border.retired?.shapes ?? shapes).map((shape, index) => variantOf(border, shape, index));
}

/** On coloured paper, where white edges and what is cut away can be seen. */
function preview({ draw, retired }: Border): string {
  const size = retired?.shapes[0] ?? sizeOf(1.414);
  const { width, height } = size;
  const { drawing, mask } = draw(size);
  const seen = define((id) => `<mask id="${id}"><g fill="#fff">${mask}</g></mask>`);
  const image = photo('lake', { x: 0, y: 0, width, height });
  const framed = `${seen.defs}<g mask="${seen.url}">${image}</g>${drawing}`;
  const paper = `<rect width="${width}" height="${height}" fill="#d9cfc1"/>`;
  const place = `translate(${width * 0.07} ${height * 0.07}) scale(.86)`;
  return picture(width, height, paper + group(place, framed));
}

function borderBundle(border: Border, index: number): ContentBundle {
  const { id, category, mandatory, retired } = border;
  const variants = variantsOf(border);
  const files = variants.flatMap((variant) => variant.files);
  return bundle({
    type: 'ComplexBorder',
    id,
    order: index,
    categories: [category],
    mandatory,
    status: retired ? 'SOFT_DELETED' : 'ACTIVE',
    files: [
      svgFile(`${id}-preview`, 'PreviewImage', preview(border)),
      jsonFile(`${id}-metadata`, 'ComplexBorderMetadata', {
        borderVariants: variants.map(({ metadata }) => metadata),
        rotatesOnOrientationChange: retired?.rotatesOnOrientationChange ?? false,
        applyAspectRatio: retired?.applyAspectRatio,
      }),
      ...new Map(files.map((file) => [file.id, file])).values(),
    ],
  });
}

export const borderBundles = borders.map(borderBundle);
