import { closeSheet } from '../sheet/sheet';
import { sheetRoot } from '../sheet/sheet-host';
import { BrowserPlugin } from './browser';

const LOGIN = 'https://shop.example/login?embed=1&url=designer-mobile-client%3A%2F%2F';

interface OpenedWindow {
  closed: boolean;
  opener: unknown;
  readonly location: { readonly replace: (address: string) => void };
}

/** What a page of the shop does when it is done: it opens the address it was given. */
function answerFrom(address: string, answer: string): void {
  const back = new URL(new URL(address).searchParams.get('url') ?? '');
  const channel = new BroadcastChannel('device-return');
  channel.postMessage(`${back.search}${answer}`);
  channel.close();
}

describe('in-app browser', () => {
  const replace = vi.fn<(address: string) => void>();
  let opened: OpenedWindow;
  let browser: BrowserPlugin;
  let events: string[];

  beforeEach(async () => {
    opened = { closed: false, opener: window, location: { replace } };
    vi.spyOn(window, 'open').mockReturnValue(opened as unknown as Window);
    vi.spyOn(document, 'hasFocus').mockReturnValue(true);
    browser = new BrowserPlugin();
    events = [];
    const note = (name: string) => (data: unknown) =>
      events.push([name, ...Object.values(data ?? {})].join(' '));
    await browser.addListener({ eventName: 'browserFinished' }, note('finished'));
    await browser.app.addListener({ eventName: 'appStateChange' }, note('active'));
    await browser.app.addListener({ eventName: 'appUrlOpen' }, note('url'));
  });
  afterEach(() => {
    void browser.close();
    replace.mockReset();
    vi.restoreAllMocks();
  });
  afterAll(() => document.querySelector('device-sheet')?.remove());

  const shownAddress = () => replace.mock.lastCall?.[0] ?? '';

  it('hands over the answer before the application is in front again', async () => {
    await browser.open({ url: LOGIN });
    answerFrom(shownAddress(), '&sname=SESSION&sid=a%3D%3D');

    await vi.waitFor(() => expect(events).toHaveLength(3));
    expect(events).toEqual([
      'active false',
      'url designer-mobile-client://?sname=SESSION&sid=a%3D%3D',
      'active true',
    ]);
    expect(opened.opener).toBeNull();
  });

  it('ends every wait when the customer closes the window', async () => {
    await browser.open({ url: LOGIN });
    opened.closed = true;

    await vi.waitFor(() => expect(events).toHaveLength(4));
    expect(events).toEqual([
      'active false',
      'finished',
      'active true',
      'url designer-mobile-client://',
    ]);
  });

  it.each([
    ['opens by a click', () => sheetRoot().querySelector('button')?.click(), true, []],
    [
      'stays away when the customer closes the question',
      closeSheet,
      false,
      ['finished', 'active true', 'url designer-mobile-client://'],
    ],
  ])('says that a blocked page %s', async (_, answer, hasOpened, end) => {
    vi.spyOn(window, 'open').mockReturnValueOnce(null);
    const opening = browser.open({ url: LOGIN });
    await vi.waitFor(() => expect(sheetRoot().querySelector('dialog')?.open).toBe(true));
    answer();
    expect(await opening).toBe(hasOpened);
    await vi.waitFor(() => expect(events).toEqual(['active false', ...end]));
  });

  it('takes no answer that it did not ask for, and none twice', async () => {
    await browser.open({ url: LOGIN });
    const forged = LOGIN.replace('designer-mobile-client%3A%2F%2F', 'https://a.example/?n=1');
    answerFrom(forged, '&sid=forged');
    answerFrom(shownAddress(), '&sid=true');
    answerFrom(shownAddress(), '&sid=twice');
    await vi.waitFor(() => expect(events).toContain('active true'));

    expect(events.filter((event) => event.startsWith('url'))).toEqual([
      'url designer-mobile-client://?sid=true',
    ]);
  });

  it('lets a window that was left behind end the next visit with a session only', async () => {
    await browser.open({ url: LOGIN });
    const signOut = shownAddress();
    await browser.open({ url: LOGIN });
    const signIn = shownAddress();
    await browser.open({ url: LOGIN });
    answerFrom(signOut, '');
    answerFrom(signIn, '&sid=true');
    await vi.waitFor(() => expect(events).toContain('active true'));

    expect(events.filter((event) => event.startsWith('url'))).toEqual([
      'url designer-mobile-client://?sid=true',
    ]);
  });

  it.each(['no address', 'javascript:alert(1)'])('refuses to open %s', async (url) => {
    await expect(browser.open({ url })).rejects.toThrow('no address of a page');
    expect(events).toEqual([]);
  });
});
