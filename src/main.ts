import { bootstrapApplication } from '@angular/platform-browser';
import { Capacitor } from '@capacitor/core';
import { appConfig } from './app/app-config';
import { Root } from './app/root';
import { showStartFailure } from './app/start-failure';
import { LogLevel, logLevels } from './core/logger/logger';
import { environment } from './platform/environment';

Capacitor.isLoggingEnabled = false;

bootstrapApplication(Root, appConfig).catch((error: unknown) => {
  // eslint-disable-next-line no-console -- the logger may be what failed
  console.error(error);
  showStartFailure(document);
});

logLevels.set('sentry', LogLevel.Info);
if (environment.production) logLevels.set('console', LogLevel.Error);
