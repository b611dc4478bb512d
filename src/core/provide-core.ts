import type { Provider } from '@angular/core';
import { ConsoleLogAppender } from './logger/console-log-appender';
import { LOGGER } from './logger/logger';

/** What every application needs of the core; tenant, locale and logger provide themselves. */
export function provideCore(): Provider[] {
  return [{ provide: LOGGER, useClass: ConsoleLogAppender, multi: true }];
}
