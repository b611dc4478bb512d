import { cdp } from 'vitest/browser';

/** Until the test is over the device is in another time zone, while its pages stay open. */
export async function travelTo(timeZone: string): Promise<void> {
  const browser = cdp() as { send(method: string, parameters: object): Promise<void> };
  const arriveIn = (timezoneId: string) =>
    browser.send('Emulation.setTimezoneOverride', { timezoneId });
  onTestFinished(() => arriveIn(''));
  await arriveIn(timeZone);
}
