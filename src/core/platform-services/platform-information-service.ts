/**
 * What the application runs on. It also knows shells that no build of today has: this one plays a
 * phone in every browser, and `docs/device.md` says what it answers.
 */
export abstract class PlatformInformationService {
  /** The browser build of another shell, without a gallery and projects on the device. */
  abstract isWeb(): boolean;
  /** By the size of the window, as is `isDesktop`. */
  abstract isMobile(): boolean;
  abstract isDesktop(): boolean;
  /** Whether fingers are all that the customer has: false wherever there is a mouse. */
  abstract isMobileNative(): boolean;
  /** A program installed on a computer. */
  abstract isDesktopNative(): boolean;
  abstract isAndroidNative(): boolean;
  abstract isIosNative(): boolean;
  abstract isAndroidMobile(): boolean;
  abstract isSafariMobile(): boolean;
  /** The browser build on an iPhone or iPad, not the app. */
  abstract isWebOnIos(): boolean;
  abstract getOsVersion(): string | undefined;
  /** "android" or "ios", followed by "Tablet" on a tablet. */
  abstract getPlatformType(): string;
}
