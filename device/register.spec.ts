import { registerPlugin } from '@capacitor/core';
import { DeviceErrorCode } from './errors';
import { PluginEvents } from './plugins/plugin-events';
import { registerDevicePlugin } from './register';

interface SpecPlugin {
  double(options: { value: number }): Promise<number>;
  fail(): Promise<void>;
  addListener(
    event: 'rung',
    listener: (data: { times: number }) => void,
  ): Promise<{ remove: () => Promise<void> }>;
}

class Bell extends PluginEvents<{ rung: { times: number } }> {
  async double({ value }: { value: number }): Promise<number> {
    this.emit('rung', { times: value });
    return value * 2;
  }

  async fail(): Promise<void> {
    throw new DOMException('Broken', 'AbortError');
  }
}

describe('native bridge', () => {
  it('carries calls, failures and events between the application and the device', async () => {
    registerDevicePlugin('Spec', new Bell());
    const plugin = registerPlugin<SpecPlugin>('Spec');
    const heard = vi.fn();

    const listener = await plugin.addListener('rung', heard);
    expect(await plugin.double({ value: 2 })).toBe(4);
    await listener.remove();
    await plugin.double({ value: 3 });

    expect(heard.mock.calls).toEqual([[{ times: 2 }]]);
    await expect(plugin.fail()).rejects.toMatchObject({
      code: DeviceErrorCode.Internal,
      message: 'Broken',
    });
  });
});
