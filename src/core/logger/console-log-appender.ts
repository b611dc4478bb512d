/* eslint-disable no-console -- the one place that writes there */
import { LogAppender, LogLevel, type LogEvent, type MarkerData } from './logger';

const CONSOLE_METHODS = {
  [LogLevel.Debug]: 'debug',
  [LogLevel.Info]: 'info',
  [LogLevel.Warn]: 'warn',
  [LogLevel.Error]: 'error',
} as const;

export class ConsoleLogAppender extends LogAppender {
  static readonly APPENDER_IDENTIFIER = 'console';

  constructor() {
    super(ConsoleLogAppender.APPENDER_IDENTIFIER, LogLevel.Debug);
    console.debug('ConsoleLogAppender initialized');
  }

  protected doPrint({ level, marker, messages }: LogEvent): void {
    const prefix = `%c[${marker.name}][${this.getLevelName(level)}]`;
    console[CONSOLE_METHODS[level]](prefix, this.getStyles(marker), ...messages);
  }

  private getStyles({ color }: MarkerData): string {
    return `color:white; background: hsl(${color},100%,40%);padding: 4px;font-weight:bold`;
  }
}
