import { APP_SCHEME, readReturn, withReturnAddress } from './return-address';

/** How often we look whether the customer has closed the window: browsers do not tell. */
const LOOK_EVERY = 300;

/** A return that is under way arrives before this; later the customer just switched windows. */
const RETURN_WITHIN = 700;

interface Visit {
  readonly number: string;
  /** Missing while the browser has not allowed the window yet. */
  window?: Window;
}

interface ShopWindowEvents {
  /** The window came to the front or left it. */
  readonly onFrontChange: () => void;
  readonly onReturn: (url: string) => void;
  readonly onClosedByHand: () => void;
  /** The browser wants a click before it opens a window; answers when there was one, or none. */
  readonly askForClick: (open: () => void) => Promise<void>;
}

/** One window at a time shows a page of the shop, in place of a phone's in-app browser. */
export class ShopWindow {
  private visit: Visit | undefined;
  /** One for each window that may still answer; each counts once. */
  private readonly numbers = new Set<string>();
  private isInFrontNow = false;
  private watch: ReturnType<typeof setInterval> | undefined;

  constructor(private readonly events: ShopWindowEvents) {
    const channel = new BroadcastChannel('device-return');
    channel.addEventListener('message', ({ data }: MessageEvent<unknown>) => {
      if (typeof data === 'string' && this.takeReturn(data)) channel.postMessage('taken');
    });
    addEventListener('focus', () => setTimeout(() => this.leaveFront(), RETURN_WITHIN));
  }

  get isInFront(): boolean {
    return this.isInFrontNow;
  }

  /** Answers whether the page has opened; rejects for an address that is none. */
  async open(address: string): Promise<boolean> {
    const number = crypto.randomUUID();
    const target = withReturnAddress(address, number);
    const visit: Visit = { number };
    this.numbers.add(number);
    this.visit = visit;
    this.setInFront(true);
    if (this.openWindow(visit, target)) return true;
    await this.events.askForClick(() => this.openWindow(visit, target));
    if (visit.window) return true;
    if (this.visit === visit) this.endByHand();
    return false;
  }

  /** Never fails. The window closes itself when it has answered; we are not allowed to. */
  close(): void {
    this.end();
  }

  private openWindow(visit: Visit, target: string): boolean {
    const opened = window.open('', '_blank');
    if (!opened) return false;
    // A page of another origin must not be able to send our page elsewhere.
    opened.opener = null;
    opened.location.replace(target);
    visit.window = opened;
    clearInterval(this.watch);
    this.watch = setInterval(() => this.lookWhetherClosed(), LOOK_EVERY);
    return true;
  }

  private takeReturn(query: string): boolean {
    const number = new URLSearchParams(query).get('n') ?? '';
    if (!this.numbers.delete(number)) return false;
    const url = readReturn(query);
    // A sign-out nobody waited for must not end the sign-in that came after it.
    if (url === APP_SCHEME && this.visit && this.visit.number !== number) return true;
    this.events.onReturn(url);
    this.end();
    return true;
  }

  /** A sign-in page may cut the tie to its window, which then only looks closed. */
  private lookWhetherClosed(): void {
    if (this.visit?.window?.closed && document.hasFocus()) this.endByHand();
  }

  /** Who waits for a sign-out listens to nothing but the return, and must not wait for ever. */
  private endByHand(): void {
    this.events.onClosedByHand();
    this.end();
    setTimeout(() => this.events.onReturn(APP_SCHEME));
  }

  private end(): void {
    clearInterval(this.watch);
    this.visit = undefined;
    this.setInFront(false);
  }

  private leaveFront(): void {
    if (document.hasFocus()) this.setInFront(false);
  }

  private setInFront(isInFront: boolean): void {
    if (this.isInFrontNow === isInFront) return;
    this.isInFrontNow = isInFront;
    this.events.onFrontChange();
  }
}
