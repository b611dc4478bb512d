import {
  type ApplicationConfig,
  DOCUMENT,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { provideRouter, withNavigationErrorHandler, withRouterConfig } from '@angular/router';
import {
  provideTranslateCompiler,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { provideAnalysis } from '@/analysis/provide-analysis';
import { provideBackend } from '@/backend/provide-backend';
import { provideCalendar } from '@/calendar/provide-calendar';
import { provideCore } from '@/core/provide-core';
import { provideManualMode, provideManualModeOpening } from '@/manual-mode/provide-manual-mode';
import { providePhotobook } from '@/photobook/provide-photobook';
import { providePhotos } from '@/photos/provide-photos';
import { providePlatform } from '@/platform/provide-platform';
import { NativeAppInitService } from '@/platform/startup/native-app-init-service';
import { MessageFormatCompiler } from '@/ui/translations/message-format-compiler';
import { provideFeatureHandlers } from '@/products/features/provide-feature-handlers';
import { provideProducts } from '@/products/provide-products';
import { provideCloudProjects } from '@/projects/cloud/provide-cloud-projects';
import { provideProjectMigrators } from '@/projects/migrations/provide-project-migrators';
import { provideProjects } from '@/projects/provide-projects';
import { provideRendering } from '@/rendering/provide-rendering';
import { provideResources } from '@/resources/provide-resources';
import { StaticResourceTranslateLoader } from '@/resources/static-resource-translate-loader';
import { provideSinglePhotos } from '@/single-photos/provide-single-photos';
import { provideGlyphs } from '@/ui/icons/glyphs';
import { routes } from './routes';
import { showMissingFirstScreen } from './start-failure';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideRouter(
      routes,
      withRouterConfig({
        paramsInheritanceStrategy: 'always',
        canceledNavigationResolution: 'computed',
      }),
      withNavigationErrorHandler(() => showMissingFirstScreen(inject(DOCUMENT))),
    ),
    provideTranslateService({
      loader: provideTranslateLoader(StaticResourceTranslateLoader),
      compiler: provideTranslateCompiler(MessageFormatCompiler),
    }),
    provideCore(),
    providePlatform(),
    provideBackend(),
    provideResources(),
    provideProducts(),
    provideFeatureHandlers(),
    providePhotos(),
    provideRendering(),
    provideProjects(),
    provideCloudProjects(),
    provideProjectMigrators(),
    provideAnalysis(),
    providePhotobook(),
    provideCalendar(),
    provideSinglePhotos(),
    provideManualMode(),
    provideManualModeOpening(),
    provideGlyphs(),
    provideAppInitializer(() => inject(NativeAppInitService).init()),
  ],
};
