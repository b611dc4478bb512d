import { contentLayout, distinction } from './content-layout.ts';
import type {
  ContentArea,
  ContentLayout,
  LayoutRegion,
  LayoutRegionSet,
  PageGeometry,
  Rect,
  Size,
} from './model.ts';
import { allEdges, edges, rect } from './rect.ts';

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

/** Spine widths in tenths of a millimetre name what belongs to them. */
const spineName = (spine: number) => String(Math.round(spine * 10));

function coverLayoutId(format: BookFormat, spine: number): string {
  return format.hasSpine ? `cover-${spineName(spine)}` : 'cover';
}

function spinesOf(format: BookFormat): readonly number[] {
  if (!format.hasSpine) return [0];
  return [...new Set(format.variants.map((variant) => variant.spine))];
}

function coverRegions(format: BookFormat): readonly LayoutRegion[] {
  const { bleed } = format;
  const { page, spread } = pageSizes(format);
  const spines = spinesOf(format);
  const fullId = (spine: number) =>
    format.hasSpine ? `fullCover-${spineName(spine)}` : 'fullCover';
  return [
    { id: 'backCover', type: 'BackCover', ...page, bleed: edges(bleed, 0, bleed, bleed) },
    { id: 'frontCover', type: 'FrontCover', ...page, bleed: edges(bleed, bleed, bleed, 0) },
    ...(format.hasSpine ? spines : []).map((spine): LayoutRegion => ({
      id: `spine-${spineName(spine)}`,
      type: 'Spine',
      width: spine,
      height: page.height,
      bleed: edges(bleed, 0, bleed, 0),
    })),
    ...spines.map((spine): LayoutRegion => ({
      id: fullId(spine),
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
  const name = spineName(spine);
  // The back's background runs on over the spine, so that no white strip stays between two colours.
  const backAndSpine = rect(0, 0, front, page.height);
  const distinctions = [
    distinction('Full', rect(0, 0, size.width, size.height)),
    distinction('Left', backAndSpine),
    distinction('Right', rect(front, 0, page.width, page.height)),
  ];
  const spineRegion = distinction('Spine', rect(page.width, 0, spine, page.height));
  const spinePosition = { layoutRegionId: `spine-${name}`, x: page.width, y: 0 };
  const fullId = format.hasSpine ? `fullCover-${name}` : 'fullCover';
  return contentLayout({
    productKey: format.productKey,
    id: coverLayoutId(format, spine),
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
      { layoutId: 'single-region', layoutRegions: [{ layoutRegionId: fullId, x: 0, y: 0 }] },
    ],
    renderRegions: [rect(0, 0, size.width, size.height)],
    folds: format.hasSpine ? [page.width, front] : [page.width],
  });
}

function spreadLayout(
  format: BookFormat,
  id: string,
  rightRegion: string,
  doubleRegion: string,
): ContentLayout {
  const { page, spread } = pageSizes(format);
  const left: Rect = rect(0, 0, page.width, page.height);
  const right: Rect = rect(page.width, 0, page.width, page.height);
  const pages: LayoutRegionSet = {
    layoutId: 'page-regions',
    layoutRegions: [
      { layoutRegionId: 'leftPage', x: 0, y: 0 },
      { layoutRegionId: rightRegion, x: page.width, y: 0 },
    ],
  };
  const double: LayoutRegionSet = {
    layoutId: 'single-region',
    layoutRegions: [{ layoutRegionId: doubleRegion, x: 0, y: 0 }],
  };
  return contentLayout({
    productKey: format.productKey,
    id,
    type: 'PAGE',
    size: spread,
    bleed: format.bleed,
    labels: { type: 'TWO_PAGE', left: 'PAGE', right: 'PAGE' },
    distinctions: [
      distinction('Full', rect(0, 0, spread.width, spread.height)),
      distinction('Left', left),
      distinction('Right', right),
    ],
    regionSets: [pages, double],
    renderRegions: [left, right],
    folds: [page.width],
  });
}

function halfLayout(
  format: BookFormat,
  id: 'page-first' | 'page-last',
  side: 'Left' | 'Right',
  layoutRegionId: string,
): ContentLayout {
  const { page } = pageSizes(format);
  const region = rect(0, 0, page.width, page.height);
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
    regionSets: [{ layoutId: 'page-regions', layoutRegions: [{ layoutRegionId, x: 0, y: 0 }] }],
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
  const cover = area('U1', coverLayoutId(format, spine), spread.width + spine);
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
