import type { EntryPointType, SavePurpose } from '../enums';

/** How the customer came into the app from a native notification. */
export interface EntryPoint {
  readonly type: EntryPointType;
  readonly projectId: string;
  readonly purpose: SavePurpose;
}

export abstract class RedirectToScreenApi {
  /** Answers the function that removes the callback again. */
  abstract onRedirectTriggered(callback: (entryPoint: EntryPoint) => void): () => void;
}
