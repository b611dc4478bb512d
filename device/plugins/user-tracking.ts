import { registerDevicePlugin } from '../register';
import { openSheet } from '../sheet/sheet';
import { executeSet, queryDatabase } from '../storage/database';
import { readSetting, writeSetting } from '../storage/settings';

interface TrackedEvent {
  readonly name: string;
  readonly params: Readonly<Record<string, unknown>>;
}

const ANALYTICS = 'consent.analytics';
const CRASH_REPORTS = 'consent.crash-reports';

/** Events stay on the device; only the latest are kept. */
const KEPT_EVENTS = 500;

const readConsent = async (key: string) => ({ enabled: (await readSetting(key)) === 'true' });

export const userTrackingPlugin = {
  isFirebaseEnabled: () => readConsent(ANALYTICS),
  isSentryEnabled: () => readConsent(CRASH_REPORTS),

  async setFirebaseEnabled({ enabled }: { enabled: boolean }): Promise<void> {
    await writeSetting(ANALYTICS, String(enabled));
    if (!enabled) await executeSet('device', [{ statement: 'DROP TABLE IF EXISTS events' }]);
  },

  async setSentryEnabled({ enabled }: { enabled: boolean }): Promise<void> {
    await writeSetting(CRASH_REPORTS, String(enabled));
  },

  async logEvent({ name, params }: TrackedEvent): Promise<void> {
    const { enabled } = await readConsent(ANALYTICS);
    if (!enabled) return;
    await queryDatabase(
      'device',
      'CREATE TABLE IF NOT EXISTS events (id INTEGER PRIMARY KEY, time INTEGER, name TEXT, params TEXT)',
    );
    await executeSet('device', [
      {
        statement: 'INSERT INTO events (time, name, params) VALUES (?, ?, ?)',
        values: [Date.now(), name, JSON.stringify(params)],
      },
      {
        statement: 'DELETE FROM events WHERE id <= (SELECT max(id) FROM events) - ?',
        values: [KEPT_EVENTS],
      },
    ]);
  },

  async redirectToTrackingSettings(): Promise<void> {
    void openSheet();
  },
};

registerDevicePlugin('UserTracking', userTrackingPlugin);
