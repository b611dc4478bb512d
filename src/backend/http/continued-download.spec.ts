import { HttpClient, HttpContext } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { SHOP, startBackend } from '../testing/start-backend';
import { ARRIVED_BYTES, ArrivedBytes } from './continued-download';

const FILE = new TextEncoder().encode('all that the file holds');

/** Each connection breaks after some bytes; from then on they hold. */
function answerWith(breaksAfter: number[], canContinue = true): string[] {
  const ranges: string[] = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_url, init) => {
    const range = new Headers(init?.headers).get('Range') ?? '';
    ranges.push(range);
    const start = canContinue ? Number(/\d+/.exec(range)?.[0] ?? 0) : 0;
    if (start === FILE.length) return new Response('', { status: 416 });
    const length = breaksAfter.shift();
    const body = new ReadableStream({
      start(controller) {
        controller.enqueue(FILE.slice(start, length === undefined ? undefined : start + length));
        if (length === undefined) controller.close();
      },
      pull: (controller) => controller.error(new TypeError('network error')),
    });
    return new Response(body, { status: start > 0 ? 206 : 200 });
  });
  return ranges;
}

const download = async (arrived = new ArrivedBytes()) => {
  const context = new HttpContext().set(ARRIVED_BYTES, arrived);
  const options = { responseType: 'arraybuffer', context } as const;
  const http = TestBed.inject(HttpClient);
  return new TextDecoder().decode(await firstValueFrom(http.get(`${SHOP}/file`, options)));
};

describe('a download over connections that break', () => {
  beforeEach(() => void startBackend());
  afterEach(() => void vi.restoreAllMocks());

  it.each([
    { what: 'fetches only the rest', breaks: [4, 6], canContinue: true, ranges: ['', '4', '10'] },
    { what: 'may lack nothing any more', breaks: [23], canContinue: true, ranges: ['', '23'] },
    { what: 'begins anew where it must', breaks: [4], canContinue: false, ranges: ['', '4'] },
  ])('$what', async ({ breaks, canContinue, ranges }) => {
    const asked = answerWith(breaks, canContinue);
    expect(await download()).toBe('all that the file holds');
    expect(asked).toEqual(ranges.map((start) => start && `bytes=${start}-`));
  });

  it('goes on with what an earlier try has brought', async () => {
    const asked = answerWith([]);
    const arrived = new ArrivedBytes();
    arrived.add(FILE.slice(0, 8));
    expect(await download(arrived)).toBe('all that the file holds');
    expect(asked).toEqual(['bytes=8-']);
  });
});
