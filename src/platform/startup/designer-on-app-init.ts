import { InjectionToken, type Provider, type Type } from '@angular/core';

/** Work that has to be done before the first screen is made. A rejection ends the start. */
export interface DesignerOnAppInit {
  onAppInit(): Promise<void>;
  /** Higher groups finish before lower ones begin; a missing priority is 0. */
  readonly priority?: number;
}

export const DesignerOnAppInit = new InjectionToken<readonly DesignerOnAppInit[]>(
  'DesignerOnAppInit',
);

/** Registers services that exist anyway, in the order in which they are to begin. */
export function provideOnAppInit(...initializers: readonly Type<DesignerOnAppInit>[]): Provider[] {
  return initializers.map((useExisting) => ({
    provide: DesignerOnAppInit,
    useExisting,
    multi: true,
  }));
}
