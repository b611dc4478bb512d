import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, lastValueFrom, toArray } from 'rxjs';
import { CompletablePromise } from '@/core/async/promises';
import { CacheDomain } from '@/core/cache-domains';
import { AnalysisCancelledException } from '@/core/errors';
import { CacheApi } from '@/core/platform-services/cache-api';
import {
  ImageAnalysisApi,
  ImageAnalysisOperation,
} from '@/core/platform-services/image-analysis-api';
import { newPhoto } from '@/photos/testing/photo-fixture';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { AiBridge } from './ai-bridge';

const DOMAIN = CacheDomain.IMAGE_ANALYSIS_DATA_CACHE;
const { CALCULATE_BLUR, CLASSIFY_AESTHETIC, CLASSIFY_FACE } = ImageAnalysisOperation;

const complete = {
  blur: null,
  exposure: 0,
  fingerprint: { 0: 1, 1: 7 },
  colorfulness: 3,
  aesthetic: { good: 1 },
  content: { people: 0 },
  face: { count: 0 },
};

describe('AiBridge', () => {
  const api = {
    onAnalysisStart: vi.fn(() => Promise.resolve()),
    onAnalysisFinished: vi.fn(),
    analyzeImage: vi.fn<ImageAnalysisApi['analyzeImage']>(),
  };
  let cacheApi: CacheApi;
  let bridge: AiBridge;

  beforeEach(() => {
    vi.clearAllMocks();
    api.analyzeImage.mockResolvedValue({ blur: 2, aesthetic: { good: 0.5 } });
    TestBed.configureTestingModule({
      providers: [
        { provide: CacheApi, useClass: MemoryCacheApi },
        { provide: ImageAnalysisApi, useValue: api },
      ],
    });
    cacheApi = TestBed.inject(CacheApi);
    bridge = TestBed.inject(AiBridge);
  });

  const analyze = (ids: readonly string[], options?: Parameters<AiBridge['analyzeImages$']>[1]) =>
    lastValueFrom(
      bridge
        .analyzeImages$(
          ids.map((id) => newPhoto(id)),
          options,
        )
        .pipe(toArray()),
    );

  const recordsOf = async (...call: Parameters<typeof analyze>) =>
    (await analyze(...call)).map(({ analysisData }) => analysisData);

  it('asks the device only for what it does not know yet', async () => {
    await cacheApi.setValue(DOMAIN, 'known', JSON.stringify(complete));
    await cacheApi.setValue(DOMAIN, 'unrated', JSON.stringify({ ...complete, aesthetic: {} }));
    await cacheApi.setValue(DOMAIN, 'damaged', '{"blur":');

    const known = { ...complete, blur: 2, aesthetic: { good: 0.5 } };
    expect(await recordsOf(['known', 'unrated', 'damaged'])).toEqual(
      expect.arrayContaining([complete, known, { blur: 2, aesthetic: { good: 0.5 } }]),
    );
    expect(api.analyzeImage.mock.calls).toEqual([
      ['/photos/unrated.jpg', [CLASSIFY_AESTHETIC]],
      ['/photos/damaged.jpg', Object.values(ImageAnalysisOperation)],
    ]);
    expect(JSON.parse((await cacheApi.getValue(DOMAIN, 'unrated')) ?? '')).toEqual(known);
  });

  it('goes on with the other photos when one cannot be analysed or remembered', async () => {
    api.analyzeImage.mockRejectedValueOnce(new Error('broken file'));
    vi.spyOn(cacheApi, 'setValue').mockRejectedValueOnce(new Error('disk full'));
    const operations = [CALCULATE_BLUR, CLASSIFY_FACE];

    const records = await recordsOf(['broken', 'unremembered'], { operations, concurrency: 1 });
    expect(records).toEqual([undefined, { blur: 2, aesthetic: { good: 0.5 } }]);
    expect(api.onAnalysisStart).toHaveBeenCalledExactlyOnceWith(operations);
    expect(api.onAnalysisFinished).toHaveBeenCalledOnce();
  });

  it('does not ask for photos that only the cloud has', async () => {
    const photo = newPhoto('cloud', { originalPath: '' });
    expect(await lastValueFrom(bridge.analyzeImages$([photo]))).toEqual(photo);
    expect(api.analyzeImage).not.toHaveBeenCalled();
  });

  it.each([
    { concurrency: undefined, atOnce: 4 },
    { concurrency: 0, atOnce: 1 },
    { concurrency: 12, atOnce: 10 },
  ])('gives the device $atOnce photos at once when asked for $concurrency', async (row) => {
    const answer = new CompletablePromise<object>();
    api.analyzeImage.mockReturnValue(answer);
    const ids = Array.from({ length: 20 }, (_, index) => `${index}`);
    const { concurrency } = row;
    const finished = analyze(ids, concurrency === undefined ? {} : { concurrency });

    await expect.poll(() => api.analyzeImage.mock.calls.length).toBe(row.atOnce);
    answer.resolve({});
    expect(await finished).toHaveLength(20);
  });

  it('ends at once when it is cancelled', async () => {
    const isCancelled$ = new BehaviorSubject(false);
    api.analyzeImage.mockReturnValue(new CompletablePromise<object>());
    const finished = analyze(['a', 'b'], { isCancelled$, concurrency: 1 });

    await expect.poll(() => api.analyzeImage.mock.calls.length).toBe(1);
    isCancelled$.next(true);
    await expect(finished).rejects.toThrow(AnalysisCancelledException);
    expect(api.onAnalysisFinished).toHaveBeenCalledOnce();
    expect(api.analyzeImage).toHaveBeenCalledOnce();
  });

  it('wakes the device with a few photos, and takes nothing from a run that has begun', async () => {
    api.analyzeImage.mockRejectedValueOnce(new Error('gone'));
    await bridge.prepare(Array.from({ length: 900 }, (_, index) => newPhoto(`${index}`)));
    expect(api.analyzeImage.mock.calls.length).toBeGreaterThan(0);
    expect(api.analyzeImage.mock.calls.length).toBeLessThan(20);
    expect(api.onAnalysisFinished).not.toHaveBeenCalled();
  });
});
