/** Opens the shop's pages in the in-app browser. */
export abstract class BrowserWindowApi {
  abstract openBrowserWindow(url: string, token?: string, onClose?: () => void): Promise<void>;
  abstract openBlockingBrowserWindow(
    url: string,
    token?: string,
    onClose?: () => void,
  ): Promise<void>;
}
