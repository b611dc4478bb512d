import type { TestEvent } from 'node:test/reporters';
import { inspect } from 'node:util';

type Failure = Extract<TestEvent, { type: 'test:fail' }>['data'];
type PrintedByFile = ReadonlyMap<string | undefined, string>;

/** Reports what failed, and how many tests there were. What the others print helps nobody. */
export default async function* failedTests(events: AsyncIterable<TestEvent>) {
  const printed = new Map<string | undefined, string>();
  for await (const { type, data } of events) {
    if (type === 'test:stderr') {
      printed.set(data.file, `${printed.get(data.file) ?? ''}${data.message}`);
    }
    if (type === 'test:fail' && !isOnlyAround(data)) yield describe(data, printed);
    if (type === 'test:diagnostic' && /^(pass|fail) /.test(data.message)) {
      yield `# ${data.message}\n`;
    }
  }
}

/** A group fails with its tests, which speak for themselves, or by a step of its own around them. */
const isOnlyAround = ({ details }: Failure): boolean =>
  'failureType' in details.error && details.error.failureType === 'subtestsFailed';

function describe({ name, file, line, details }: Failure, printed: PrintedByFile): string {
  // A file that can't be loaded fails as a whole and says why only on its way out.
  const reason = printed.get(name) ?? inspect(details.error.cause);
  return `${name} (${file}:${line})\n${reason}\n\n`;
}
