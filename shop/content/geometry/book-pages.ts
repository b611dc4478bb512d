import { contentLayout, distinction, singleRegion } from './content-layout.ts';
import type { ContentArea, ContentLayout, LayoutRegion, PageGeometry, Size } from './model.ts';
import { allEdges, edges, fullRect, rect } from './rect.ts';

export interface BookVariantFormat {
  readonly pages: number;
  readonly spine: number;
}

export interface BookFormat {
  readonly productKey: string;
  /** A finished page, after the cut. */
  readonly trim: Size;
  readonly bleed: number;
  readonly firstPage: 'right' | 'left';
  readonly variants: readonly BookVariantFormat[];
  /** Books without it are stapled and have a cover of two sides. */
  readonly hasSpine: boolean;
  /** The last spread may carry one photo across both pages. */
  readonly hasDoubleLastPage: boolean;
}

interface PageSizes {
  readonly page: Size;
  readonly spread: Size;
}

function pageSizes({ trim, bleed }: BookFormat): PageSizes {
  const height = trim.height + 2 * bleed;
  return {
    page: { width: trim.width + bleed, height },
    spread: { width: 2 * (trim.width + bleed), height },
  };
}

/** What belongs to a spine carries its width in tenths of a millimetre. */
const forSpine = (name: string, { hasSpine }: BookFormat, spine: number): string =>
  hasSpine ? `${name}-${Math.round(spine * 10)}` : name;

function spinesOf(format: BookFormat): readonly number[] {
  if (!format.hasSpine) return [0];
  return [...new Set(format.variants.map((variant) => variant.spine))];
}

function coverRegions(format: BookFormat): readonly LayoutRegion[] {
  const { bleed } = format;
  const { page, spread } = pageSizes(format);
  const spines = spinesOf(format);
  return [
    { id: 'backCover', type: 'BackCover', ...page, bleed: edges(bleed, 0, bleed, bleed) },
    { id: 'frontCover', type: 'FrontCover', ...page, bleed: edges(bleed, bleed, bleed, 0) },
    ...(format.hasSpine ? spines : []).map((spine): LayoutRegion => ({
      id: forSpine('spine', format, spine),
      type: 'Spine',
      width: spine,
      height: page.height,
      bleed: edges(bleed, 0, bleed, 0),
    })),
    ...spines.map((spine): LayoutRegion => ({
      id: forSpine('fullCover', format, spine),
      type: 'FullCover',
      width: spread.width + spine,
      height: page.height,
      bleed: allEdges(bleed),
    })),
  ];
}

function innerRegions(format: BookFormat): readonly LayoutRegion[] {
  const { bleed, firstPage, hasDoubleLastPage } = format;
  const { page, spread } = pageSizes(format);
  const left = edges(bleed, 0, bleed, bleed);
  const right = edges(bleed, bleed, bleed, 0);
  const lastPageBleed = firstPage === 'right' ? left : right;
  const doublePage = { type: 'DoublePage', ...spread, bleed: allEdges(bleed) } as const;
  return [
    { id: 'leftPage', type: 'Page', ...page, bleed: left },
    { id: 'rightPage', type: 'Page', ...page, bleed: right },
    { id: 'lastPage', type: 'LastPage', ...page, bleed: lastPageBleed },
    { id: 'doublePage', ...doublePage },
    ...(hasDoubleLastPage ? [{ id: 'doubleLastPage', ...doublePage }] : []),
  ];
}

function coverLayout(format: BookFormat, spine: number): ContentLayout {
  const { page, spread } = pageSizes(format);
  const front = page.width + spine;
  const size = { width: spread.width + spine, height: page.height };
  // The back's background runs on over the spine, so that no white strip stays between two colours.
  const backAndSpine = fullRect({ ...page, width: front });
  const distinctions = [
    distinction('Full', fullRect(size)),
    distinction('Left', backAndSpine),
    distinction('Right', rect(front, 0, page.width, page.height)),
  ];
  const spineRegion = distinction('Spine', rect(page.width, 0, spine, page.height));
  const spinePosition = { layoutRegionId: forSpine('spine', format, spine), x: page.width, y: 0 };
  return contentLayout({
    productKey: format.productKey,
    id: forSpine('cover', format, spine),
    type: 'COVER',
    size,
    bleed: format.bleed,
    labels: { type: 'TWO_PAGE', left: 'BACK_COVER', right: 'FRONT_COVER' },
    distinctions: format.hasSpine ? [...distinctions, spineRegion] : distinctions,
    regionSets: [
      {
        layoutId: 'page-regions',
        layoutRegions: [
          { layoutRegionId: 'backCover', x: 0, y: 0 },
          ...(format.hasSpine ? [spinePosition] : []),
          { layoutRegionId: 'frontCover', x: front, y: 0 },
        ],
      },
      singleRegion('single-region', forSpine('fullCover', format, spine)),
    ],
    renderRegions: [fullRect(size)],
    // A spine may be so thin that a photo would be drawn to its far side, and cover it.
    folds: format.hasSpine
      ? [
          { position: page.width, edge: 'end' },
          { position: front, edge: 'start' },
        ]
      : [{ position: page.width }],
  });
}

function spreadLayout(
  format: BookFormat,
  id: string,
  rightRegion: string,
  doubleRegion: string,
): ContentLayout {
  const { page, spread } = pageSizes(format);
  const left = fullRect(page);
  const right = { ...left, x: page.width };
  return contentLayout({
    productKey: format.productKey,
    id,
    type: 'PAGE',
    size: spread,
    bleed: format.bleed,
    labels: { type: 'TWO_PAGE', left: 'PAGE', right: 'PAGE' },
    distinctions: [
      distinction('Full', fullRect(spread)),
      distinction('Left', left),
      distinction('Right', right),
    ],
    regionSets: [
      {
        layoutId: 'page-regions',
        layoutRegions: [
          { layoutRegionId: 'leftPage', x: 0, y: 0 },
          { layoutRegionId: rightRegion, x: page.width, y: 0 },
        ],
      },
      singleRegion('single-region', doubleRegion),
    ],
    renderRegions: [left, right],
    folds: [{ position: page.width }],
  });
}

function halfLayout(
  format: BookFormat,
  id: 'page-first' | 'page-last',
  side: 'Left' | 'Right',
  layoutRegionId: string,
): ContentLayout {
  const { page } = pageSizes(format);
  const region = fullRect(page);
  return contentLayout({
    productKey: format.productKey,
    id,
    type: 'PAGE',
    size: page,
    bleed: format.bleed,
    labels:
      side === 'Left'
        ? { type: 'TWO_PAGE', left: 'PAGE', right: '' }
        : { type: 'TWO_PAGE', left: '', right: 'PAGE' },
    distinctions: [distinction(side, region)],
    regionSets: [singleRegion('page-regions', layoutRegionId)],
    renderRegions: [region],
  });
}

function innerLayouts(format: BookFormat): readonly ContentLayout[] {
  const spread = spreadLayout(format, 'page', 'rightPage', 'doublePage');
  if (format.firstPage === 'right') {
    return [
      halfLayout(format, 'page-first', 'Right', 'rightPage'),
      spread,
      halfLayout(format, 'page-last', 'Left', 'lastPage'),
    ];
  }
  const doubleLast = format.hasDoubleLastPage ? 'doubleLastPage' : 'doublePage';
  return [spread, spreadLayout(format, 'page-last', 'lastPage', doubleLast)];
}

export function bookGeometry(format: BookFormat): PageGeometry {
  return {
    layoutRegions: [...innerRegions(format), ...coverRegions(format)],
    contentLayouts: [
      ...spinesOf(format).map((spine) => coverLayout(format, spine)),
      ...innerLayouts(format),
    ],
  };
}

function area(name: string, layoutId: string, width: number): ContentArea {
  return { name, contentLayout: layoutId, width: { from: width, to: width } };
}

/** The printed pieces of one variant in their order: the cover, then every sheet as it lies open. */
export function bookContentAreas(
  format: BookFormat,
  variant: BookVariantFormat,
): readonly ContentArea[] {
  const { page, spread } = pageSizes(format);
  const spine = format.hasSpine ? variant.spine : 0;
  const cover = area('U1', forSpine('cover', format, spine), spread.width + spine);
  const startsRight = format.firstPage === 'right';
  const spreads = startsRight ? variant.pages / 2 - 1 : variant.pages / 2;
  const firstNumber = startsRight ? 2 : 1;
  const sheets = Array.from({ length: spreads }, (_, index) => {
    const number = firstNumber + 2 * index;
    const isLast = !startsRight && index === spreads - 1;
    return area(`${number} – ${number + 1}`, isLast ? 'page-last' : 'page', spread.width);
  });
  if (!startsRight) return [cover, ...sheets];
  const first = area('1', 'page-first', page.width);
  return [cover, first, ...sheets, area(String(variant.pages), 'page-last', page.width)];
}
