import { range, sumBy } from 'es-toolkit';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { insetRect } from '@/core/geometry/rectangles';
import { listToMapById } from '@/core/util/collections';
import { ImageTag } from '@/model/image-placement';
import type { PlaceablePhoto } from '@/model/project/library';
import { minimumResolution } from '@/products/catalogue/product-attributes';
import { hasFaceAtFold } from './face-at-fold';
import type { LayoutCheckInput } from './layout-generator-model';
import { PRINT_RESOLUTION, type LayoutImage } from './layout-image';
import { layoutSectionsOf } from './layout-section';
import { pageSpecificationOf } from './page-specification';

/**
 * The images for spreads with which a book has no page more than images, one more, two more and so
 * on, where that is possible.
 */
type SpreadChoices = readonly SpreadChoice[];
type SpreadChoice = readonly LayoutImage[] | undefined;

/** Photos of other shapes would float on a spread, unless they become much wider there. */
const LEAST_COVERAGE = 0.6;
const LEAST_ENLARGEMENT = 1.8;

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
  const suitable = imagesForSpreads(images, input);
  const spreadsAmong = (candidates: ReadonlySet<LayoutImage>): readonly LayoutImage[] =>
    chooseSpreads(images, candidates, startRight)
      .slice(0, missingPages + 1)
      .reduce(betterOf, undefined) ?? [];
  const most = spreadsAmong(suitable);
  // Before a spread the first page would stay blank.
  const inside = startRight
    ? spreadsAmong(new Set([...suitable].filter((image) => image !== images[0])))
    : most;
  const ids = new Set((inside.length < most.length ? most : inside).map(({ id }) => id));
  return input.images.map((photo) =>
    ids.has(photo.id) ? { ...photo, tags: [ImageTag.DOUBLE_PAGE_IMAGE] } : photo,
  );
}

/** They fill a spread sharply, and the fold cuts no face. */
function imagesForSpreads(
  images: readonly LayoutImage[],
  { product, layoutSettings, images: photos }: LayoutCheckInput,
): Set<LayoutImage> {
  const { doublePage, rightPage } = pageSpecificationOf(product);
  const area = insetRect(doublePage, layoutSettings.outerWhitespace);
  const page = insetRect(rightPage, layoutSettings.outerWhitespace);
  const enlargement = PRINT_RESOLUTION / (minimumResolution(product) ?? PRINT_RESOLUTION);
  const cutFaces = new Set(
    photos.filter(({ resource }) => hasFaceAtFold(resource.analysisData)).map(({ id }) => id),
  );
  return new Set(
    images.filter((image) => {
      const ratio = new AspectRatio(image);
      const { width, height } = ratio.objectFitContain(area);
      const isSharp = width <= image.width * enlargement;
      const isLarge =
        width * height >= LEAST_COVERAGE * area.width * area.height ||
        width > LEAST_ENLARGEMENT * ratio.objectFitContain(page).width;
      return isSharp && isLarge && !cutFaces.has(image.id);
    }),
  );
}

/**
 * All other photos have pages of their own. Spreads begin on the left, if need be after an empty page:
 * there are some anyway.
 */
function chooseSpreads(
  images: readonly LayoutImage[],
  suitable: ReadonlySet<LayoutImage>,
  startRight: boolean,
): SpreadChoices {
  let endingLeft: SpreadChoices = startRight ? [[]] : [];
  let endingRight: SpreadChoices = startRight ? [] : [[]];
  for (const image of images) {
    const addTo = (choices: SpreadChoices) => choices.map((choice) => choice && [...choice, image]);
    const onSpread = suitable.has(image)
      ? bestOf([undefined, ...addTo(endingRight)], [undefined, undefined, ...addTo(endingLeft)])
      : [];
    [endingLeft, endingRight] = [endingRight, bestOf(endingLeft, onSpread)];
  }
  return bestOf(endingLeft, endingRight);
}

function bestOf(some: SpreadChoices, others: SpreadChoices): SpreadChoices {
  return range(Math.max(some.length, others.length)).map((morePages) =>
    betterOf(some[morePages], others[morePages]),
  );
}

/** As many as possible, and of those the best. */
function betterOf(one: SpreadChoice, other: SpreadChoice): SpreadChoice {
  if (!one || !other) return one ?? other;
  if (one.length !== other.length) return one.length > other.length ? one : other;
  return weightOf(one) >= weightOf(other) ? one : other;
}

function weightOf(images: readonly LayoutImage[]): number {
  return sumBy(images, ({ weight }) => weight);
}
