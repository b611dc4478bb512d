/** Opens the shop's pages in the in-app browser, and answers whether they have opened. */
export abstract class BrowserWindowApi {
  abstract openBrowserWindow(url: string, token?: string, onClose?: () => void): Promise<boolean>;
  abstract openBlockingBrowserWindow(
    url: string,
    token?: string,
    onClose?: () => void,
  ): Promise<boolean>;
}
