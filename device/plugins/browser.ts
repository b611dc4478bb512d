import { registerDevicePlugin } from '../register';
import { askForClick } from '../shell/ask-for-click';
import { ShopWindow } from '../shell/shop-window';
import { AppPlugin } from './app';
import { PluginEvents } from './plugin-events';

interface BrowserEvents {
  browserFinished: undefined;
}

/** The in-app browser: pages of the shop, in a window beside the application. */
export class BrowserPlugin extends PluginEvents<BrowserEvents> {
  readonly app = new AppPlugin(() => this.shopWindow.isInFront);

  private readonly shopWindow: ShopWindow = new ShopWindow({
    onFrontChange: () => this.app.update(),
    onReturn: (url) => this.app.openUrl(url),
    onClosedByHand: () => this.emit('browserFinished', undefined),
    askForClick,
  });

  open({ url }: { url: string }): Promise<boolean> {
    return this.shopWindow.open(url);
  }

  async close(): Promise<void> {
    this.shopWindow.close();
  }
}

const browser = new BrowserPlugin();
registerDevicePlugin('Browser', browser);
registerDevicePlugin('App', browser.app);
