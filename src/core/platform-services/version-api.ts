import type { AppVersion } from '../app-version';

/** The versions in use; absent until the platform has filled them at start-up. */
export abstract class VersionApi {
  /** The key of the data's version among the cached facts about the installation. */
  static readonly APP_DATA_VERSION = 'APP_DATA_VERSION';

  abstract readonly appVersion: AppVersion;
  abstract readonly appDataVersion: AppVersion;
}
