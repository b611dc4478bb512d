export abstract class AppUpdateService {
  /** The app is too old to go on: ends in the store. */
  abstract showAppUpdateNeeded(): Promise<void>;
  abstract showOptionalAppUpdateNeeded(): Promise<void>;
}
