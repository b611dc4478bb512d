import { TestBed } from '@angular/core/testing';
import { finalize, from, ignoreElements, timer } from 'rxjs';
import { ImageAnalysisOperation } from '@/core/platform-services/image-analysis-api';
import { candidateOfEntry, coverCandidatesOf, coverPlaceOf } from '@/photos/cover/cover-candidates';
import { newBook } from '../layout/testing/layout-products';
import { newLayoutPhoto } from '../layout/testing/layout-fixture';
import { AiBridge } from '../run/ai-bridge';
import { LargePlacePhotos } from './large-place-photos';

const analysisData = { blur: 2, exposure: 0, face: { count: 0 } };
const analyzeImages$ = vi.fn<AiBridge['analyzeImages$']>((photos) =>
  from(photos.map((photo) => ({ ...photo, analysisData }))),
);

beforeEach(() => {
  analyzeImages$.mockClear();
  TestBed.configureTestingModule({
    providers: [{ provide: AiBridge, useValue: { analyzeImages$ } }],
  });
});

it('measures only the few of many photos that may become the title, and none twice', async () => {
  const largePlacePhotos = TestBed.inject(LargePlacePhotos);
  const photos = Array.from({ length: 900 }, (_, index) => newLayoutPhoto(`${index}`));
  const measured = await largePlacePhotos.measuredForCovers(photos, newBook());
  expect(measured.map(({ id }) => id)).toEqual(photos.map(({ id }) => id));
  const count = measured.filter(({ resource }) => resource.analysisData).length;
  expect(count).toBeGreaterThan(2);
  expect(count).toBeLessThan(20);
  await largePlacePhotos.measuredForCovers(measured, newBook());
  expect(analyzeImages$).toHaveBeenCalledTimes(1);
});

it.each([
  { count: 40, dark: 0, mostMeasured: 8 },
  { count: 40, dark: 7, mostMeasured: 16 },
  { count: 400, dark: 100, mostMeasured: 24 },
])('finds good photos for the title where the first $dark of $count are dark', async (example) => {
  const { count, dark, mostMeasured } = example;
  const photos = Array.from({ length: count }, (_, index) => newLayoutPhoto(`${index}`));
  const darkIds = new Set(photos.slice(0, dark).map(({ resource }) => resource.id));
  const lookOf = (id: string) => ({ blur: 2, exposure: darkIds.has(id) ? -0.9 : 0 });
  analyzeImages$.mockImplementation((asked) =>
    from(asked.map((photo) => ({ ...photo, analysisData: lookOf(photo.id) }))),
  );
  const book = newBook();
  const measured = await TestBed.inject(LargePlacePhotos).measuredForCovers(photos, book);
  const candidates = measured.map(candidateOfEntry);
  const offered = coverCandidatesOf('front', coverPlaceOf(book), candidates);
  expect(Math.min(...offered.map(Number))).toBeGreaterThanOrEqual(dark);
  expect(candidates.filter(({ isMeasured }) => isMeasured).length).toBeLessThanOrEqual(
    mostMeasured,
  );
});

it('tries no photo twice that cannot be measured', async () => {
  analyzeImages$.mockImplementation((asked) => from(asked));
  const photos = Array.from({ length: 40 }, (_, index) => newLayoutPhoto(`${index}`));
  await TestBed.inject(LargePlacePhotos).measuredForCovers(photos, newBook());
  const tried = analyzeImages$.mock.calls.flatMap(([asked]) => asked.map(({ id }) => id));
  expect(tried.length).toBeGreaterThan(8);
  expect(new Set(tried).size).toBe(tried.length);
});

it('looks at the photos for one book after the other', async () => {
  const events: string[] = [];
  analyzeImages$.mockImplementation(() => {
    events.push('begins');
    return timer(0).pipe(
      ignoreElements(),
      finalize(() => events.push('ends')),
    );
  });
  const largePlacePhotos = TestBed.inject(LargePlacePhotos);
  const books = [newBook(), newBook({ pageCounts: [12] })];
  await Promise.all(
    books.map((book) => largePlacePhotos.measuredForSpreads([newLayoutPhoto('a')], book)),
  );
  expect(events).toEqual(['begins', 'ends', 'begins', 'ends']);
});

it('looks for faces, too, in photos that may cover a spread', async () => {
  const photos = [newLayoutPhoto('a')];
  await TestBed.inject(LargePlacePhotos).measuredForSpreads(photos, newBook());
  expect(analyzeImages$.mock.lastCall?.[1]?.operations).toContain(
    ImageAnalysisOperation.CLASSIFY_FACE,
  );
});
