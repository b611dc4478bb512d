import { type Browser, firefox, test as chromiumTest } from '@playwright/test';

const executablePath = process.env['FIREFOX_BIN'];

/** For roads that are walked in the system's Firefox. */
export const test = chromiumTest.extend<object, { browser: Browser }>({
  browser: [
    async ({ headless }, use) => {
      const browser = await firefox.launch({ channel: 'moz-firefox', executablePath, headless });
      passOverMediaFeatures(browser);
      await use(browser);
      await browser.close();
    },
    { scope: 'worker' },
  ],
});

type Send = (method: string, parameters: object) => Promise<object>;

interface BrowserInside {
  readonly _connection: {
    toImpl(browser: Browser): { readonly _browserSession: { send: Send } };
  };
}

/** Playwright begins every window with a command that this Firefox does not know yet. */
function passOverMediaFeatures(browser: Browser): void {
  const { _browserSession } = (browser as unknown as BrowserInside)._connection.toImpl(browser);
  const session = Object.getPrototypeOf(_browserSession) as { send: Send };
  const { send } = session;
  session.send = function (this: unknown, method, parameters) {
    const isUnknown = method === 'emulation.setMediaFeaturesOverride';
    return isUnknown ? Promise.resolve({}) : send.call(this, method, parameters);
  };
}
