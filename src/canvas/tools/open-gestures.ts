/** What customers do on a page at this moment, such as a drag. Each can be finished at once. */
const openGestures = new Set<() => void>();

export function gestureBegins(finish: () => void): void {
  openGestures.add(finish);
}

export function gestureEnds(finish: () => void): void {
  openGestures.delete(finish);
}

export function isOpenGesture(finish: () => void): boolean {
  return openGestures.has(finish);
}

/** For whatever needs the work as the customer sees it. */
export function finishOpenGestures(): void {
  for (const finish of [...openGestures]) finish();
}
