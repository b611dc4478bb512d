import { range, sumBy } from 'es-toolkit';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { insetRect } from '@/core/geometry/rectangles';
import { ImageTag } from '@/core/image-placement';
import type { PlaceablePhoto } from '@/core/project-model/library';
import { showsFaces } from '@/core/project-model/photo';
import { listToMapById } from '@/core/util/collections';
import { isDefined } from '@/core/values';
import { minimumResolution } from '@/products/catalogue/product-attributes';
import type { LayoutCheckInput } from './layout-generator-model';
import { PRINT_RESOLUTION, type LayoutImage } from './layout-image';
import { layoutSectionsOf } from './layout-section';
import { pageSpecificationOf } from './page-specification';

/** The best images for no spread, for one, for two and so on, where that many are possible. */
type SpreadChoices = readonly (readonly LayoutImage[] | undefined)[];

/** Photos of other shapes would float on a spread. */
const LEAST_COVERAGE = 0.6;

/**
 * Where there are too few photos for the smallest book, the best of them cover whole spreads, and
 * no pages stay empty at the end.
 */
export function withSpreadsForFewPhotos(input: LayoutCheckInput): readonly PlaceablePhoto[] {
  const { minPages, startRight } = pageSpecificationOf(input.product);
  const images = layoutSectionsOf(input.sections, listToMapById(input.images)).flatMap(
    (section) => section.images,
  );
  const missingPages = minPages - images.length;
  if (missingPages <= 0) return input.images;
  const choices = chooseSpreads(images, imagesForSpreads(images, input), startRight);
  const spreads = choices.slice(0, missingPages + 1).findLast(isDefined) ?? [];
  const ids = new Set(spreads.map(({ id }) => id));
  return input.images.map((photo) =>
    ids.has(photo.id) ? { ...photo, tags: [ImageTag.DOUBLE_PAGE_IMAGE] } : photo,
  );
}

/** They fill a spread sharply, and the fold cuts no face. */
function imagesForSpreads(
  images: readonly LayoutImage[],
  { product, layoutSettings, images: photos }: LayoutCheckInput,
): Set<LayoutImage> {
  const { doublePage } = pageSpecificationOf(product);
  const area = insetRect(doublePage, layoutSettings.outerWhitespace);
  const enlargement = PRINT_RESOLUTION / (minimumResolution(product) ?? PRINT_RESOLUTION);
  const withFaces = new Set(
    photos.filter(({ resource }) => showsFaces(resource.analysisData)).map(({ id }) => id),
  );
  return new Set(
    images.filter((image) => {
      const { width, height } = new AspectRatio(image).objectFitContain(area);
      const isSharp = width <= image.width * enlargement;
      const coverage = (width * height) / (area.width * area.height);
      return isSharp && coverage >= LEAST_COVERAGE && !withFaces.has(image.id);
    }),
  );
}

/** Spreads begin on the left, and all other photos have pages of their own. */
function chooseSpreads(
  images: readonly LayoutImage[],
  suitable: ReadonlySet<LayoutImage>,
  startRight: boolean,
): SpreadChoices {
  let endingLeft: SpreadChoices = startRight ? [[]] : [];
  let endingRight: SpreadChoices = startRight ? [] : [[]];
  for (const image of images) {
    const withSpread = endingRight.map((choice) => choice && [...choice, image]);
    const onSpread = suitable.has(image) ? [undefined, ...withSpread] : [];
    [endingLeft, endingRight] = [endingRight, betterOf(endingLeft, onSpread)];
  }
  return betterOf(endingLeft, endingRight);
}

function betterOf(one: SpreadChoices, other: SpreadChoices): SpreadChoices {
  return range(Math.max(one.length, other.length)).map((spreads) =>
    weightOf(one[spreads]) >= weightOf(other[spreads]) ? one[spreads] : other[spreads],
  );
}

function weightOf(images: readonly LayoutImage[] | undefined): number {
  return images ? sumBy(images, ({ weight }) => weight) : -1;
}
