export abstract class AppInfoApi {
  abstract isInForeground(): Promise<boolean>;
  /** Starts the whole application anew. */
  abstract refreshApp(): void;
  abstract getCoreCount(): Promise<number>;
}
