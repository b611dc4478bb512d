import { listFiles } from './files';

const LOOK_EVERY = 4 * 60_000;

/** In private windows Chromium deletes all files after ten minutes in which nobody looked at any. */
export function keepFilesInUse(): void {
  setInterval(() => void listFiles('').catch(() => undefined), LOOK_EVERY);
}
