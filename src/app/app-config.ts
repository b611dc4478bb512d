import {
  type ApplicationConfig,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { provideRouter, withRouterConfig } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { provideBackend } from '@/backend/provide-backend';
import { provideCore } from '@/core/core-providers';
import { providePlatform } from '@/platform/provide-platform';
import { NativeAppInitService } from '@/platform/startup/native-app-init-service';
import { provideGlyphs } from '@/ui/icons/glyphs';
import { routes } from './routes';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideRouter(
      routes,
      withRouterConfig({
        paramsInheritanceStrategy: 'always',
        canceledNavigationResolution: 'computed',
      }),
    ),
    provideTranslateService(),
    provideCore(),
    providePlatform(),
    provideBackend(),
    provideGlyphs(),
    provideAppInitializer(() => inject(NativeAppInitService).init()),
  ],
};
