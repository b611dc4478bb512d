import { registerDevicePlugin } from '../register';

/**
 * Keeps the screen awake as long as anyone needs it. Several kinds of long work overlap, so their
 * holds are counted. A refused lock, on a low battery for example, must not stop the work.
 */
export class PowerManagementPlugin {
  private holders = 0;
  private lock: Promise<WakeLockSentinel | undefined> | undefined;

  constructor() {
    // The browser takes the lock away from a hidden page for good.
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState === 'visible' && this.holders > 0) this.takeLock();
    });
  }

  async acquire(): Promise<void> {
    this.holders += 1;
    if (this.holders === 1) this.takeLock();
  }

  async release(): Promise<void> {
    this.holders = Math.max(0, this.holders - 1);
    if (this.holders > 0) return;
    const lock = this.lock;
    this.lock = undefined;
    await (await lock)?.release().catch(() => undefined);
  }

  private takeLock(): void {
    this.lock = navigator.wakeLock.request('screen').catch(() => undefined);
  }
}

registerDevicePlugin('PowerManagement', new PowerManagementPlugin());
