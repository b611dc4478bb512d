/** Times the state core on a document of 7,000 records. Run it with `npx node tools/bench/state.ts`. */
import { loadSource } from '../source-module.ts';

interface Measurement {
  readonly name: string;
  readonly medianMs: number;
  readonly slowestOfTwentyMs: number;
}

const { measureState } = await loadSource<{ readonly measureState: () => Measurement[] }>(
  'src/core/state/benchmark.ts',
);
console.table(measureState());
