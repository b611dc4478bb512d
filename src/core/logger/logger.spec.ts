import { ConsoleLogAppender } from './console-log-appender';
import {
  createNamedLogger,
  getRootLogger,
  LogAppender,
  LogLevel,
  logLevels,
  NamedLogger,
  type LogEvent,
} from './logger';

class MemoryAppender extends LogAppender {
  readonly events: LogEvent[] = [];

  constructor() {
    super('memory', LogLevel.Debug);
  }

  protected doPrint(event: LogEvent): void {
    this.events.push(event);
  }
}

@NamedLogger('Printer')
class Printer {}

class PhotoPrinter extends Printer {}

describe('Logger', () => {
  const logger = getRootLogger();
  const appender = new MemoryAppender();
  logger.addAppender(appender);

  beforeEach(() => {
    appender.events.length = 0;
    logLevels.set('memory', LogLevel.Debug);
  });

  it('names the one who logs', () => {
    const markers = [new Printer(), new PhotoPrinter(), 'upload', {}, undefined];
    for (const marker of markers) logger.info(marker, 'ready');
    expect(appender.events.map(({ marker }) => marker.name)).toEqual([
      'Printer',
      'Printer',
      'upload',
      'unknown',
      'unknown',
    ]);
  });

  it('gives each named logger a colour of its own, one step further than the last', () => {
    createNamedLogger('first').info('a');
    createNamedLogger('second').info('b');
    const [first, second] = appender.events.map(({ marker }) => marker);
    createNamedLogger('third').info('c');
    expect(second?.color).toBe(Number(first?.color) + 31);
    expect(appender.events.at(-1)?.marker.color).toBe(Number(first?.color) + 62);
  });

  it('lets each appender drop what is below its level', () => {
    logLevels.set('memory', LogLevel.Error);
    new MemoryAppender();
    logger.warn('test', 'dropped');
    logger.wtf('test', 'kept', 7);
    expect(appender.events).toEqual([
      {
        level: LogLevel.Error,
        marker: { name: 'test', color: 180 },
        messages: ['kept', 7, new Error('WTF this should never happen!!!')],
      },
    ]);
  });

  it('prints to the console with a coloured name', () => {
    vi.spyOn(console, 'debug').mockImplementation(() => undefined);
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const event = {
      level: LogLevel.Warn,
      marker: { name: 'upload', color: 31 },
      messages: [1, {}],
    };
    new ConsoleLogAppender().print(event);
    expect(warn).toHaveBeenCalledWith(
      '%c[upload][Warn]',
      'color:white; background: hsl(31,100%,40%);padding: 4px;font-weight:bold',
      1,
      {},
    );
    vi.restoreAllMocks();
  });
});
