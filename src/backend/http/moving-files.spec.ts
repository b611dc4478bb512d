import { TestBed } from '@angular/core/testing';
import { isSilence } from './backend-failure';
import { MovingFiles } from './moving-files';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Brings a byte as often, and then nothing more. */
function answerWith(bytes: number, pause: number, end: 'is whole' | 'falls silent'): void {
  vi.spyOn(globalThis, 'fetch').mockImplementationOnce(async (_, init) => {
    const { signal } = init ?? {};
    let sent = 0;
    const body = new ReadableStream({
      start: (stream) => signal?.addEventListener('abort', () => stream.error(signal.reason)),
      pull: async (stream) => {
        await new Promise((resolve) => setTimeout(resolve, pause));
        if (sent++ < bytes) stream.enqueue(new Uint8Array(1));
        else if (end === 'is whole') stream.close();
        else await new Promise(() => undefined);
      },
    });
    return new Response(body);
  });
}

it('waits for a file as long as it moves, and gives it up in the middle when it stands still', async () => {
  const files = TestBed.inject(MovingFiles);
  answerWith(10, 10_000, 'is whole');
  const whole = files.read('font');
  await vi.advanceTimersByTimeAsync(120_000);
  expect((await whole).size).toBe(10);

  answerWith(2, 10_000, 'falls silent');
  const failure = files.read('photo').catch((error: unknown) => error);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(isSilence(await failure)).toBe(true);
});
