export abstract class InitializationApi {
  /** Resolves when the platform may be used. */
  abstract waitUntilReady(): Promise<void>;
}
