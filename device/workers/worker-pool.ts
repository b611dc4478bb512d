import { WorkerLine } from './worker-line';

/** One core always stays free for the page. */
const atMost = (count: number): number =>
  Math.min(count, Math.max(1, navigator.hardwareConcurrency - 1));

export const FEW_WORKERS = atMost(4);

/** For work that somebody waits for and that is soon over. */
export const MANY_WORKERS = atMost(7);

/** Workers end when they had nothing to do for so many milliseconds. */
export const REST_AFTER = 20_000;

/** Several workers of one kind that start when needed. */
export class WorkerPool<Task, Answer> {
  private lines: WorkerLine<Task, Answer>[] = [];
  private idle: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly startWorker: () => Worker,
    private readonly size = FEW_WORKERS,
  ) {}

  async run(task: Task): Promise<Answer> {
    clearTimeout(this.idle);
    try {
      return await this.freestLine().run(task);
    } finally {
      this.restWhenIdle();
    }
  }

  close(): void {
    clearTimeout(this.idle);
    for (const line of this.lines.splice(0)) line.close();
  }

  private freestLine(): WorkerLine<Task, Answer> {
    this.lines = this.lines.filter(({ isStopped }) => !isStopped);
    const freest = this.lines.toSorted((one, other) => one.load - other.load)[0];
    if (freest && (freest.load === 0 || this.lines.length === this.size)) return freest;
    const started = new WorkerLine<Task, Answer>(this.startWorker());
    this.lines.push(started);
    return started;
  }

  private restWhenIdle(): void {
    if (this.lines.some(({ load }) => load > 0)) return;
    clearTimeout(this.idle);
    this.idle = setTimeout(() => this.close(), REST_AFTER);
  }
}

/**
 * Runs the work for each item, as many at a time as asked, until all are done or the signal stops
 * it: what has begun then still ends.
 */
export async function forEachAtOnce<Item>(
  items: readonly Item[],
  atOnce: number,
  signal: AbortSignal,
  work: (item: Item) => Promise<void>,
): Promise<void> {
  const remaining = items.values();
  const takeTurns = async (): Promise<void> => {
    for (const item of remaining) {
      if (signal.aborted) return;
      await work(item);
    }
  };
  await Promise.all(Array.from({ length: atOnce }, takeTurns));
}
