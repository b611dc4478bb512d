import type { Provider } from '@angular/core';
import { StaticResourceId } from '@/core/resource-kinds';
import { provideOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { provideResourceForm } from '@/resources/storage/resource-forms';
import { pointDefinition, PointDefinitionProvider } from './structure/point-definition-provider';

/** What judges and groups photos, once the shop's weights are on the device. */
export function provideAnalysis(): Provider[] {
  return [
    provideOnPostResourceDownload(PointDefinitionProvider),
    provideResourceForm(StaticResourceId.AI_POINT_DEFINITION, pointDefinition),
  ];
}
