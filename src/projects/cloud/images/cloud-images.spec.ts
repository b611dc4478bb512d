import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ProjectService } from '@/backend/rest/project-service';
import { UserStore } from '@/backend/session/user-store';
import { CancellationToken } from '@/core/async/cancellation-token';
import { toPxSize } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { imagePropsOf } from '@/photos/images/image-props';
import { ReturnedImages } from '@/photos/images/returned-images';
import { newPhoto, newPhotoEntry } from '@/photos/testing/photo-fixture';
import { ToastService } from '@/ui/toast/toast-service';
import type { OpenProject } from '../../contracts/open-project';
import { OpenProjectHolder } from '../../current-project/open-project-holder';
import { CloudImageProvider } from './cloud-image-provider';
import { CloudImageRequests } from './cloud-image-requests';
import { chooseResolution, neededPictureSize, type StoredResolution } from './stored-resolution';

const ascending = [200, 800, 1600];

it.each([
  [700, ascending, 800],
  [2000, ascending, 1600],
  [800, ascending, 800],
  [700, ascending.toReversed(), 800],
])('a width of %s is served from %j by %s', (needed, widths, chosen) => {
  const sizeOf = (width: number) => ({ width: PX(width), height: PX(width * 0.75) });
  const stored = widths.map((width) => ({ url: `${width}`, ...sizeOf(width) }));
  expect(chooseResolution(stored, sizeOf(needed))?.width).toBe(chosen);
});

it.each([
  ['whole', 4000, 1000],
  ['half', 2000, 2000],
  ['so small a part that it has too few pixels', 200, 4000],
])('a photo of which one sees the %s needs its share of pixels', (_, visible, width) => {
  const crop = {
    topLeft: { x: PX(0), y: PX(0) },
    bottomRight: { x: PX(visible), y: PX(visible / 2) },
  };
  const needed = neededPictureSize({ width: 4000, height: 2000 }, crop, { width: 1000, height: 1 });
  expect(needed).toEqual({ width, height: width / 2 });
});

describe('photos in the cloud', () => {
  function openCloud(getResolutions: () => Promise<readonly StoredResolution[]>) {
    TestBed.configureTestingModule({
      providers: [
        { provide: CloudImageRequests, useValue: { getResolutions } },
        { provide: NetworkConnectionApi, useValue: { hasInternetConnection: () => true } },
      ],
    });
    return TestBed.inject(CloudImageProvider);
  }

  it.each([
    [async () => [], false],
    [async () => [{ url: '', width: PX(4), height: PX(3) }], true],
    [() => Promise.reject(new Error('offline')), true],
  ])('are missed only when the shop says so (%#)', async (getResolutions, exists) => {
    const answers = await openCloud(getResolutions).imagesExist([newPhoto('sea')]);
    expect(answers).toEqual([{ imageId: 'sea', exists }]);
  });

  it('are tried again when their customer has signed in', () => {
    openCloud(async () => []);
    const { count } = TestBed.inject(ReturnedImages);
    TestBed.tick();
    expect(count()).toBe(0);
    TestBed.inject(UserStore).update({ user: { userId: 'mara' } });
    TestBed.tick();
    expect(count()).toBe(1);
  });
});

it('a picture that is refused is tried once more with a new address', async () => {
  const addresses = ['/refused', 'data:,new'];
  const getResolutions = async () => [{ url: addresses[0] ?? '', width: PX(4), height: PX(3) }];
  const forget = () => void addresses.shift();
  vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response(null, { status: 403 }));
  TestBed.configureTestingModule({
    providers: [
      { provide: CloudImageRequests, useValue: { getResolutions, forget } },
      { provide: NetworkConnectionApi, useValue: { hasInternetConnection: () => true } },
    ],
  });
  const entry = newPhotoEntry('sea');
  const dimensions = toPxSize({ width: 4, height: 3 });
  const request = { ...imagePropsOf(entry), image: entry.resource, dimensions };
  const { imageRes } = await TestBed.inject(CloudImageProvider).loadThumbnail(
    request,
    new CancellationToken(),
  );
  expect(imageRes).toBe('data:,new');
});

describe('the addresses of photos in the cloud', () => {
  const ask = vi.fn(async (ids: readonly string[], projectId: string) =>
    ids
      .filter((id) => id !== 'gone')
      .map((resourceId) => ({ resourceId, url: projectId, imageWidth: 4, imageHeight: 3 })),
  );
  const tell = vi.fn();
  const getResolutions = async (projectId: string, id: string) => {
    const [first] = await TestBed.inject(CloudImageRequests).getResolutions(projectId, id);
    return first?.url;
  };

  beforeEach(() => {
    vi.useFakeTimers();
    ask.mockClear();
    tell.mockClear();
    const projectService = {
      getScaledProjectResourceDownloadUrlsAllRes: ask,
      getDownloadSettings: async () => ({ maxImageCacheAge: 60, maxUrlAge: 90 }),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: ProjectService, useValue: projectService },
        { provide: ToastService, useValue: { translateAndDisplayMessage: tell } },
      ],
    });
  });
  afterEach(() => void vi.useRealTimers());

  it('are asked for together, each project’s own, and kept while they are valid', async () => {
    const wanted = [
      ['A', '1'],
      ['A', '2'],
      ['A', '1'],
      ['B', '1'],
      ['B', 'gone'],
    ] as const;
    const load = async () => {
      const found = Promise.all(wanted.map(([project, id]) => getResolutions(project, id)));
      await vi.advanceTimersByTimeAsync(100);
      return found;
    };
    expect(await load()).toEqual(['A', 'A', 'A', 'B', undefined]);
    const calls = [
      [['1', '2'], 'A'],
      [['1', 'gone'], 'B'],
    ];
    expect(ask.mock.calls).toEqual(calls);
    await load();
    expect(ask.mock.calls).toEqual([...calls, [['gone'], 'B']]);
    await vi.advanceTimersByTimeAsync(60_000);
    await load();
    expect(ask.mock.calls.slice(3)).toEqual(calls);
  });

  it('are asked for again after a sleep in which no timer ran', async () => {
    const load = async () => {
      const found = getResolutions('A', '1');
      await vi.advanceTimersByTimeAsync(100);
      return found;
    };
    await load();
    vi.setSystemTime(Date.now() + 8 * 3_600_000);
    await load();
    await load();
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('are asked for again for another customer, who may lack the photo', async () => {
    for (const userId of ['mara', undefined, 'mara', 'jan']) {
      TestBed.inject(UserStore).update({ user: userId ? { userId } : undefined });
      const found = getResolutions('A', '1');
      await vi.advanceTimersByTimeAsync(100);
      await found;
    }
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('are explained to customers who have to sign in for them, in the list and in the project', async () => {
    ask.mockRejectedValue(new HttpErrorResponse({ status: 401 }));
    const miss = async (id: string) => {
      const answer = expect(getResolutions('A', id)).rejects.toThrow();
      await vi.advanceTimersByTimeAsync(100);
      await answer;
    };
    for (const id of ['1', '2']) await miss(id);
    expect(tell.mock.calls).toEqual([['CLOUD.PHOTOS.SIGNED_OUT']]);

    const open: Partial<OpenProject> = { kind: 'book', projectId: () => 'A' };
    TestBed.inject(OpenProjectHolder).enter(open as OpenProject);
    for (const id of ['1', '2']) await miss(id);
    expect(tell).toHaveBeenCalledTimes(2);
  });
});
