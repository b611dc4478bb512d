import { startAwakeTimer } from './awake-timer';

interface SleepingClock {
  /** What a browser does that was put to sleep: everything due is called once. */
  jump(milliseconds: number): void;
}

it('counts no time for which the page slept', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { clock } = setTimeout as unknown as { readonly clock: SleepingClock };
  const [onEnd, onStopped] = [vi.fn(), vi.fn()];
  startAwakeTimer(15_000, onEnd);
  const stop = startAwakeTimer(15_000, onStopped);
  clock.jump(600_000);
  vi.advanceTimersByTime(14_000);
  expect(onEnd).not.toHaveBeenCalled();
  stop();
  vi.advanceTimersByTime(60_000);
  expect(onEnd).toHaveBeenCalledOnce();
  expect(onStopped).not.toHaveBeenCalled();
});
