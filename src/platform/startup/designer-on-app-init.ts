import { InjectionToken } from '@angular/core';

/** Work that has to be done before the first screen is made. A rejection ends the start. */
export interface DesignerOnAppInit {
  onAppInit(): Promise<void>;
  /** Higher groups finish before lower ones begin; a missing priority is 0. */
  readonly priority?: number;
}

export const DesignerOnAppInit = new InjectionToken<readonly DesignerOnAppInit[]>(
  'DesignerOnAppInit',
);
