const UNITS = ['B', 'KB', 'MB', 'GB'] as const;
const LARGEST = UNITS.length - 1;

/** Short enough for a button. */
export function formatDownloadSize(bytes: number): string {
  let [size, unit] = [bytes, 0];
  for (; size >= 1000 && unit < LARGEST; unit++) size /= 1000;
  return `${Math.round(size)}${UNITS[unit]}`;
}
