/** Runs one callback per animation frame; while one waits, further ones are ignored. */
export class AnimationFrameExecutor {
  private isPending = false;

  execute(callback: (frameTime: number) => void): void {
    if (this.isPending) return;
    this.isPending = true;
    requestAnimationFrame((frameTime) => {
      this.isPending = false;
      callback(frameTime);
    });
  }
}

/** Runs at most once per animation frame, with the latest arguments and the frame's time. */
export function throttleToAnimationFrame<Args extends readonly unknown[]>(
  run: (...args: [...Args, frameTime: number]) => void,
): (...args: Args) => void {
  const executor = new AnimationFrameExecutor();
  let latest: Args;
  return (...args) => {
    latest = args;
    executor.execute((frameTime) => run(...latest, frameTime));
  };
}

/** Runs in every animation frame until the answered function is called. */
export function repeatEachFrame(run: () => void): () => void {
  let frame: number;
  const repeat = (): void => {
    frame = requestAnimationFrame(repeat);
    run();
  };
  frame = requestAnimationFrame(repeat);
  return () => cancelAnimationFrame(frame);
}
