import { inject, Injectable, InjectionToken } from '@angular/core';

export enum LogLevel {
  Debug = 0,
  Info = 1,
  Warn = 2,
  Error = 3,
}

export interface MarkerData {
  readonly name: string;
  /** A hue in degrees; it may exceed 360. */
  readonly color: number;
}

export interface LogEvent {
  readonly level: LogLevel;
  readonly marker: MarkerData;
  readonly messages: readonly unknown[];
}

/** Who logs: an object whose class carries `NamedLogger`, or a plain text. */
export type LogMarker = object | string | null | undefined;

const MARKER_KEY = Symbol.for('NamedLoggerMarker');
const NEUTRAL_COLOR = 180;
const COLOR_STEP = 31;

let lastColor = 0;

function newMarkerData(name: string): MarkerData {
  lastColor += COLOR_STEP;
  return { name, color: lastColor };
}

/** Gives the instances of a class the name under which they log. */
export function NamedLogger(name: string) {
  return (target: abstract new (...args: never[]) => object): void => {
    Object.defineProperty(target.prototype, MARKER_KEY, { value: newMarkerData(name) });
  };
}

/** @public */
export function getMarkerData(marker: LogMarker): MarkerData {
  if (typeof marker === 'string') return { name: marker, color: NEUTRAL_COLOR };
  const data = marker && (marker as { [MARKER_KEY]?: MarkerData })[MARKER_KEY];
  return data || { name: 'unknown', color: NEUTRAL_COLOR };
}

export function createLogEvent(
  level: LogLevel,
  marker: LogMarker,
  messages: readonly unknown[],
): LogEvent {
  return { level, marker: getMarkerData(marker), messages };
}

/** The lowest level each appender prints, by the appender's name. */
export const logLevels = new Map<string, LogLevel>();

export abstract class LogAppender {
  constructor(
    readonly appenderName: string,
    defaultLevel: LogLevel,
  ) {
    if (!logLevels.has(appenderName)) logLevels.set(appenderName, defaultLevel);
  }

  print(event: LogEvent): void {
    const minimum = logLevels.get(this.appenderName);
    if (minimum === undefined || minimum <= event.level) this.doPrint(event);
  }

  protected getLevelName(level: LogLevel): string {
    return LogLevel[level];
  }

  protected abstract doPrint(event: LogEvent): void;
}

/** The appenders of the application; every entry is added when the logger is first injected. */
export const LOGGER = new InjectionToken<readonly LogAppender[]>('LOGGER');

@Injectable({ providedIn: 'root', useFactory: rootLoggerWithAppenders })
export abstract class Logger {
  abstract debug(marker: LogMarker, ...messages: unknown[]): void;
  abstract info(marker: LogMarker, ...messages: unknown[]): void;
  abstract warn(marker: LogMarker, ...messages: unknown[]): void;
  abstract error(marker: LogMarker, ...messages: unknown[]): void;

  /** For what should never happen. */
  wtf(marker: LogMarker, ...messages: unknown[]): void {
    this.error(marker, ...messages, new Error('WTF this should never happen!!!'));
  }
}

class RootLogger extends Logger {
  private readonly logAppenders: LogAppender[] = [];

  addAppender(...appenders: readonly LogAppender[]): void {
    this.logAppenders.push(...appenders);
  }

  debug(marker: LogMarker, ...messages: unknown[]): void {
    this.print(createLogEvent(LogLevel.Debug, marker, messages));
  }

  info(marker: LogMarker, ...messages: unknown[]): void {
    this.print(createLogEvent(LogLevel.Info, marker, messages));
  }

  warn(marker: LogMarker, ...messages: unknown[]): void {
    this.print(createLogEvent(LogLevel.Warn, marker, messages));
  }

  error(marker: LogMarker, ...messages: unknown[]): void {
    this.print(createLogEvent(LogLevel.Error, marker, messages));
  }

  private print(event: LogEvent): void {
    for (const appender of this.logAppenders) appender.print(event);
  }
}

const rootLogger = new RootLogger();

/** @public */
export function getRootLogger(): RootLogger {
  return rootLogger;
}

function rootLoggerWithAppenders(): Logger {
  rootLogger.addAppender(...(inject(LOGGER, { optional: true }) ?? []));
  return rootLogger;
}

/** Logs under one name, for code outside classes. */
class FunctionLogger {
  readonly [MARKER_KEY]: MarkerData;

  constructor(name: string) {
    this[MARKER_KEY] = newMarkerData(name);
  }

  debug(...messages: unknown[]): void {
    rootLogger.debug(this, ...messages);
  }

  info(...messages: unknown[]): void {
    rootLogger.info(this, ...messages);
  }

  warn(...messages: unknown[]): void {
    rootLogger.warn(this, ...messages);
  }

  error(...messages: unknown[]): void {
    rootLogger.error(this, ...messages);
  }

  wtf(...messages: unknown[]): void {
    rootLogger.wtf(this, ...messages);
  }
}

export function createNamedLogger(name: string): FunctionLogger {
  return new FunctionLogger(name);
}
