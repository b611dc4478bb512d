import { openDatabases, queryDatabase } from '../storage/database';
import { beforeHandOver, takeDevice } from './device-lock';

const takeByForce = () =>
  navigator.locks.request('designer-device', { steal: true }, () => undefined);

/** Other tests pause the same page, where databases that rest would never answer. */
function whenPaused(listener: (event: Event) => void): void {
  document.addEventListener('pause', listener);
  onTestFinished(() => document.removeEventListener('pause', listener));
}

describe('device lock', () => {
  it('asks before it takes the device from another window, and waits until that is done', async () => {
    const steps: string[] = [];
    const owner = Promise.withResolvers<undefined>();
    const isOwned = Promise.withResolvers<undefined>();
    const otherWindow = document.createElement('iframe');
    document.body.append(otherWindow);
    void otherWindow.contentWindow?.navigator.locks.request('designer-device', () => {
      isOwned.resolve(undefined);
      return owner.promise;
    });
    await isOwned.promise;
    const channel = new BroadcastChannel('designer-device');
    channel.addEventListener('message', () => {
      steps.push('owner lets go');
      owner.resolve(undefined);
    });

    await takeDevice({
      askToTakeOver: async () => void steps.push('ask'),
      onHandedOver: () => steps.push('handed over'),
    });
    steps.push('taken');
    expect(steps).toEqual(['ask', 'owner lets go', 'taken']);

    await openDatabases();
    whenPaused((event) => {
      const write = async () => {
        await queryDatabase('device', 'SELECT 1');
        await queryDatabase('device', 'SELECT 1');
        steps.push('last change written');
      };
      (event as Event & { waitUntil(written: Promise<void>): void }).waitUntil(write());
    });
    channel.postMessage('hand-over');
    await vi.waitFor(() => expect(steps).toContain('handed over'));
    expect(steps.slice(-2)).toEqual(['last change written', 'handed over']);
    await expect(queryDatabase('device', 'SELECT 1')).rejects.toThrow('not open');
    channel.close();
    otherWindow.remove();
  });

  it('does not speak of another window when the browser is only slow', async () => {
    await takeByForce();
    const late = Promise.withResolvers<undefined>();
    void navigator.locks.request('designer-device', () => late.promise);
    const tooLate = new DOMException('', 'TimeoutError');
    const request = vi.spyOn(navigator.locks, 'request').mockRejectedValueOnce(tooLate);
    const askToTakeOver = vi.fn(async () => undefined);
    const taken = takeDevice({ askToTakeOver, onHandedOver: () => undefined });
    await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(3));
    late.resolve(undefined);
    await taken;
    expect(askToTakeOver).not.toHaveBeenCalled();
    request.mockRestore();
  });

  it('ends its work also when another window takes the device by force', async () => {
    await takeByForce();
    const steps: string[] = [];
    await takeDevice({
      askToTakeOver: async () => undefined,
      onHandedOver: () => steps.push('handed over'),
    });
    beforeHandOver(() => steps.push('work ended'));
    await takeByForce();
    await vi.waitFor(() => expect(steps).toEqual(['work ended', 'handed over']));
  });

  it('writes nothing after a sleep in which another window has taken the device', async () => {
    await takeByForce();
    const steps: string[] = [];
    await takeDevice({
      askToTakeOver: async () => undefined,
      onHandedOver: () => steps.push('handed over'),
    });
    await openDatabases();
    document.dispatchEvent(new Event('freeze'));
    document.dispatchEvent(new Event('resume'));
    expect(await queryDatabase('device', 'SELECT 1 AS one')).toEqual([{ one: 1 }]);

    whenPaused(() => steps.push('last change written'));
    document.dispatchEvent(new Event('freeze'));
    void queryDatabase('device', 'SELECT 1').then(() => steps.push('statement run'));
    await takeByForce();
    document.dispatchEvent(new Event('resume'));
    await vi.waitFor(() => expect(steps).toEqual(['handed over']));
  });
});
