import { closeDatabases, openDatabases, queryDatabase } from '../storage/database';
import { userTrackingPlugin } from './user-tracking';

describe('consent', () => {
  beforeAll(() => openDatabases());
  afterAll(() => closeDatabases());

  it('is off until it is given, and events are kept only meanwhile', async () => {
    const event = { name: 'spec', params: { size: 2 } };
    expect(await userTrackingPlugin.isFirebaseEnabled()).toEqual({ enabled: false });
    await userTrackingPlugin.logEvent(event);

    await userTrackingPlugin.setFirebaseEnabled({ enabled: true });
    await userTrackingPlugin.logEvent(event);
    const kept = await queryDatabase('device', 'SELECT name, params FROM events');
    expect(kept).toEqual([{ name: 'spec', params: '{"size":2}' }]);

    await userTrackingPlugin.setFirebaseEnabled({ enabled: false });
    await expect(queryDatabase('device', 'SELECT * FROM events')).rejects.toThrow('no such table');
  });
});
