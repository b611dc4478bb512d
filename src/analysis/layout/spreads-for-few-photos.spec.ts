import type { XywhRect } from '@/core/geometry/geometry';
import { ImageTag } from '@/model/image-placement';
import { isPhotoEntry, type PlaceablePhoto } from '@/model/project/library';
import type { PhotoAnalysisData } from '@/model/project/photo';
import { photobookLayoutGenerator } from './photobook-layout-generator';
import { withNeededSpreads, withSpreadsForFewPhotos } from './spreads-for-few-photos';
import {
  idsOn,
  layoutSettings,
  newLayoutPhoto,
  newLayoutPhotos,
  newSection,
} from './testing/layout-fixture';
import { newBook } from './testing/layout-products';

type FirstPage = 'left' | 'right';

function inputOf(photos: readonly PlaceablePhoto[], firstPage: FirstPage = 'left') {
  const product = newBook({ firstPage });
  return { product, layoutSettings, images: photos, sections: [newSection('trip', photos)] };
}

function sheetsOf(photos: readonly PlaceablePhoto[], firstPage?: FirstPage) {
  return sheetsWith(withSpreadsForFewPhotos(photos, inputOf(photos, firstPage)), firstPage);
}

/** Of a book that is laid out once more. */
function nextSheetsOf(photos: readonly PlaceablePhoto[], firstPage?: FirstPage) {
  const library = withNeededSpreads(photos, inputOf(photos, firstPage));
  return sheetsWith(library.filter(isPhotoEntry), firstPage);
}

function sheetsWith(photos: readonly PlaceablePhoto[], firstPage?: FirstPage) {
  const { layout } = photobookLayoutGenerator.generateLayout({
    ...inputOf(photos, firstPage),
    raisedPrint: false,
    appVersion: '1.0.0',
  });
  return layout.pages.slice(1).map(idsOn);
}

function withFace(id: string, areas?: readonly Partial<XywhRect>[]): PlaceablePhoto {
  return analysed(id, { face: { count: 1, areas } });
}

function analysed(id: string, analysisData: PhotoAnalysisData): PlaceablePhoto {
  const photo = newLayoutPhoto(id);
  return { ...photo, resource: { ...photo.resource, analysisData } };
}

it('lets the best photos cover spreads until the smallest book is full', () => {
  const best = newLayoutPhoto('best', { quality: 3 });
  const photos = [...newLayoutPhotos('a b'), best, ...newLayoutPhotos('c d e')];
  expect(sheetsOf(photos)).toEqual(['a | b', 'best', 'c', 'd | e']);
  expect(sheetsOf(photos, 'right')).toEqual(['a', 'b', 'best', 'c | d', 'e']);
});

describe('in a book of few photos', () => {
  const best = newLayoutPhoto('best', { quality: 3 });
  const few = [...newLayoutPhotos('a b'), best, ...newLayoutPhotos('c d e')];

  it.each(['left', 'right'] as const)('spreads stay while they are needed (%s)', (firstPage) => {
    const photos = withSpreadsForFewPhotos(few, inputOf(few, firstPage));
    expect(nextSheetsOf(photos, firstPage)).toEqual(sheetsOf(few, firstPage));
  });

  it.each([
    ['f', ['a | b', 'best', 'c | d', 'e | f']],
    ['f g', ['a | b', 'best | c', 'd | e', 'f | g']],
    ['f g h i', ['a b | best c', 'd | e', 'f | g', 'h | i']],
  ])('they become pages again as %s are added', (added, sheets) => {
    const photos = [...withSpreadsForFewPhotos(few, inputOf(few)), ...newLayoutPhotos(added)];
    expect(nextSheetsOf(photos)).toEqual(sheets);
  });

  it('they make way for the one that the customer wants', () => {
    const photos = withSpreadsForFewPhotos(few, inputOf(few)).map((photo) =>
      photo.id === 'e' ? { ...photo, tags: [ImageTag.DOUBLE_PAGE_IMAGE] } : photo,
    );
    expect(nextSheetsOf(photos)).toEqual(['a | b', 'best', 'c | d', 'e']);
  });
});

it('chooses again for another format, but nothing that the customer has decided about', () => {
  const photos = [
    { ...newLayoutPhoto('tall', { size: [4000, 6000] }), fillsSpread: true },
    { ...newLayoutPhoto('back', { quality: 3 }), fillsSpread: false },
    newLayoutPhoto('alone', { quality: 3, tag: ImageTag.SINGLE_PAGE_IMAGE }),
    ...newLayoutPhotos('a b c'),
  ];
  expect(sheetsOf(photos)).toEqual(['tall | back', 'alone | a', 'b', 'c']);
});

it('leaves a page empty before a spread where pages stay empty anyway', () => {
  const tall = (id: string) => newLayoutPhoto(id, { size: [4000, 6000] });
  const photos = [...['a', 'b', 'c'].map(tall), newLayoutPhoto('wide'), tall('d')];
  expect(sheetsOf(photos)).toEqual(['a | b', 'c | ', 'wide', 'd | ']);
});

it('changes nothing when there are photos for every page', () => {
  const photos = newLayoutPhotos('a b c d e f g h');
  expect(sheetsOf(photos)).toEqual(['a | b', 'c | d', 'e | f', 'g | h']);
});

it('lets panoramas cover spreads, where they become much larger', () => {
  const panorama = newLayoutPhoto('panorama', { size: [12000, 3600] });
  expect(sheetsOf([panorama])).toContain('panorama');
});

it('begins a book on the right with a photo, not with the blank page before a spread', () => {
  const photos = [newLayoutPhoto('best', { quality: 3 }), ...newLayoutPhotos('a b c d e')];
  expect(sheetsOf(photos, 'right')[0]).toBe('best');
});

it('spares faces the fold, and tall or small photos the whole spread', () => {
  const photos = [
    withFace('somewhere'),
    withFace('middle', [
      { x: 0.1, width: 0.2 },
      { x: 0.52, width: 0.2 },
    ]),
    newLayoutPhoto('tall', { size: [4000, 6000] }),
    newLayoutPhoto('small', { size: [1500, 1000] }),
  ];
  expect(sheetsOf(photos)).toEqual([' | somewhere', ' | middle', ' | tall', ' | small']);
});

it('gives spreads to dark and blurred photos last, before pages stay empty', () => {
  const dark = analysed('dark', { exposure: -0.8 });
  const blurred = analysed('blurred', { blur: 1.2 });
  const good = newLayoutPhotos('a b c d');
  expect(sheetsOf([dark, ...good, blurred])).toEqual(['dark | a', 'b', 'c', 'd | blurred']);
  expect(sheetsOf([dark, blurred])).toEqual(expect.arrayContaining(['dark', 'blurred']));
});

it('lets photos cover a spread whose faces lie beside the fold', () => {
  const photos = [
    withFace('beside', [
      { x: 0.1, width: 0.2 },
      { x: 0.6, width: 0.2 },
    ]),
  ];
  expect(sheetsOf(photos)).toContain('beside');
});
