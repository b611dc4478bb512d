import type { Provider } from '@angular/core';
import { provideOnPostResourceDownload } from '@/resources/post-resource-download';
import { PointDefinitionProvider } from './structure/point-definition-provider';

/** What judges and groups photos, once the shop's weights are on the device. */
export function provideAnalysis(): Provider[] {
  return [provideOnPostResourceDownload(PointDefinitionProvider)];
}
