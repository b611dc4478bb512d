import { PowerManagementPlugin } from './power-management';

describe('wake lock', () => {
  const release = vi.fn<() => Promise<void>>();
  const request = () => vi.spyOn(navigator.wakeLock, 'request');

  beforeEach(() => {
    release.mockReset().mockResolvedValue();
    request().mockResolvedValue({ release } as unknown as WakeLockSentinel);
  });
  afterEach(() => vi.restoreAllMocks());

  it('lasts until everyone who needs it is done', async () => {
    const power = new PowerManagementPlugin();
    await power.release();
    await power.acquire();
    await power.acquire();
    await power.release();
    expect(release).not.toHaveBeenCalled();

    await power.release();
    expect(release).toHaveBeenCalledOnce();
  });

  it('comes back with the page', async () => {
    const power = new PowerManagementPlugin();
    await power.acquire();
    document.dispatchEvent(new Event('visibilitychange'));
    expect(navigator.wakeLock.request).toHaveBeenCalledTimes(2);

    await power.release();
    document.dispatchEvent(new Event('visibilitychange'));
    expect(navigator.wakeLock.request).toHaveBeenCalledTimes(2);
  });

  it('does not stop the work when the browser refuses it', async () => {
    request().mockRejectedValue(new DOMException('Low battery', 'NotAllowedError'));
    const power = new PowerManagementPlugin();

    await expect(power.acquire()).resolves.toBeUndefined();
    await expect(power.release()).resolves.toBeUndefined();
  });
});
