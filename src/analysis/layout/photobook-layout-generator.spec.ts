import { sumBy } from 'es-toolkit';
import type { CenterRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { assertNonEmpty, chunk } from '@/core/util/arrays';
import { seededRandom, type SeededRandom } from '@/core/testing/seeded-random';
import { ImageTag } from '@/model/image-placement';
import type { PageLayoutItem } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import { hasRoomForSpineTitle } from './covers';
import type { PhotobookLayoutInput } from './layout-generator-model';
import { photobookLayoutGenerator } from './photobook-layout-generator';
import {
  idsOn,
  layoutSettings,
  newLayoutPhoto,
  newLayoutPhotos,
  newSection,
} from './testing/layout-fixture';
import { newBook } from './testing/layout-products';

function newInput(
  photos: readonly PlaceablePhoto[],
  more: Partial<PhotobookLayoutInput> = {},
): PhotobookLayoutInput {
  return {
    product: newBook(),
    layoutSettings,
    images: photos,
    sections: [newSection('trip', photos)],
    raisedPrint: false,
    appVersion: '1.0.0',
    ...more,
  };
}

function layOut(...input: Parameters<typeof newInput>) {
  const result = photobookLayoutGenerator.generateLayout(newInput(...input));
  return { ...result, sheets: result.layout.pages.slice(1).map(idsOn) };
}

const tenPhotos = newLayoutPhotos('a b c d e f g h i j');
const startingRight = newBook({ firstPage: 'right' });

describe('The pages of a photo book', () => {
  it('are as many as the smallest fitting book has, on both sides of the fold', () => {
    const { layout, sheets } = layOut(tenPhotos);
    expect(layout.productVariantKey).toBe('BOOK_8');
    expect(sheets).toEqual(['a b | c d', 'e | f', 'g | h', 'i | j']);
  });

  it('begin and end with a single one where the product does', () => {
    const { sheets } = layOut(tenPhotos, { product: startingRight });
    expect(sheets).toEqual(['a b', 'c d | e', 'f | g', 'h | i', 'j']);
  });

  it('fill a whole book even without photos', () => {
    expect(layOut([]).sheets).toEqual([' | ', ' | ', ' | ', ' | ']);
    expect(layOut([], { product: startingRight }).sheets).toEqual(['', ' | ', ' | ', ' | ', '']);
  });

  it.each([
    ['left', ['a b | c', 'wide', 'd | e', 'f | ']],
    ['right', ['a', 'b | c', 'wide', 'd | e', 'f']],
  ] as const)('make way for a photo on a spread, in books that start %s', (firstPage, sheets) => {
    const wide = newLayoutPhoto('wide', { tag: ImageTag.DOUBLE_PAGE_IMAGE });
    const photos = [...newLayoutPhotos('a b c'), wide, ...newLayoutPhotos('d e f')];
    expect(layOut(photos, { product: newBook({ firstPage }) }).sheets).toEqual(sheets);
  });

  it.each([
    ['a b c d e', [' | a', 'b | c', ' | d', ' | e']],
    ['a b WIDE c', [' | a', 'b | ', 'WIDE', ' | c']],
    ['a WIDE b', [' | a', 'WIDE', ' | b', ' | ']],
  ])('spread the few photos %s over the smallest book', (names, sheets) => {
    const photos = newLayoutPhotos(names).map((photo) =>
      photo.id === 'WIDE' ? { ...photo, tags: [ImageTag.DOUBLE_PAGE_IMAGE] } : photo,
    );
    expect(layOut(photos).sheets).toEqual(sheets);
  });

  it.each([
    [18, 3, 'BOOK_8'],
    [22, 3, 'BOOK_12'],
    [9, 1, 'BOOK_8'],
    [10, 1, 'BOOK_8'],
  ])(
    'with %i photos, up to %i on each, are no more for one or two that are too many',
    (count, maxImagesPerPage, variant) => {
      const photos = Array.from({ length: count }, (_, index) => newLayoutPhoto(`${index}`));
      const { layout, unplacedImages } = layOut(photos, {
        layoutSettings: { ...layoutSettings, maxImagesPerPage },
      });
      expect([layout.productVariantKey, unplacedImages]).toEqual([variant, []]);
    },
  );

  it('take a photo more where chapters need it, instead of standing white in a larger book', () => {
    const photos = newLayoutPhotos(Array.from({ length: 30 }, (_, index) => `p${index}`).join(' '));
    const { layout, sheets } = layOut(photos, {
      product: newBook({ pageCounts: [10, 18] }),
      layoutSettings: { ...layoutSettings, maxImagesPerPage: 4 },
      sections: chunk(photos, 5).map((chapter, index) => newSection(`${index}`, chapter)),
    });
    expect(layout.productVariantKey).toBe('BOOK_10');
    expect(sheets.flatMap((sheet) => sheet.split(' | '))).not.toContain('');
  });

  it('have the one that is too full for its style in the middle', () => {
    const { sheets } = layOut(newLayoutPhotos('a b c d e f g h i'), {
      layoutSettings: { ...layoutSettings, maxImagesPerPage: 1 },
    });
    expect(sheets).toEqual(['a | b', 'c | d', 'e f | g', 'h | i']);
  });

  it('leave no row of empty pages at the end of a larger book', () => {
    const { sheets } = layOut(newLayoutPhotos('a b c d e f g h i j k l'), {
      product: newBook({ pageCounts: [8, 16] }),
      layoutSettings: { ...layoutSettings, maxImagesPerPage: 1 },
    });
    expect(sheets).toHaveLength(8);
    expect(sheets).not.toContain(' | ');
  });

  it('hold fewer photos than the style asks for rather than stay empty', () => {
    const dense = { ...layoutSettings, minImagesPerPage: 4, maxImagesPerPage: 6 };
    const photos = newLayoutPhotos('a b c d e f g h');
    const sections = [newSection('trip', photos, { layoutSettings: dense })];
    const { sheets } = layOut(photos, { sections, layoutSettings: dense });
    expect(sheets).toEqual(['a | b', 'c | d', 'e | f', 'g | h']);
  });

  it('are filled to the last one, however small their photos are', () => {
    const photos = Array.from({ length: 40 }, (_, index) =>
      newLayoutPhoto(`${index}`, { size: index % 3 === 0 ? [1200, 1600] : [1600, 1200] }),
    );
    const { layout } = layOut(photos);
    for (const { resources } of layout.pages.slice(1)) {
      const covered = sumBy(resources, ({ placement }) => placement.width * placement.height);
      expect(covered / (420 * 310)).toBeGreaterThan(0.35);
    }
  });

  it('leave a photo alone that wants a page for itself', () => {
    const alone = newLayoutPhoto('alone', { tag: ImageTag.SINGLE_PAGE_IMAGE });
    const photos = [...newLayoutPhotos('a b c'), alone, ...newLayoutPhotos('d e f')];
    expect(layOut(photos).sheets).toEqual(['a | b', 'c | alone', 'd | e', 'f | ']);
  });

  it('name the photos for which even the largest book has no room', () => {
    const photos = newLayoutPhotos(Array.from({ length: 60 }, (_, index) => `p${index}`).join(' '));
    const { layout, unplacedImages } = layOut(photos);
    expect(layout.productVariantKey).toBe('BOOK_16');
    expect(unplacedImages).toEqual(photos.slice(48).map(({ id }) => id));
  });
});

describe('A section', () => {
  const [first, second] = [tenPhotos.slice(0, 4), tenPhotos.slice(4)];
  const titled = { ...layoutSettings, title: 'Norway', backgroundColor: '#bfd4da' };
  const sections = [
    newSection('one', first),
    newSection('hidden', newLayoutPhotos('x'), { selected: false }),
    newSection('two', second, { layoutSettings: titled }),
  ];

  it('starts on a page of its own, in its own colour', () => {
    const { layout, sectionStarts, sheets } = layOut(tenPhotos, { sections });
    expect(sheets[1]).toBe('d | e f two_section_title');
    expect(layout.pages[2]?.backgroundColors).toEqual(['#ffffff', '#bfd4da']);
    expect(sectionStarts).toEqual(
      new Map([
        ['one', 1],
        ['two', 4],
      ]),
    );
  });

  it('shows its title above the photos of its first page only', () => {
    const { layout } = layOut(tenPhotos, { sections });
    const [title] = layout.staticResources;
    expect(title).toMatchObject({ id: 'two_section_title', resource: { text: 'Norway' } });
    const items = layout.pages.flatMap(({ resources }) => resources);
    const band = items.find(({ placeableResourceId }) => placeableResourceId === title?.id);
    expect(band?.placement).toEqual({ centerX: 315, centerY: 25, width: 190, height: 10 });
  });
});

describe('The cover', () => {
  const front = newLayoutPhoto('front');
  const cover = (more: Partial<PhotobookLayoutInput>) => {
    const { layout } = layOut([front], { sections: [], ...more });
    const texts = new Map(layout.staticResources.map(({ id, resource }) => [id, resource]));
    const items = layout.pages[0]?.resources ?? [];
    return items.map(({ placeableResourceId: id, placement }) => {
      const { centerX, centerY, width, height } = placement;
      return { text: texts.get(id), place: [centerX, centerY, width, Math.round(height)] };
    });
  };
  const titled = { ...layoutSettings, title: 'Norway' };

  it('shows the title above the photo and along the spine', () => {
    const [spine, photo, title] = cover({ frontCoverImage: 'front', layoutSettings: titled });
    expect(photo?.place).toEqual([525, 175, 180, 120]);
    expect(title).toMatchObject({ text: { text: 'Norway' }, place: [525, 90, 180, 30] });
    expect(spine).toMatchObject({ text: { rotation: 270 }, place: [221, 155, 5, 300] });
  });

  it.each([
    [1, 1],
    [2, 2],
  ])('has a title on a spine of %i mm exactly where one is promised', (width, titles) => {
    const book = newBook();
    const layoutRegions = book.layoutRegions.map((region) =>
      region.type === 'Spine' ? { ...region, width: MM(width + 10) } : region,
    );
    const product = { ...book, layoutRegions };
    const [variant] = assertNonEmpty(product.productVariants);
    expect(cover({ product, layoutSettings: titled })).toHaveLength(titles);
    expect(hasRoomForSpineTitle(product, variant)).toBe(titles === 2);
  });

  it('has the title in its middle when there is no photo', () => {
    expect(cover({ layoutSettings: titled })[1]?.place).toEqual([525, 155, 180, 30]);
  });

  it.each([undefined, '', '  '])(
    'leaves all the room to the photo without a title: "%s"',
    (title) => {
      const places = cover({
        frontCoverImage: 'front',
        layoutSettings: { ...layoutSettings, title },
      });
      expect(places.map(({ place }) => place)).toEqual([[525, 155, 180, 120]]);
    },
  );
});

it.each([
  { photos: 0, deviation: 0 },
  { photos: 6, deviation: -2 },
  { photos: 8, deviation: 0 },
  { photos: 48, deviation: 0 },
  { photos: 52, deviation: 2 },
])(
  'misses the sold numbers of pages by $deviation with $photos photos',
  ({ photos, deviation }) => {
    const images = Array.from({ length: photos }, (_, index) => newLayoutPhoto(`${index}`));
    expect(photobookLayoutGenerator.checkLayout(newInput(images))).toBe(deviation);
  },
);

it('says which product cannot be laid out', () => {
  const product = newBook({ pageCounts: [] });
  expect(() => layOut([], { product })).toThrow(/^Cannot find product variant with "0" pages/);
  const withoutSpreads = { ...newBook(), layoutRegions: [] };
  expect(() => layOut([], { product: withoutSpreads })).toThrow(
    'Could not find layout region of type "Page" in product with key "BOOK".',
  );
});

it('loses no photo in silence and keeps every photo on its page, whatever the book', () => {
  for (let seed = 0; seed < 150; seed++) {
    const input = randomInput(seededRandom(seed));
    const { layout, unplacedImages } = photobookLayoutGenerator.generateLayout(input);
    const wanted = input.sections.filter(({ selected }) => selected).flatMap(({ items }) => items);
    const placed = layout.pages.flatMap(({ resources }) => resources.filter(isPhotoItem));

    const found = [...placed.map((item) => item.placeableResourceId), ...unplacedImages];
    expect(found.toSorted(), `seed ${seed}`).toEqual(wanted.toSorted());
    expect(
      placed.filter(({ placement }) => !isInside(placement)),
      `seed ${seed}`,
    ).toEqual([]);
  }
});

function randomInput(random: SeededRandom): PhotobookLayoutInput {
  const photos = Array.from({ length: random.below(60) }, (_, index) =>
    newLayoutPhoto(`photo ${index}`, {
      quality: random.next() * 6 - 3,
      size: [random.pick([0, 900, 4000, 6000]), 300 + random.below(6000)],
      tag: random.pick([undefined, undefined, undefined, undefined, ...Object.values(ImageTag)]),
    }),
  );
  const minImagesPerPage = 1 + random.below(4);
  const style = {
    ...layoutSettings,
    outerWhitespace: random.below(20),
    innerWhitespace: random.below(20),
    minImagesPerPage,
    maxImagesPerPage: minImagesPerPage + random.below(6),
  };
  const sections = chunk(photos, 1 + random.below(20)).map((items, index) =>
    newSection(`section ${index}`, items, {
      selected: random.next() > 0.1,
      layoutSettings: random.pick([undefined, { ...style, title: 'Title' }]),
    }),
  );
  const firstPage = random.pick(['left', 'right'] as const);
  return newInput(photos, { product: newBook({ firstPage }), layoutSettings: style, sections });
}

const isPhotoItem = ({ placeableResourceId }: PageLayoutItem) =>
  placeableResourceId.startsWith('photo');

/** Within the sheet as it is cut. */
function isInside({ centerX, centerY, width, height }: CenterRect): boolean {
  const reaches = [centerX - width / 2, centerY - height / 2];
  const spare = Math.min(...reaches, 420 - centerX - width / 2, 310 - centerY - height / 2);
  return width > 0 && height > 0 && spare > 5 - 1e-6;
}
