import * as v from 'valibot';
import { createNamedLogger } from '../logger/logger';

const logger = createNamedLogger('readableEntries');

/** For lists from outside: one entry that cannot be read costs only itself. */
export function readableEntries<Entry>(
  entry: v.GenericSchema<unknown, Entry>,
): v.GenericSchema<unknown, Entry[]> {
  const readable = (value: unknown): Entry[] => {
    const result = v.safeParse(entry, value);
    if (result.success) return [result.output];
    logger.error(`Left out what cannot be read: ${v.summarize(result.issues)}`, value);
    return [];
  };
  return v.pipe(
    v.array(v.unknown()),
    v.transform((entries) => entries.flatMap(readable)),
  );
}
