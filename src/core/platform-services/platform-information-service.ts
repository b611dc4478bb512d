export abstract class PlatformInformationService {
  abstract isWeb(): boolean;
  abstract isMobile(): boolean;
  abstract isDesktop(): boolean;
  abstract isMobileNative(): boolean;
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
