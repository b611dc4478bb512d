/*
 * Runs the project's checks as child processes and boils each one down to a count of passed and
 * failed tests. Rows run one after another, while the checks within a row run at the same time.
 * Each check passes through execution, which gathers its output, and then judgement, which turns
 * exit status and output into numbers. The sums over all outcomes give the last line and the exit
 * code. Paths on the command line replace the full plan with checks for those paths alone.
 */
import { spawn } from 'node:child_process';
import { provideBrowsers } from './browsers.ts';

interface Check {
  readonly name: string;
  readonly command: readonly string[];
  /** Reads the number of tests from the output. A check without it counts as one test. */
  readonly tally?: { readonly passed: RegExp; readonly failed: RegExp };
}

interface Outcome {
  readonly passed: number;
  readonly failed: number;
}

/**
 * The first match counts, and the dot stays within one line: "Tests  2 failed | 40 passed (42)"
 * gives 40 passed and 2 failed.
 */
const vitestTally = { passed: /Tests .*?(\d+) passed/, failed: /Tests .*?(\d+) failed/ };
const nodeTally = { passed: /^# pass (\d+)/m, failed: /^# fail (\d+)/m };
const roadTally = { passed: /^\s*(\d+) passed/m, failed: /^\s*(\d+) failed/m };

/**
 * Without folders no --include is added, so the run is not narrowed.
 */
const unitTests = (...folders: string[]): Check => ({
  name: 'unit tests',
  command: ['ng', 'test', ...folders.flatMap((folder) => ['--include', folder])],
  tally: vitestTally,
});
const nodeTests = (pattern: string): Check => ({
  name: 'shop and tool tests',
  command: ['node', '--test', '--test-reporter=./tools/failed-tests.ts', pattern],
  tally: nodeTally,
});

/** What runs side by side stands in one row; each row waits for the one before. */
const everything: readonly (readonly Check[])[] = [
  [
    { name: 'format', command: ['prettier', '--check', '--cache', '--log-level=warn', '.'] },
    {
      name: 'lint',
      command: ['eslint', '--cache', '--cache-location=.cache/eslint/', '--max-warnings=0', '.'],
    },
    { name: 'types of workers', command: ['tsc', '--noEmit', '-p', 'tsconfig.worker.json'] },
    { name: 'types of shop and tools', command: ['tsc', '-p', 'tsconfig.node.json'] },
    { name: 'unused code', command: ['knip', '--no-progress'] },
    { name: 'code only for tests', command: ['knip', '--no-progress', '--production'] },
    { name: 'imports', command: ['node', 'tools/check-imports.ts'] },
    { name: 'texts', command: ['node', 'shop/content/check-texts.ts'] },
    { name: 'build', command: ['node', 'tools/build.ts'] },
  ],
  [unitTests(), nodeTests('{shop,tools}/**/*.test.ts')],
  [{ name: 'roads', command: ['playwright', 'test'], tally: roadTally }],
];

// Child processes inherit this environment, so it must be set before the first row starts. Colour
// codes between a number and its word would keep the tallies from matching.
process.env['NO_COLOR'] = '1';
delete process.env['FORCE_COLOR'];

const chosen = process.argv.slice(2);
const rows = chosen.length > 0 ? [chosenChecks(chosen)] : everything;
const hasRoads = rows.flat().some(({ name }) => name === 'roads');
provideBrowsers('Chromium', ...(hasRoads ? (['Firefox'] as const) : []));
const outcomes: Outcome[] = [];
// A failed check does not stop the rows after it, because its failure is returned as a count
// instead of thrown.
for (const row of rows) outcomes.push(...(await Promise.all(row.map(run))));
if (hasRoads && !process.env['FIREFOX_BIN']) {
  console.log(
    'NOT TESTED in Firefox, which is missing and could not be installed. FIREFOX_BIN can name one.',
  );
}
const passed = outcomes.reduce((sum, outcome) => sum + outcome.passed, 0);
const failed = outcomes.reduce((sum, outcome) => sum + outcome.failed, 0);
console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed === 0 ? 0 : 1;

/** `npm test -- src/core` runs the tests of one folder or file alone. */
function chosenChecks(paths: readonly string[]): Check[] {
  const roads = paths.filter((path) => path.startsWith('e2e'));
  const node = paths.filter((path) => /^(shop|tools)/.test(path));
  // Whatever matches neither of the two prefixes above ends up with the unit tests.
  const units = paths.filter((path) => !roads.includes(path) && !node.includes(path));
  return [
    ...(units.length > 0 ? [unitTests(...units)] : []),
    ...node.map((path) => nodeTests(path.endsWith('.ts') ? path : `${path}/**/*.test.ts`)),
    ...(roads.length > 0
      ? [{ name: 'roads', command: ['playwright', 'test', ...roads], tally: roadTally }]
      : []),
  ];
}

async function run(check: Check): Promise<Outcome> {
  const started = performance.now();
  const { succeeded, output } = await execute(check.command);
  const outcome = judge(check, succeeded, output);
  const seconds = ((performance.now() - started) / 1000).toFixed(1);
  const verdict = outcome.failed === 0 ? 'passed' : 'FAILED';
  console.log(
    `${check.name}: ${verdict} (${outcome.passed} of ${outcome.passed + outcome.failed}, ${seconds} s)`,
  );
  if (outcome.failed > 0) console.log(output.trim());
  return outcome;
}

/**
 * Without a tally the exit status alone decides. With one, 40 passed and 0 failed but a bad exit
 * becomes 40 passed and 1 failed, which is printed as "40 of 41".
 */
function judge({ tally }: Check, succeeded: boolean, output: string): Outcome {
  if (!tally) return succeeded ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 };
  // A summary that doesn't mention a count leaves it at 0.
  const passed = Number(tally.passed.exec(output)?.[1] ?? 0);
  const failed = Number(tally.failed.exec(output)?.[1] ?? 0);
  // A run that ended badly, or that ran nothing, is a failure whatever it counted.
  const ranWell = succeeded && passed > 0;
  return { passed, failed: ranWell ? failed : Math.max(failed, 1) };
}

function execute([program = '', ...programArguments]: readonly string[]): Promise<{
  succeeded: boolean;
  output: string;
}> {
  return new Promise((resolve) => {
    const child = spawn('npx', ['--no-install', program, ...programArguments], {
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
    });
    let output = '';
    const collect = (part: Buffer): void => void (output += part.toString());
    child.stdout.on('data', collect);
    child.stderr.on('data', collect);
    // The close event comes after both output streams have ended, so the text is complete here. A
    // process killed by a signal has the code null and counts as not succeeded.
    child.on('close', (code) => resolve({ succeeded: code === 0, output }));
  });
}
