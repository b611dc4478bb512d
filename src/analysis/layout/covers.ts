import type { Size, XywhRect } from '@/core/geometry/geometry';
import { insetRect } from '@/core/geometry/rectangles';
import { Degree } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import type { LayoutSettings } from '@/model/design-settings';
import { SPINE_TEXT_ID } from '@/model/project/library';
import { attributeValueOf } from '@/model/project/product';
import type { ContentArea } from '@/products/catalogue/page-geometry';
import type { ProductData, ProductVariant } from '@/products/catalogue/product-data';
import type { GeneratedPage } from './generated-page';
import type { PhotobookLayoutInput } from './layout-generator-model';
import { layoutImageOf, type PackedPlacement } from './layout-image';
import { packImages } from './pack-images';
import {
  findContentLayout,
  findLayoutRegionByType,
  layoutRegionsOfSet,
  regionWithoutBleed,
  type PageRegion,
} from './product-lookups';
import { fixedPlacement } from './static-entries';
import { hasTitle, type LayoutTitle } from './titles';

export interface Cover {
  readonly pages: readonly GeneratedPage[];
  /** The texts that the pages may show. */
  readonly titles: readonly LayoutTitle[];
}

/** The title's height beside that of the front cover. */
const TITLE_HEIGHT_SHARE = 0.1;
const SPACE_BELOW_TITLE = 10;
const MAX_SPINE_TITLE_WIDTH = 5;
const MIN_SPINE_TITLE_WIDTH = 2;

export function bookCoverOf(input: PhotobookLayoutInput, variant: ProductVariant): Cover {
  const regions = coverRegionsOf(input.product, variant.contentAreas, 'page-regions');
  const backCover = regionWithoutBleed(findLayoutRegionByType(regions, 'BackCover'));
  const frontCover = regionWithoutBleed(findLayoutRegionByType(regions, 'FrontCover'));
  const spine = spineOf(regions);
  const title = coverTitleOf(input);
  const spineTitle = spineTitleOf(input);
  return {
    pages: [
      { region: backCover, placements: photoIn(backCover, input.backCoverImage, input) },
      ...(spine ? [{ region: spine, placements: spinePlacements(spine, spineTitle) }] : []),
      {
        region: frontCover,
        placements: frontCoverPlacements(frontCover, title, SPACE_BELOW_TITLE, input),
      },
    ],
    titles: [title, spineTitle],
  };
}

export function calendarCoverOf(input: PhotobookLayoutInput): Cover {
  const { product } = input;
  const regions = coverRegionsOf(product, product.contentAreas, 'coverLayoutRegionSet');
  const region = regionWithoutBleed(findLayoutRegionByType(regions, 'FullCover'));
  const space = attributeValueOf(product, 'coverSpaceBetweenTextAndImage');
  const title = coverTitleOf(input);
  const spaceBelowTitle = space === undefined ? SPACE_BELOW_TITLE : Number.parseFloat(space);
  return {
    pages: [{ region, placements: frontCoverPlacements(region, title, spaceBelowTitle, input) }],
    titles: [title],
  };
}

/** The box that the title of a book or calendar fills. */
export function coverTitleSizeOf(product: ProductData, settings: LayoutSettings): Size {
  const [variant = product] = product.productVariants;
  const isBook = product.type === 'book';
  const set = isBook ? 'page-regions' : 'coverLayoutRegionSet';
  const regions = coverRegionsOf(product, variant.contentAreas, set);
  const cover = findLayoutRegionByType(regions, isBook ? 'FrontCover' : 'FullCover');
  return titleSizeOn(regionWithoutBleed(cover), settings);
}

/** Thin books have none. */
export function hasRoomForSpineTitle(
  product: ProductData,
  { contentAreas }: Pick<ProductVariant, 'contentAreas'>,
): boolean {
  const spine = spineOf(coverRegionsOf(product, contentAreas, 'page-regions'));
  return spine !== undefined && spine.width >= MIN_SPINE_TITLE_WIDTH;
}

function spineOf({ layoutRegions }: Pick<ProductData, 'layoutRegions'>): PageRegion | undefined {
  const spine = layoutRegions.find(({ type }) => type === 'Spine');
  return spine && regionWithoutBleed(spine);
}

/** The product with only those regions that a set of its cover places. */
function coverRegionsOf(
  product: ProductData,
  contentAreas: readonly ContentArea[] | undefined,
  setId: string,
): Pick<ProductData, 'key' | 'layoutRegions'> {
  const cover = findContentLayout(product, contentAreas?.[0]?.contentLayout ?? '');
  return { key: product.key, layoutRegions: layoutRegionsOfSet(product, cover, setId) };
}

function coverTitleOf({ layoutSettings, raisedPrint }: PhotobookLayoutInput): LayoutTitle {
  return {
    id: newUuid(),
    layoutRegionId: 'cover_title',
    settings: layoutSettings,
    isRaisedPrint: raisedPrint,
  };
}

function spineTitleOf({ layoutSettings }: PhotobookLayoutInput): LayoutTitle {
  return {
    id: newUuid(),
    layoutRegionId: 'spine_title',
    settings: layoutSettings,
    rotation: Degree(270),
    layoutObjectIdentifier: SPINE_TEXT_ID,
  };
}

/** The title stands directly above the photo, or alone in the middle. */
function frontCoverPlacements(
  region: PageRegion,
  title: LayoutTitle,
  spaceBelowTitle: number,
  input: PhotobookLayoutInput,
): readonly PackedPlacement[] {
  if (!hasTitle(title.settings)) return photoIn(region, input.frontCoverImage, input);
  const { width, height } = titleSizeOn(region, title.settings);
  const band = height + spaceBelowTitle;
  const below = { ...region, y: region.y + band, height: region.height - band };
  const photo = photoIn(below, input.frontCoverImage, input);
  const top = photo[0] ? photo[0].y - band : region.y + (region.height - height) / 2;
  const x = region.x + (region.width - width) / 2;
  return [...photo, fixedPlacement(title, { x, y: top, width, height })];
}

function titleSizeOn({ width, height }: Size, { outerWhitespace }: LayoutSettings): Size {
  return { width: width - 2 * outerWhitespace, height: TITLE_HEIGHT_SHARE * height };
}

function spinePlacements(spine: PageRegion, title: LayoutTitle): PackedPlacement[] {
  const width = Math.min(spine.width, MAX_SPINE_TITLE_WIDTH);
  if (!hasTitle(title.settings) || width < MIN_SPINE_TITLE_WIDTH) return [];
  const x = spine.x + (spine.width - width) / 2;
  return [fixedPlacement(title, { x, y: spine.y, width, height: spine.height })];
}

/** The photo as large as the region allows. */
function photoIn(
  region: XywhRect,
  id: string | undefined,
  { images, layoutSettings }: PhotobookLayoutInput,
): readonly PackedPlacement[] {
  const photo = images.find((image) => image.id === id);
  if (!photo) return [];
  const inner = insetRect(region, layoutSettings.outerWhitespace);
  return packImages(inner, [layoutImageOf(photo)], { minimumCount: 1, imageMargin: 0 }).placements;
}
