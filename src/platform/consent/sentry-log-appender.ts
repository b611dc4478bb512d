import { inject, Injectable } from '@angular/core';
import { LogAppender, type LogEvent, LogLevel } from '@/core/logger/logger';
import { CrashReportClient } from './crash-report-client';

const SEVERITIES = {
  [LogLevel.Debug]: 'debug',
  [LogLevel.Info]: 'info',
  [LogLevel.Warn]: 'warning',
  [LogLevel.Error]: 'error',
} as const;

/** Tells a crash report what the application logged before. */
@Injectable()
export class SentryLogAppender extends LogAppender {
  private readonly crashReportClient = inject(CrashReportClient);

  constructor() {
    super('sentry', LogLevel.Debug);
    // eslint-disable-next-line no-console -- the logger is being made
    console.debug('SentryLogAppender initialized');
  }

  protected override doPrint({ level, marker, messages }: LogEvent): void {
    const prefix = `[${marker.name}][${this.getLevelName(level)}]`;
    this.crashReportClient.addBreadcrumb({
      category: 'logger',
      level: SEVERITIES[level],
      message: [prefix, ...messages.map(textOf)].join(' '),
      timestamp: Date.now(),
    });
    const error = messages.find((message) => message instanceof Error);
    if (level === LogLevel.Error && error) this.crashReportClient.captureError(error);
  }
}

/** A record without prototype has no text of its own, and a log line never fails. */
function textOf(message: unknown): string {
  try {
    return String(message);
  } catch {
    return Object.prototype.toString.call(message);
  }
}
