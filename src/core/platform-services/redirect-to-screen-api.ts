/** How the app was entered from a native notification. */
export enum EntryPointType {
  EMPTY = '',
  IMAGE_UPLOAD = 'IMAGE_UPLOAD',
  OPEN_PROJECT = 'OPEN_PROJECT',
}

/** Why a project is uploaded. */
export enum SavePurpose {
  CLOUD = 'CLOUD',
  SHOPPINGCART = 'SHOPPINGCART',
}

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
