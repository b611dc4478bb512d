import { TestBed } from '@angular/core/testing';
import { ProjectService } from '@/backend/rest/project-service';
import { PX } from '@/core/geometry/units';
import { CloudImageRequests } from './cloud-image-requests';
import { chooseResolution, neededPictureSize } from './stored-resolution';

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

describe('the addresses of photos in the cloud', () => {
  const ask = vi.fn(async (ids: readonly string[], projectId: string) =>
    ids
      .filter((id) => id !== 'gone')
      .map((resourceId) => ({ resourceId, url: projectId, imageWidth: 4, imageHeight: 3 })),
  );
  const getResolutions = async (projectId: string, id: string) => {
    const [first] = await TestBed.inject(CloudImageRequests).getResolutions(projectId, id);
    return first?.url;
  };

  beforeEach(() => {
    vi.useFakeTimers();
    ask.mockClear();
    const projectService = {
      getScaledProjectResourceDownloadUrlsAllRes: ask,
      getDownloadSettings: async () => ({ maxImageCacheAge: 60, maxUrlAge: 90 }),
    };
    TestBed.configureTestingModule({
      providers: [{ provide: ProjectService, useValue: projectService }],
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
});
