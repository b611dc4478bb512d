import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { type ErrorEvent, getClient } from '@sentry/angular';
import { AppVersion } from '@/core/app-version';
import { InternetConnectionDeclineException } from '@/core/errors';
import { createLogEvent, LogLevel } from '@/core/logger/logger';
import { ToastService } from '@/ui/toast/toast-service';
import { APPLICATION_BUILDS_PLUGIN } from '../builds/application-builds-plugin';
import { CrashReportClient, SENTRY_CONFIG } from './crash-report-client';
import { CrashReportErrorHandler } from './crash-report-error-handler';
import { SentryLogAppender } from './sentry-log-appender';

function createClient(dsn: string): CrashReportClient {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      SentryLogAppender,
      { provide: SENTRY_CONFIG, useValue: { dsn, tracesSampleRate: 0 } },
    ],
  });
  return TestBed.inject(CrashReportClient);
}

const photo = 'http://shop.example/photos/1.jpg';
const version = new AppVersion('1.15.2-beta');

describe('CrashReportClient', () => {
  it('reports a logged error with what was logged before, only while it runs', async () => {
    const client = createClient(`${location.origin.replace('//', '//key@')}/1`);
    const appender = TestBed.inject(SentryLogAppender);
    const log = (level: LogLevel, ...messages: unknown[]) =>
      appender.print(createLogEvent(level, 'Checkout', messages));
    const reports: ErrorEvent[] = [];

    log(LogLevel.Error, new Error('before'));
    await client.start(version, 'AT');
    expect(getClient()?.getIntegrationByName('BrowserSession')).toBeUndefined();
    getClient()?.on('beforeSendEvent', (event) => reports.push(event as ErrorEvent));
    log(LogLevel.Warn, 'low on space', new Error('only a warning'));
    log(LogLevel.Info, Object.create(null));
    client.addBreadcrumb({ data: { url: `${photo}?until=1&key=secret` } });
    client.addBreadcrumb({ data: { url: 'http://shop.example/uploads/secret-_1' } });
    log(LogLevel.Warn, 'There is no photo /DCIM/My secret/My "secret".JPG here');
    client.addBreadcrumb({ message: 'div > button.tile[aria-label="My "secret""][type="button"]' });
    const button = document.body.appendChild(document.createElement('button'));
    button.click();
    button.remove();
    log(LogLevel.Error, 'upload', new Error(`no answer from ${photo}?key=secret, stopped`));
    await vi.waitFor(() => expect(reports).toHaveLength(1));
    await client.stop();
    log(LogLevel.Error, new Error('after'));

    const [report] = reports;
    expect(JSON.stringify(report?.breadcrumbs)).toContain(photo);
    expect(JSON.stringify([report?.breadcrumbs, report?.exception])).not.toContain('secret');
    expect(reports).toHaveLength(1);
    expect(report).toMatchObject({ release: '1.15.2-mobile', tags: { tenant: 'AT' } });
    expect(report?.exception?.values?.[0]?.value).toBe(`no answer from ${photo} stopped`);
    expect(report?.breadcrumbs?.map(({ level, message }) => [level, message])).toEqual([
      ['warning', '[Checkout][Warn] low on space Error: only a warning'],
      ['info', '[Checkout][Info] [object Object]'],
      [undefined, undefined],
      [undefined, undefined],
      ['warning', '[Checkout][Warn] There is no photo /DCIM here'],
      [undefined, 'div > button.tile[type="button"]'],
      ['error', `[Checkout][Error] upload Error: no answer from ${photo} stopped`],
    ]);
  });

  it('stays silent without an address', async () => {
    const client = createClient('');
    const before = getClient();
    await client.start(version, 'AT');
    expect(getClient()).toBe(before);
  });
});

it('a connection that the customer does without is no crash', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const captureUncaught = vi.fn();
  const providers = [
    CrashReportErrorHandler,
    { provide: CrashReportClient, useValue: { captureUncaught } },
  ];
  const handler = TestBed.configureTestingModule({ providers }).inject(CrashReportErrorHandler);
  const crash = new Error('crash');
  for (const error of [new InternetConnectionDeclineException(), crash]) handler.handleError(error);
  expect(captureUncaught.mock.calls).toEqual([[crash]]);
});

it.each([
  ['is told', true, false, 1],
  ['is left to the device where it asks for a new start', true, true, 0],
  ['is told by the start itself', false, false, 0],
])('a part of the program that does not come %s', async (_, navigated, isAsking, messages) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const notePartMissing = vi.fn(async () => ({ isAsking }));
  const displayMessage = vi.fn<(message: string) => void>();
  const providers = [
    CrashReportErrorHandler,
    { provide: APPLICATION_BUILDS_PLUGIN, useValue: { notePartMissing } },
    { provide: Router, useValue: { navigated } },
    { provide: ToastService, useValue: { displayMessage } },
  ];
  const handler = TestBed.configureTestingModule({ providers }).inject(CrashReportErrorHandler);
  const address = 'http://localhost:9/part.js';
  handler.handleError(await import(/* @vite-ignore */ address).catch((error: unknown) => error));
  await new Promise((resolve) => setTimeout(resolve));
  expect(notePartMissing).toHaveBeenCalledTimes(navigated ? 1 : 0);
  expect(displayMessage).toHaveBeenCalledTimes(messages);
});
