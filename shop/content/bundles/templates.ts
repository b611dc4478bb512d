import type { ContentBundle, ContentBundleFile } from '../../content-types.ts';
import type { PhotoName } from '../art/photographs/photographs.ts';
import { onPaper } from '../art/pictures/stage.ts';
import { shadow } from '../art/props/surfaces.ts';
import { clipped, group, n, picture } from '../art/svg.ts';
import { products } from '../catalogue/catalogue.ts';
import type { Product } from '../catalogue/model.ts';
import { regionOf } from '../geometry/content-layout.ts';
import type { ContentLayout, Rect, Size } from '../geometry/model.ts';
import {
  colorBackground,
  predefinedLayout,
  type LayoutSlot,
} from '../geometry/predefined-layout.ts';
import { allEdges, inset } from '../geometry/rect.ts';
import { bundle, jsonFile, svgFile } from './bundle.ts';
import { drawSlots } from './layout-drawing.ts';
import { arranged, clipartSlot, photoSlot, photoSlots, textSlot, type TextLook } from './slots.ts';

interface Look {
  readonly id: string;
  readonly category: 'TRAVEL' | 'CELEBRATION' | 'CALM';
  readonly paper: string;
  readonly accent: string;
  readonly title: Omit<TextLook, 'text' | 'size' | 'align'>;
  readonly clipart?: {
    readonly bundleId: string;
    readonly colors: readonly string[];
    readonly ratio: number;
  };
  readonly photos: readonly PhotoName[];
}

const looks = {
  journey: {
    id: 'journey',
    category: 'TRAVEL',
    paper: '#faf8f5',
    accent: '#1d5b52',
    title: { font: 'lv-Lora', color: '#1d5b52' },
    clipart: { bundleId: 'clipart-plane', colors: ['#1d5b52'], ratio: 1.5 },
    photos: ['sailing', 'oldTown', 'beach', 'shore', 'winter', 'fjord'],
  },
  quiet: {
    id: 'quiet',
    category: 'CALM',
    paper: '#ffffff',
    accent: '#e9e1d6',
    title: { font: 'lv-MontserratAlternates', color: '#22282b' },
    photos: ['lake', 'fjord', 'family', 'cosmea', 'winter', 'shore'],
  },
  party: {
    id: 'party',
    category: 'CELEBRATION',
    paper: '#fbe9e1',
    accent: '#e8875b',
    title: { font: 'lv-Pacifico', color: '#8c2f2b' },
    clipart: {
      bundleId: 'clipart-balloons',
      colors: ['#e8875b', '#bfd4da', '#1d5b52'],
      ratio: 0.75,
    },
    photos: ['cake', 'poppy', 'family', 'friends', 'cosmea', 'beach'],
  },
} as const satisfies Record<string, Look>;

/** Which looks a product offers; the same look of two products stands for the other on a change. */
const offered: readonly (readonly [productKey: string, looks: readonly Look[]])[] = [
  ['PB_A4P', [looks.journey, looks.quiet, looks.party]],
  ['PB_A4L', [looks.journey, looks.quiet]],
  ['SILK_A4P', [looks.journey, looks.quiet, looks.party]],
  ['CARD_FOLD', [looks.party, looks.quiet]],
];

type Template = ReturnType<typeof predefinedLayout>;

interface DesignedPage {
  readonly layout: ContentLayout;
  readonly template: Template;
  readonly slots: readonly LayoutSlot[];
}

function designedPage(
  templateId: string,
  product: Product,
  layout: ContentLayout,
  name: string,
  slots: readonly LayoutSlot[],
): DesignedPage {
  const id = `${templateId}-${layout.id}-${name}`;
  return { layout, slots, template: predefinedLayout(id, product.key, [layout.id], slots) };
}

function background(id: string, look: Look, layout: ContentLayout): LayoutSlot {
  const position = (['Full', 'Left', 'Right'] as const).find((part) => regionOf(layout, part));
  return colorBackground(`${id}-paper`, position ?? 'Full', layout.bounds, look.paper);
}

function decoration(id: string, look: Look, corner: Rect): readonly LayoutSlot[] {
  if (!look.clipart) return [];
  const { bundleId, colors, ratio } = look.clipart;
  const height = Math.min(corner.height, corner.width / ratio);
  const area = { ...corner, width: height * ratio, height };
  return [clipartSlot(`${id}-clipart`, area, bundleId, colors)];
}

const marginOf = (page: Rect, share: number): Rect =>
  inset(page, allEdges(Math.min(page.width, page.height) * share));

const middleOf = ({ x, y, width, height }: Rect, wide: number, high: number): Rect => ({
  x: x + (width * (1 - wide)) / 2,
  y: y + (height * (1 - high)) / 2,
  width: width * wide,
  height: height * high,
});

/** One large photo, a word under it and something small beside. */
function titlePage(id: string, look: Look, page: Rect, text: string): readonly LayoutSlot[] {
  const area = marginOf(page, 0.1);
  const height = area.height * 0.7;
  // A photo is never wider than ordinary ones are.
  const width = Math.min(area.width, height * 1.5);
  const photo = { x: area.x + (area.width - width) / 2, y: area.y, width, height };
  const title = { ...area, y: area.y + area.height * 0.78, height: area.height * 0.2 };
  const size = Math.round(area.height * 0.13 * 3);
  const corner = {
    x: photo.x + width * 0.78,
    y: photo.y - height * 0.08,
    width: width * 0.28,
    height: height * 0.36,
  };
  return [
    photoSlot(`${id}-photo`, photo),
    textSlot(`${id}-title`, title, { ...look.title, text, size, align: 'center' }),
    ...decoration(id, look, corner),
  ];
}

const photoPage = (id: string, page: Rect, count: 1 | 2 | 3 | 4): readonly LayoutSlot[] =>
  photoSlots(id, arranged(marginOf(page, 0.085), count));

/** Room for a greeting. */
function wordsPage(id: string, look: Look, page: Rect): readonly LayoutSlot[] {
  const area = middleOf(page, 0.76, 0.4);
  return [textSlot(`${id}-words`, area, { ...look.title, text: '', size: 24, align: 'center' })];
}

/** A front, a photo beside the greeting, and something small on the back. */
function cardPage(id: string, look: Look, page: Rect, place: number): readonly LayoutSlot[] {
  if (place === 0) return titlePage(id, look, page, 'Merci');
  if (place === 1) return photoPage(id, page, 1);
  return place === 2 ? wordsPage(id, look, page) : [photoSlot(id, middleOf(page, 0.44, 0.44))];
}

function coverPage(templateId: string, look: Look, product: Product, layout: ContentLayout) {
  const id = `${templateId}-${layout.id}`;
  const front = regionOf(layout, 'Right') ?? layout.bounds;
  return designedPage(templateId, product, layout, 'cover', [
    background(id, look, layout),
    ...titlePage(id, look, front, 'Album'),
  ]);
}

function spreadPages(templateId: string, look: Look, product: Product, layout: ContentLayout) {
  const [left, right] = [regionOf(layout, 'Left'), regionOf(layout, 'Right')];
  if (!left || !right) return [];
  const page = (name: string, content: (id: string) => readonly LayoutSlot[]) => {
    const id = `${templateId}-${layout.id}-${name}`;
    const slots = [background(id, look, layout), ...content(id)];
    return designedPage(templateId, product, layout, name, slots);
  };
  return [
    page('opening', (id) => [photoSlot(`${id}-large`, left), ...photoPage(id, right, 2)]),
    page('collection', (id) => [
      ...photoPage(`${id}-left`, left, 3),
      ...photoPage(`${id}-right`, right, 1),
    ]),
    page('mosaic', (id) => [
      ...photoPage(`${id}-left`, left, 4),
      ...photoPage(`${id}-right`, right, 2),
    ]),
  ];
}

function pagesOf(templateId: string, look: Look, product: Product): readonly DesignedPage[] {
  return product.contentLayouts.flatMap((layout, index) => {
    if (layout.contentLayoutType === 'COVER') return coverPage(templateId, look, product, layout);
    if (regionOf(layout, 'Left') && regionOf(layout, 'Right')) {
      return spreadPages(templateId, look, product, layout);
    }
    const id = `${templateId}-${layout.id}`;
    const content =
      product.type === 'pageBased'
        ? cardPage(id, look, layout.bounds, index)
        : photoPage(id, layout.bounds, 1);
    return designedPage(templateId, product, layout, 'page', [
      background(id, look, layout),
      ...content,
    ]);
  });
}

/** Drawn at a tenth of a millimetre, so that the small preview stays small. */
function pagePicture({ layout, slots }: DesignedPage, look: Look, place: number): string {
  const { width, height } = layout.bounds;
  const first = layout.contentLayoutType === 'COVER' ? 0 : place % look.photos.length;
  const photos = [...look.photos.slice(first), ...look.photos.slice(0, first)];
  return picture(width, height, drawSlots(slots, { photos }));
}

interface Sheet {
  readonly page: DesignedPage;
  /** The part of the page that shows. */
  readonly part: Rect;
  /** Width and height on the picture. */
  readonly size: Size;
}

/** Sheets of all shapes look equally large when they cover the same area. */
function sheetOf(page: DesignedPage, part: Rect, area: number): Sheet {
  const width = Math.sqrt((area * part.width) / part.height);
  return { page, part, size: { width, height: area / width } };
}

function laidOut(
  { page, part, size }: Sheet,
  photos: readonly PhotoName[],
  x: number,
  y: number,
  turn: number,
): string {
  const outline = `<rect x="${part.x}" y="${part.y}" width="${part.width}" height="${part.height}"/>`;
  const scale = (size.width / part.width).toFixed(3);
  const place = `translate(${n(x)} ${n(y)}) rotate(${turn}) scale(${scale}) translate(${-part.x} ${-part.y})`;
  const drawn = clipped(outline, drawSlots(page.slots, { photos }));
  return shadow(group(place, outline), 9, 0.36, 7, 10) + group(place, drawn);
}

/** The front of the cover, and a page from inside. */
function marketingPicture(pages: readonly DesignedPage[], look: Look): string {
  const [cover] = pages;
  const inner = pages.find((page) => page.template.id.includes('collection')) ?? pages[1];
  if (!cover || !inner) return picture(1, 1, '');
  const front = sheetOf(cover, regionOf(cover.layout, 'Right') ?? cover.layout.bounds, 95_000);
  const inside = sheetOf(inner, inner.layout.bounds, 190_000);
  const { width, height } = inside.size;
  return onPaper(
    { width: 900, height: 600 },
    ['#f3ece1', look.accent],
    laidOut(inside, look.photos.toReversed(), 860 - width, 545 - height, 2),
    laidOut(front, look.photos, 45, 75, -4),
  );
}

type Strategy = Readonly<Record<string, unknown>>;

function strategies(pages: readonly DesignedPage[]): { initial: Strategy; added: Strategy } {
  const byLayout = Map.groupBy(pages, (page) => page.layout.id);
  const ids = (group: readonly DesignedPage[]) => group.map((page) => page.template.id);
  const entries = [...byLayout];
  return {
    initial: Object.fromEntries(
      entries.map(([layoutId, group]) => [
        layoutId,
        ids(group).map((templateId) => ({ type: 'fixed', templateId })),
      ]),
    ),
    added: Object.fromEntries(
      entries.map(([layoutId, group]) => [layoutId, { type: 'random', templateIds: ids(group) }]),
    ),
  };
}

function templateBundle(product: Product, look: Look, index: number): ContentBundle {
  const id = `template-${product.key}-${look.id}`;
  const pages = pagesOf(id, look, product);
  const previews = pages.map((page, place): ContentBundleFile =>
    svgFile(
      `${page.template.id}-preview`,
      'TemplatePagePreviewImage',
      pagePicture(page, look, place),
    ),
  );
  const marketing = svgFile(
    `${id}-marketing`,
    'TemplateMarketingImage',
    marketingPicture(pages, look),
  );
  const { initial, added } = strategies(pages);
  const template = {
    pageTemplates: pages.map((page) => ({
      template: page.template,
      previewFileId: `${page.template.id}-preview`,
    })),
    productKey: product.key,
    conversionKey: `template-${look.id}`,
    addedPageTemplateStrategyByContentLayoutId: added,
    initialTemplateStrategyByContentLayoutId: initial,
    marketingImageFileIds: [marketing.id],
  };
  return bundle({
    type: 'Template',
    id,
    order: index,
    categories: [look.category],
    productKeyGlobs: [product.key],
    files: [
      jsonFile(`${id}-metadata`, 'TemplateMetadata', {}),
      { ...marketing, id: `${id}-preview`, type: 'TemplateProjectPreviewImage' },
      jsonFile(`${id}-design`, 'TemplateJSON', template),
      ...previews,
      marketing,
    ],
  });
}

/** The pages of the first template that a product offers. */
export function firstTemplateOf(product: Product): readonly DesignedPage[] {
  const [, [look] = []] = offered.find(([productKey]) => productKey === product.key) ?? [];
  return look ? pagesOf(look.id, look, product) : [];
}

export function templateBundles(): readonly ContentBundle[] {
  return offered.flatMap(([productKey, productLooks]) => {
    const product = products.find(({ key }) => key === productKey);
    if (!product) return [];
    return productLooks.map((look, index) => templateBundle(product, look, index));
  });
}
