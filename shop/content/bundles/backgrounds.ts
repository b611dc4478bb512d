import type { ContentBundle, ContentBundleFile } from '../../content-types.ts';
import { height, width } from '../art/backgrounds/sheet.ts';
import { type Pigment, watercolour } from '../art/backgrounds/watercolours.ts';
import { group, picture } from '../art/svg.ts';
import { bundle, jsonFile, namesOf, svgFile } from './bundle.ts';
import { type Background, type DrawnBackground, drawnBackgrounds } from './drawn-backgrounds.ts';

type PaintedBackground = Background & Pigment;

const painted: readonly PaintedBackground[] = [
  {
    id: 'background-watercolour-sky',
    name: { de: 'Himmel in Aquarell', cs: 'Akvarelové nebe', sk: 'Akvarelová obloha' },
    category: 'CALM',
    mandatory: true,
    from: [250, 248, 245],
    to: [170, 199, 208],
    seed: 5,
  },
  {
    id: 'background-watercolour-apricot',
    name: { de: 'Apricot in Aquarell', cs: 'Akvarelová meruňka', sk: 'Akvarelová marhuľa' },
    category: 'CALM',
    from: [253, 247, 240],
    to: [238, 176, 146],
    seed: 11,
  },
  {
    id: 'background-watercolour-moss',
    name: { de: 'Moos in Aquarell', cs: 'Akvarelový mech', sk: 'Akvarelový mach' },
    category: 'NATURE',
    from: [248, 249, 243],
    to: [156, 186, 160],
    seed: 19,
  },
  {
    id: 'background-watercolour-dusk',
    name: { de: 'Dämmerung in Aquarell', cs: 'Akvarelový soumrak', sk: 'Akvarelový súmrak' },
    category: 'CALM',
    from: [232, 214, 222],
    to: [93, 102, 140],
    seed: 27,
  },
];

export const backgroundNames = namesOf([...drawnBackgrounds, ...painted]);

function backgroundBundle(
  background: Background,
  index: number,
  picture: ContentBundleFile,
  preview: ContentBundleFile['content'],
): ContentBundle {
  const { id, category, mandatory, productKeyGlobs } = background;
  return bundle({
    type: 'Background',
    id,
    order: index,
    categories: [category],
    mandatory,
    productKeyGlobs,
    files: [
      { ...picture, id: `${id}-preview`, type: 'PreviewImage', content: preview },
      picture,
      jsonFile(`${id}-metadata`, 'BackgroundMetadata', { width, height }),
    ],
  });
}

/** What is fine would not be seen on a small tile. */
const detailed: readonly Background['category'][] = ['PAPER', 'PATTERN'];

function drawnBundle(background: DrawnBackground, index: number): ContentBundle {
  const drawing = background.draw();
  const detail = group(`translate(${-width / 2} ${-height / 2})scale(2)`, drawing);
  const shown = detailed.includes(background.category) ? detail : drawing;
  return backgroundBundle(
    background,
    index,
    svgFile(`${background.id}-drawing`, 'BackgroundSVG', picture(width, height, drawing)),
    picture(width, height, shown),
  );
}

function paintedBundle(background: PaintedBackground, index: number): ContentBundle {
  const { picture: content, preview } = watercolour(background);
  const id = `${background.id}-picture`;
  const file = { id, type: 'BackgroundPNG', mimeType: 'image/png', content } as const;
  return backgroundBundle(background, drawnBackgrounds.length + index, file, preview);
}

export const backgroundBundles = (): readonly ContentBundle[] => [
  ...drawnBackgrounds.map(drawnBundle),
  ...painted.map(paintedBundle),
];
