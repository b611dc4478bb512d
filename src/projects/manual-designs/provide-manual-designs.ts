import type { Provider } from '@angular/core';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import { PROJECT_PREVIEW_HANDLER } from '../contracts/project-preview-handler';
import { RESOURCE_TO_UPLOAD_HANDLER } from '../contracts/resource-to-upload-handler';
import { provideEntries } from '../entries/provide-entries';

/** What lists and uploads have to know of freely designed projects; no designer is needed for it. */
export function provideManualDesigns(): Provider[] {
  return [
    provideEntries(PROJECT_PREVIEW_HANDLER, {
      supports: isPageBasedProjectModel,
      load: async () =>
        (await import('./manual-mode-project-preview-service')).ManualModeProjectPreviewService,
    }),
    provideEntries(RESOURCE_TO_UPLOAD_HANDLER, {
      supports: isPageBasedProjectModel,
      load: async () =>
        (await import('./manual-mode-resource-to-upload-handler'))
          .ManualModeResourceToUploadHandler,
    }),
  ];
}
