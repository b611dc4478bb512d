/** Times the state core on a document of 7,000 records. Run it with `npx node tools/bench/state.ts`. */
import { build } from 'esbuild';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';

interface Measurement {
  readonly name: string;
  readonly medianMs: number;
  readonly slowestOfTwentyMs: number;
}

const root = join(import.meta.dirname, '../..');
const folder = await mkdtemp(join(tmpdir(), 'velmora-bench-'));
try {
  const outfile = join(folder, 'state.mjs');
  await build({
    entryPoints: [join(root, 'src/core/state/benchmark.ts')],
    outfile,
    bundle: true,
    format: 'esm',
    platform: 'node',
    target: 'node24',
    tsconfig: join(root, 'tsconfig.json'),
    logLevel: 'error',
  });
  const { measureState } = (await import(pathToFileURL(outfile).href)) as {
    measureState: () => Measurement[];
  };
  console.table(measureState());
} finally {
  await rm(folder, { recursive: true });
}
