import { InjectionToken, type Provider, type Type } from '@angular/core';

/** Loads what a feature needs of the downloaded resources. All run side by side. */
export interface PostResourceDownloadListener {
  onPostResourceDownload(): Promise<void>;
}

export const DesignerOnPostResourceDownload = new InjectionToken<
  readonly PostResourceDownloadListener[]
>('DesignerOnPostResourceDownload');

/** Registers services that exist anyway. */
export function provideOnPostResourceDownload(
  ...listeners: readonly Type<PostResourceDownloadListener>[]
): Provider[] {
  return listeners.map((useExisting) => ({
    provide: DesignerOnPostResourceDownload,
    useExisting,
    multi: true,
  }));
}
