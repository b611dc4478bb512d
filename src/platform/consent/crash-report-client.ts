import { DOCUMENT, inject, Injectable, InjectionToken, Injector } from '@angular/core';
import { Router } from '@angular/router';
import type { Breadcrumb, TraceService } from '@sentry/angular';
import type { AppVersion } from '@/core/app-version';
import { ENVIRONMENT } from '../environment';
import { withoutSecrets } from './secrets-in-reports';
import { toAppFrame } from './stack-frames';

type SentryLibrary = typeof import('@sentry/angular');

interface SentryConfig {
  /** Where the reports go; without it none are made. */
  readonly dsn: string;
  readonly tracesSampleRate: number;
}

export const SENTRY_CONFIG = new InjectionToken<SentryConfig>('SENTRY_CONFIG', {
  providedIn: 'root',
  factory: () => {
    const { sentryDsn, sentryTracesSampleRate } = inject(ENVIRONMENT);
    return { dsn: sentryDsn, tracesSampleRate: sentryTracesSampleRate };
  },
});

/** The log appender brings what is written to the console, and a start is no crash. */
const UNWANTED_INTEGRATIONS = ['Console', 'BrowserSession'];

/** The crash-report library, loaded only on devices whose owner agreed to reports. */
@Injectable({ providedIn: 'root' })
export class CrashReportClient {
  private readonly config = inject(SENTRY_CONFIG);
  private readonly injector = inject(Injector);
  private readonly pageOrigin = inject(DOCUMENT).location.origin;
  /** Present while reports are made. */
  private sentry: SentryLibrary | undefined;
  private traceService: TraceService | undefined;

  async start(version: AppVersion, tenant: string | undefined): Promise<void> {
    if (!this.config.dsn) return;
    const sentry = await import('@sentry/angular');
    if (!this.sentry) this.configure(sentry, version);
    this.sentry = sentry;
    sentry.setTag('tenant', tenant);
  }

  async stop(): Promise<void> {
    const { sentry } = this;
    this.sentry = undefined;
    await sentry?.close();
  }

  addBreadcrumb(breadcrumb: Breadcrumb): void {
    this.sentry?.addBreadcrumb(breadcrumb);
  }

  captureError(error: Error): void {
    this.sentry?.captureException(error, { level: 'error' });
  }

  captureUncaught(error: unknown): void {
    this.sentry?.createErrorHandler({ logErrors: false }).handleError(error);
  }

  private configure(sentry: SentryLibrary, version: AppVersion): void {
    sentry.init({
      ...this.config,
      release: `${version.toMajorMinorPatchString()}-mobile`,
      // What the library keeps for itself is never sent, and holds itself.
      beforeSend: ({ sdkProcessingMetadata, ...report }) => ({
        ...withoutSecrets(report),
        sdkProcessingMetadata,
      }),
      beforeSendSpan: withoutSecrets,
      integrations: (defaults) => [
        ...defaults.filter(({ name }) => !UNWANTED_INTEGRATIONS.includes(name)),
        sentry.breadcrumbsIntegration({ dom: false }),
        sentry.browserTracingIntegration(),
        sentry.rewriteFramesIntegration({
          iteratee: (frame) => toAppFrame(frame, this.pageOrigin),
        }),
      ],
    });
    this.traceService ??= new sentry.TraceService(this.injector.get(Router));
  }
}
