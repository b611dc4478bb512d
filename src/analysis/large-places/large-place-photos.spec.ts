import { TestBed } from '@angular/core/testing';
import { from } from 'rxjs';
import { ImageAnalysisOperation } from '@/core/platform-services/image-analysis-api';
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

it('looks for faces, too, in photos that may cover a spread', async () => {
  const photos = [newLayoutPhoto('a')];
  await TestBed.inject(LargePlacePhotos).measuredForSpreads(photos);
  expect(analyzeImages$.mock.lastCall?.[1]?.operations).toContain(
    ImageAnalysisOperation.CLASSIFY_FACE,
  );
});
