import type { Provider } from '@angular/core';
import { StaticResourceId } from '@/core/resource-kinds';
import { MobileImageAnalysisApi } from '@/platform/image-analysis/mobile-image-analysis-api';
import { provideOnAppInit } from '@/platform/startup/designer-on-app-init';
import { provideOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { AvailableVersionedResourceMetadataRepository } from './available-resources';
import { FontInitializationService } from './fonts/font-initialization-service';
import { fontsMetadata } from './fonts/font-metadata-persistor';
import { NativeOnDemandBundlesInitializer } from './on-demand/on-demand-bundles-state-storage';
import { StaticResourceProvider } from './static-resource-service';
import { translations } from './static-resource-translate-loader';
import { NativeAvailableVersionedResourceMetadataRepository } from './storage/native-available-resources';
import { provideResourceForm } from './storage/resource-forms';
import {
  StaticResourceStorageService,
  StaticResourceWriter,
} from './storage/static-resource-storage-service';
import { WaitingFiles } from './storage/waiting-files';

/** What was downloaded from the shop, and the way to bring it up to date. */
export function provideResources(): Provider[] {
  return [
    {
      provide: AvailableVersionedResourceMetadataRepository,
      useExisting: NativeAvailableVersionedResourceMetadataRepository,
    },
    { provide: StaticResourceProvider, useExisting: StaticResourceWriter },
    provideOnAppInit(
      StaticResourceStorageService,
      WaitingFiles,
      NativeAvailableVersionedResourceMetadataRepository,
      NativeOnDemandBundlesInitializer,
    ),
    provideOnPostResourceDownload(FontInitializationService, MobileImageAnalysisApi),
    provideResourceForm(StaticResourceId.FONTS_METADATA, fontsMetadata),
    provideResourceForm(StaticResourceId.I18N, translations),
  ];
}
