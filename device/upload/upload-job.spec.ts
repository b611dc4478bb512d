import { writeFile } from '../storage/files';
import { drawFile, heldAs } from '../testing/draw-file';
import type { SendBytes } from './send-bytes';
import { UploadJob } from './upload-job';
import type { UploadEntry, UploadProgress } from './upload-request';

type Answer = Response | undefined;

const entry = (id: string): UploadEntry => {
  const size = { width: 2, height: 1 };
  const content = { type: 'TEXT', imageContent: btoa(id), mimeType: 'image/png' };
  return { id, targetSize: size, jpgQuality: 90, ...content };
};

const { fetch: fetchOthers } = globalThis;

/** Takes pictures as the shop does, unless the next answers are given. */
class FakeShop {
  readonly received: string[] = [];
  readonly pictures: Blob[] = [];
  readonly confirmed: string[] = [];
  readonly nextAnswers: Answer[] = [];

  /** Loses the connection halfway when it has no answer. */
  readonly takeBytes: SendBytes = (url, body, signal, onSent) => {
    const isLost = this.nextAnswers.length > 0 && !this.nextAnswers[0];
    for (const part of isLost ? [0.2, 0.5] : [0.2, 0.5, 1]) onSent(part);
    return this.answer(url, { body, signal });
  };

  async answer(url: string, init: RequestInit): Promise<Response> {
    // A spec that has ended may still be fetching a font, which would count as a picture.
    if (!url.includes('.example/')) return fetchOthers(url, init);
    const { body, signal } = init;
    signal?.throwIfAborted();
    if (this.nextAnswers.length > 0) {
      const answer = this.nextAnswers.shift();
      if (answer) return answer;
      throw new TypeError('Failed to fetch');
    }
    const [, id = '', step] = /resources?\/(\w+)\/(\w+)/.exec(url) ?? [];
    if (step === 'uploadV2') return Response.json({ url: 'https://photos.example/1' });
    if (step === 'confirmUpload') this.confirmed.push(id);
    else {
      this.pictures.push(body as Blob);
      this.received.push(await (body as Blob).text());
    }
    return new Response();
  }
}

describe('an upload', () => {
  let shop: FakeShop;
  beforeEach(() => {
    vi.useFakeTimers();
    vi.setTimerTickMode('nextTimerAsync');
    shop = new FakeShop();
    vi.spyOn(globalThis, 'fetch').mockImplementation((url, init = {}) =>
      shop.answer(String(url), init),
    );
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  async function upload(imageData: readonly UploadEntry[]) {
    const reports: UploadProgress[] = [];
    const request = {
      projectId: 'project',
      resumeToProjectId: 'local',
      purpose: 'CLOUD' as const,
      backendUrl: 'https://shop.example',
      sessionInfo: { name: '', id: 'session' },
      i18n: {},
      totalNumberOfImages: imageData.length,
      tenantAndLocale: 'de_AT',
      imageData,
    };
    const job = new UploadJob(request, (progress) => reports.push(progress), shop.takeBytes);
    const outcome = await job.run().catch((error: unknown) => error);
    return { outcome, reports };
  }

  it('survives a broken connection, a tired shop and one that has lost the picture', async () => {
    shop.nextAnswers.push(undefined, new Response('', { status: 503 }), undefined);
    const { outcome } = await upload([entry('a')]);
    expect(outcome).toBe(true);
    shop.nextAnswers.push(Response.json({ url: 'https://photos.example/2' }), new Response());
    shop.nextAnswers.push(new Response('', { status: 404 }));
    expect((await upload([entry('b')])).outcome).toBe(true);
    expect(shop.received).toEqual(['a', 'b']);
    expect(shop.confirmed).toEqual(['a', 'b']);
  });

  it('asks again where a line is up and brings no answer', async () => {
    vi.spyOn(shop, 'answer').mockImplementationOnce(
      (_, { signal }) =>
        new Promise((_resolve, reject) => {
          signal?.addEventListener('abort', () => reject(signal.reason as Error));
        }),
    );
    expect((await upload([entry('a')])).outcome).toBe(true);
    expect(shop.confirmed).toEqual(['a']);
  });

  it('sends one picture at a time once the connection has broken', async () => {
    const under = { way: 0, most: 0 };
    const breaks = 3;
    let sends = 0;
    const { takeBytes } = shop;
    vi.spyOn(shop, 'takeBytes').mockImplementation(async (...send) => {
      const isLost = ++sends <= breaks;
      under.way++;
      await new Promise((resolve) => setTimeout(resolve, 10));
      if (!isLost) under.most = Math.max(under.most, under.way);
      under.way--;
      if (isLost) throw new TypeError('Failed to send');
      return takeBytes(...send);
    });
    const { outcome } = await upload(['a', 'b', 'c', 'd', 'e'].map(entry));
    expect(outcome).toBe(true);
    expect(shop.confirmed.toSorted()).toEqual(['a', 'b', 'c', 'd', 'e']);
    expect(under.most).toBe(1);
  });

  const thousandths = (reports: readonly UploadProgress[]): number[] =>
    reports.flatMap(({ fraction = [] }) => fraction).map((part) => Math.round(part * 1000));

  it('tells of the bytes under way, also when they go out once more', async () => {
    shop.nextAnswers.push(Response.json({ url: 'https://photos.example/1' }), undefined);
    const { reports } = await upload([entry('a')]);
    expect(thousandths(reports)).toEqual([198, 495, 198, 495, 990, 1000]);
  });

  it('counts the bytes of large pictures for more', async () => {
    const large = { ...entry('large'), targetSize: { width: 6, height: 1 } };
    const { reports } = await upload([large, entry('small')]);
    expect(thousandths(reports)).toContain(371);
  });

  it.each([
    [undefined, 'CONNECTION_ERROR'],
    [new Response('', { status: 401 }), 'AUTHENTICATION_ERROR'],
    [
      Response.json({ globalErrors: [{ code: 'projectResource.invalidSize' }] }, { status: 400 }),
      'FILE_TOO_LARGE_ERROR',
    ],
    [
      Response.json({ globalErrors: [{ code: 'project.notFound' }] }, { status: 404 }),
      'INTERNAL_ERROR',
      'project.notFound',
    ],
  ])('fails for good with a code that says why (%#)', async (answer, code, refusal?: string) => {
    shop.nextAnswers.push(...Array.from({ length: 5 }, () => answer?.clone()));
    const { outcome } = await upload([entry('a')]);
    const call = 'GET_UPLOAD_URL';
    expect(outcome).toMatchObject({ code, data: { call, ...(refusal && { refusal }) } });
  });

  it('gives up sooner when the device knows that it is offline', async () => {
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    shop.nextAnswers.push(undefined, undefined, undefined);
    expect((await upload([entry('a')])).outcome).toMatchObject({ code: 'CONNECTION_ERROR' });
  });

  describe('of originals', () => {
    const originalPath = '/DCIM/Camera/sea.jpg';
    const original = (width: number, height: number) => ({
      id: 'sea',
      type: 'PHOTO' as const,
      mimeType: 'image/jpeg',
      targetSize: { width: 2, height: 1 },
      jpgQuality: 90,
      originalPath,
      originalSize: { width, height },
      useOriginalImage: true,
    });
    beforeEach(async () => writeFile(originalPath, await drawFile('sea.jpg', 60, 40)));

    it.each([
      ['as it is', 60, 40, 60],
      ['as small as it is needed when it has more pixels than the shop reads', 30_000, 9500, 2],
    ])('sends a photo %s', async (_, width, height, sentWidth) => {
      await upload([original(width, height)]);
      expect((await createImageBitmap(shop.pictures[0] ?? new Blob())).width).toBe(sentWidth);
    });

    it('leaves the colours of a printer to the shop', async () => {
      const photo = await drawFile('sea.jpg', 60, 40);
      const profile = new Uint8Array(38);
      profile.set([0xff, 0xe2, 0, 36, ...new TextEncoder().encode('ICC_PROFILE')]);
      profile.set(new TextEncoder().encode('CMYK'), 34);
      await writeFile(originalPath, new Blob([photo.slice(0, 2), profile, photo.slice(2)]));
      await upload([{ ...original(60, 40), useOriginalImage: false }]);
      expect(shop.pictures[0]?.size).toBe(photo.size + profile.length);
    });

    it('sends the middle of one that the project knows lying on its side', async () => {
      await writeFile(originalPath, heldAs(6, await drawFile('sea.jpg', 60, 40)));
      await upload([{ ...original(60, 40), targetSize: { width: 60, height: 40 } }]);
      const picture = await createImageBitmap(shop.pictures[0] ?? new Blob());
      expect(picture).toMatchObject({ width: 60, height: 40 });
    });

    it('tells which photo the shop refuses', async () => {
      const refusal = { globalErrors: [{ code: 'projectResource.invalidPicture' }] };
      shop.nextAnswers.push(Response.json(refusal, { status: 400 }));
      const { outcome } = await upload([original(60, 40)]);
      expect(outcome).toMatchObject({ code: 'INVALID_INPUT', data: { originalPath } });
    });
  });

  it('sends only the rest when the same pictures are tried again', async () => {
    const pictures = ['a', 'b', 'c', 'd', 'e'].map(entry);
    const broken = new Response('', { status: 401 });
    vi.mocked(fetch).mockImplementation(async (url, init = {}) =>
      String(url).includes('/d/') ? broken.clone() : shop.answer(String(url), init),
    );
    await upload(pictures);
    expect(shop.confirmed).toEqual(expect.arrayContaining(['a', 'b', 'c']));

    vi.mocked(fetch).mockImplementation((url, init = {}) => shop.answer(String(url), init));
    const { reports } = await upload(pictures);
    expect(shop.confirmed.toSorted()).toEqual(['a', 'b', 'c', 'd', 'e']);
    expect(reports.at(-1)).toMatchObject({ state: 1, count: 5 });
  });
});
