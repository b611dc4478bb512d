/** Runs steps one after the other, in the order in which they were asked for. */
export class OneAtATime {
  private lastStep: Promise<unknown> = Promise.resolve();

  run<T>(step: () => Promise<T>): Promise<T> {
    const result = this.lastStep.then(step);
    this.lastStep = result.catch(() => undefined);
    return result;
  }
}
