import { range, sumBy } from 'es-toolkit';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { insetRect } from '@/core/geometry/rectangles';
import { listToMapById } from '@/core/util/collections';
import { ImageTag } from '@/model/image-placement';
import { isPhotoEntry, type PlaceablePhoto, type PlaceableResource } from '@/model/project/library';
import { looksGoodLarge } from '@/model/project/photo';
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

type BookWithoutImages = Omit<LayoutCheckInput, 'images'>;

interface SpreadRules {
  readonly suitable: ReadonlySet<LayoutImage>;
  /** The ids of those that the customer has put on spreads. */
  readonly wished: ReadonlySet<string>;
  readonly startRight: boolean;
}

/** Photos of other shapes would float on a spread, unless they become much wider there. */
const LEAST_COVERAGE = 0.6;
const LEAST_ENLARGEMENT = 1.8;

/**
 * Where there are too few photos for the smallest book, the best of them cover whole spreads, and
 * no pages stay empty at the end. What was chosen for another format makes way.
 */
export function withSpreadsForFewPhotos<Entry extends PlaceableResource>(
  library: readonly Entry[],
  book: BookWithoutImages,
): Entry[] {
  const entries = library.map(withoutChosenSpread);
  const input = withImagesOf(entries, book);
  const images = withWeakOnesLast(imagesIn(input), input.images);
  const ids = idsForSpreads(input, images, imagesForSpreads(images, input));
  return entries.map((entry) => (ids.has(entry.id) ? { ...entry, fillsSpread: true } : entry));
}

/** As photos are added, spreads that were chosen for want of them become pages again. */
export function withNeededSpreads(
  library: readonly PlaceableResource[],
  book: BookWithoutImages,
): readonly PlaceableResource[] {
  const spreads = new Set(library.filter(({ fillsSpread }) => fillsSpread).map(({ id }) => id));
  if (spreads.size === 0) return library;
  const input = withImagesOf(library, book);
  const images = imagesIn(input);
  const candidates = images.filter(({ id }) => spreads.has(id));
  const needed = idsForSpreads(input, images, new Set(candidates));
  const needless = new Set(candidates.map(({ id }) => id).filter((id) => !needed.has(id)));
  return library.map((entry) => (needless.has(entry.id) ? withoutChosenSpread(entry) : entry));
}

function withoutChosenSpread<Entry extends PlaceableResource>(entry: Entry): Entry {
  return entry.fillsSpread ? { ...entry, fillsSpread: undefined } : entry;
}

function withImagesOf(
  library: readonly PlaceableResource[],
  book: BookWithoutImages,
): LayoutCheckInput {
  return { ...book, images: library.filter(isPhotoEntry).filter(({ selected }) => selected) };
}

function imagesIn({ sections, images }: LayoutCheckInput): LayoutImage[] {
  return layoutSectionsOf(sections, listToMapById(images)).flatMap((section) => section.images);
}

/** As many of the candidates as fill the smallest book. */
function idsForSpreads(
  { product, images: photos }: LayoutCheckInput,
  images: readonly LayoutImage[],
  candidates: ReadonlySet<LayoutImage>,
): ReadonlySet<string> {
  const { minPages, startRight } = pageSpecificationOf(product);
  const missingPages = minPages - images.length;
  if (missingPages <= 0) return new Set();
  const wished = new Set(
    photos.filter(({ tags }) => tags.includes(ImageTag.DOUBLE_PAGE_IMAGE)).map(({ id }) => id),
  );
  const spreadsAmong = (suitable: ReadonlySet<LayoutImage>): readonly LayoutImage[] =>
    chooseSpreads(images, { suitable, wished, startRight })
      .slice(0, missingPages + 1)
      .reduce(betterOf, undefined) ?? [];
  const most = spreadsAmong(candidates);
  // Before a spread the first page would stay blank.
  const inside = startRight
    ? spreadsAmong(new Set([...candidates].filter((image) => image !== images[0])))
    : most;
  return new Set((inside.length < most.length ? most : inside).map(({ id }) => id));
}

/** Dark and blurred ones cover a spread only where pages would stay empty without them. */
function withWeakOnesLast(
  images: readonly LayoutImage[],
  photos: readonly PlaceablePhoto[],
): readonly LayoutImage[] {
  const weak = new Set(
    photos.filter(({ resource }) => !looksGoodLarge(resource.analysisData)).map(({ id }) => id),
  );
  const allWeight = weightOf(images);
  return images.map((image) =>
    weak.has(image.id) ? { ...image, weight: image.weight - allWeight } : image,
  );
}

/** Photos that fill a spread sharply, with no face at the fold and no decision against it. */
function imagesForSpreads(
  images: readonly LayoutImage[],
  { product, layoutSettings, images: photos }: LayoutCheckInput,
): Set<LayoutImage> {
  const { doublePage, rightPage } = pageSpecificationOf(product);
  const area = insetRect(doublePage, layoutSettings.outerWhitespace);
  const page = insetRect(rightPage, layoutSettings.outerWhitespace);
  const enlargement = PRINT_RESOLUTION / (minimumResolution(product) ?? PRINT_RESOLUTION);
  const barred = new Set(
    photos
      .filter((photo) => isDecided(photo) || hasFaceAtFold(photo.resource.analysisData))
      .map(({ id }) => id),
  );
  return new Set(
    images.filter((image) => {
      const ratio = new AspectRatio(image);
      const { width, height } = ratio.objectFitContain(area);
      const isSharp = width <= image.width * enlargement;
      const isLarge =
        width * height >= LEAST_COVERAGE * area.width * area.height ||
        width > LEAST_ENLARGEMENT * ratio.objectFitContain(page).width;
      return isSharp && isLarge && !barred.has(image.id);
    }),
  );
}

function isDecided({ tags, fillsSpread }: PlaceablePhoto): boolean {
  return tags.length > 0 || fillsSpread === false;
}

/**
 * All other photos have pages of their own. Spreads begin on the left, if need be after an empty page:
 * there are some anyway.
 */
function chooseSpreads(
  images: readonly LayoutImage[],
  { suitable, wished, startRight }: SpreadRules,
): SpreadChoices {
  let endingLeft: SpreadChoices = startRight ? [[]] : [];
  let endingRight: SpreadChoices = startRight ? [] : [[]];
  for (const image of images) {
    const isWished = wished.has(image.id);
    const addTo = (choices: SpreadChoices) =>
      isWished ? choices : choices.map((choice) => choice && [...choice, image]);
    const onSpread =
      isWished || suitable.has(image)
        ? bestOf([undefined, ...addTo(endingRight)], [undefined, undefined, ...addTo(endingLeft)])
        : [];
    [endingLeft, endingRight] = isWished
      ? [[], onSpread]
      : [endingRight, bestOf(endingLeft, onSpread)];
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
