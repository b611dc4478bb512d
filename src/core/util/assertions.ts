import { createNamedLogger } from '../logger/logger';
import { isDefined } from '../values';

const logger = createNamedLogger('unreachable');

export function assertDefined<T>(value: T, message?: string): asserts value is NonNullable<T> {
  if (isDefined(value)) return;
  throw new Error(message ?? `Expected 'val' to be defined, but received ${value}`);
}

/** A number equals the text of that number. */
export function assertEquals(value: unknown, expected: unknown, message?: string): void {
  // eslint-disable-next-line eqeqeq -- loose on purpose
  if (value == expected) return;
  throw new Error(message ?? `Expected 'val' to be ${expected}, but received ${value}`);
}

/** Ends every exhaustive choice. */
export function unreachable(value: never): never {
  logUnreachable(value);
  throw new Error("Didn't expect to get here");
}

/** @public */
export function logUnreachable(value: never): void {
  logger.wtf('How did I get here?', value);
}
