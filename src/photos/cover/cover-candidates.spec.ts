import { TestBed } from '@angular/core/testing';
import { PPI, PX } from '@/core/geometry/units';
import type { PlaceablePhoto } from '@/model/project/library';
import type { PhotoAnalysisData, PhotoExif } from '@/model/project/photo';
import { ImageSelectionPersistor } from '../choosing/image-selection-store';
import { LibraryPersistor } from '../library/library-store';
import { SectionPersistor } from '../library/section-store';
import { newPhoto, newPhotoEntry } from '../testing/photo-fixture';
import { candidateOfEntry, coverCandidatesOf, suggestCoverPhoto } from './cover-candidates';
import { CoverCandidatesQuery } from './cover-candidates-query';

interface Marks {
  readonly exif?: Partial<PhotoExif>;
  readonly quality?: number;
  readonly selected?: boolean;
}

const entry = (id: string, { exif = {}, quality = 0, selected = true }: Marks = {}) =>
  newPhotoEntry(id, { exif, structureData: { quality } }, { selected });
const entries = (ids: string) => [...ids].map((id) => entry(id));
const screenshot: Marks = { exif: { isScreenshot: true } };
const favourite: Marks = { exif: { isFavorite: true } };

const offer = (side: 'front' | 'back', photos: readonly PlaceablePhoto[], ...chosen: string[]) =>
  coverCandidatesOf(side, undefined, photos.map(candidateOfEntry), chosen).join('');

it.each<[string, PlaceablePhoto[], string, string]>([
  ['the first half, the middle one included', entries('abcde'), 'abc', 'de'],
  ['no screenshots', [entry('a', screenshot), ...entries('bc')], 'b', 'c'],
  ['nothing deselected', [entry('a', { selected: false }), ...entries('bc')], 'b', 'c'],
  ['all when only one is left', [entry('a', screenshot), entry('b')], 'a', 'b'],
  ['no photo twice', [entry('a'), { ...entry('a'), id: 'x' }, entry('b')], 'a', 'b'],
  ['the best first', [entry('a'), entry('b', { quality: 1 }), ...entries('cd')], 'ba', 'cd'],
  [
    'a favourite before',
    [entry('a', { quality: 1 }), entry('b', favourite), ...entries('cd')],
    'ba',
    'cd',
  ],
  ['one for an only photo', entries('a'), 'a', ''],
])('offers %s', (_what, photos, front, back) => {
  expect([offer('front', photos), offer('back', photos)]).toEqual([front, back]);
  const suggested = (['front', 'back'] as const).map((side) =>
    suggestCoverPhoto(side, photos, undefined),
  );
  expect(suggested).toEqual([front[0], back[0]]);
});

it.each([
  ['upright', { width: 210, height: 297 }, 'tsw'],
  ['wide', { width: 297, height: 210 }, 'wst'],
  ['square', { width: 210, height: 210 }, 'wts'],
])('prefers good photos whose shape suits an %s cover', (_shape, cover, offered) => {
  const photo = (id: string, width: number, height: number, quality: number) =>
    entry(id, { exif: { width: PX(width), height: PX(height) }, quality });
  const front = [
    photo('w', 3000, 2000, 9),
    photo('t', 2000, 3000, 8),
    photo('s', 2000, 2000, 7),
    photo('x', 2000, 3000, 1),
  ];
  const candidates = [...front, ...entries('abcd')].map(candidateOfEntry);
  expect(coverCandidatesOf('front', cover, candidates).join('')).toBe(offered);
});

it('prefers photos that are sharp and bright on a cover, unless the customer loves a dark one', () => {
  const photo = (id: string, analysisData: PhotoAnalysisData, exif: Partial<PhotoExif> = {}) =>
    newPhotoEntry(id, { exif: { width: PX(3000), height: PX(2000), ...exif }, analysisData });
  const front = [
    photo('d', { exposure: -0.8, blur: 2.6 }),
    photo('b', { exposure: 0, blur: 1.2 }),
    photo('s', { exposure: 0, blur: 2.6 }, { width: PX(900), height: PX(600) }),
    photo('g', { exposure: -0.3, blur: 2.2 }),
    photo('u', {}),
  ];
  const cover = { width: 297, height: 210, resolution: PPI(120) };
  const suggested = (photos: readonly PlaceablePhoto[]) =>
    suggestCoverPhoto('front', [...photos, ...entries('vwxyz')], cover);
  expect(suggested(front)).toBe('g');
  expect(suggested(front.with(0, photo('d', { exposure: -0.8 }, { isFavorite: true })))).toBe('d');
});

it.each([
  ['abcdef', 'b', 'abc'],
  ['abcdef', 'f', 'afc'],
  ['abcdef', 'ef', 'efc'],
  ['abcd', 'd', 'ad'],
  ['ab', 'b', 'ab'],
  ['', 'x', 'x'],
])('of %s, with %s chosen, offers %s', (photos, chosen, offered) => {
  expect(offer('front', entries(photos), ...chosen)).toBe(offered);
});

it('puts another copy of the chosen photo in its place', () => {
  const copy = { ...entry('b'), id: 'x' };
  expect(offer('front', [...entries('abcdef'), copy], 'x')).toBe('axc');
  const candidates = entries('abcdef').map(candidateOfEntry);
  const others = [candidateOfEntry(copy)];
  expect(coverCandidatesOf('front', undefined, candidates, ['x'], others).join('')).toBe('axc');
});

it.each([
  ['in its place', 'b', 'axc'],
  ['beside the best', 'f', 'axc'],
  ['unless another one is chosen that is none of the best', 'b', 'aec', 'e'],
])('keeps what was made of a photo for this cover %s', (_where, photo, offered, chosen = 'a') => {
  const candidates = entries('abcdefgh').map(candidateOfEntry);
  const own = ['w', 'x'].map((id) => candidateOfEntry({ ...entry(photo), id }));
  expect(coverCandidatesOf('front', undefined, candidates, [chosen], own).join('')).toBe(offered);
});

it('offers photos of the first half to a stored book, which begins with the copies on its cover', () => {
  const copies = ['e', 'f'].map((id) => ({ ...entry(id), id: `${id} on the cover` }));
  TestBed.inject(LibraryPersistor).replaceAllImages([...copies, ...entries('abcdef')]);
  TestBed.inject(SectionPersistor).setSections([{ id: '', items: [...'abcdef'], selected: true }]);
  expect(TestBed.inject(CoverCandidatesQuery).candidatesFor('front', [])).toEqual(['a', 'b', 'c']);
});

it('offers the chosen photos until there is a library', () => {
  const selection = TestBed.inject(ImageSelectionPersistor);
  selection.setChosenPhotos({ photos: [newPhoto('a'), newPhoto('b')], errors: [] });
  selection.setSelectedPhotos(['b']);
  const offered = () => TestBed.inject(CoverCandidatesQuery).candidatesFor('front', []);
  expect(offered()).toEqual(['b']);
  TestBed.inject(LibraryPersistor).replaceAllImages(entries('cd'));
  TestBed.inject(SectionPersistor).setSections([{ id: '', items: ['c', 'd'], selected: true }]);
  expect(offered()).toEqual(['c']);
});
