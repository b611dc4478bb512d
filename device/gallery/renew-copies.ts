import { sleep } from '@/core/async/timing';
import { DeviceErrorCode, hasErrorCode } from '../errors';
import { readSetting, writeSetting } from '../storage/settings';
import { WorkerPool } from '../workers/worker-pool';
import { findPathsOfType } from './photo-table';

/** Holds the path that was renewed last, in alphabetical order. */
const RENEWED = 'gallery.renewed-copies';
const ALL = 'all';
/** By then the application has started, which needs disk and processor for itself. */
const AFTER_START = 15_000;

const renewers = new WorkerPool<string, void>(
  () => new Worker(new URL('./renew-copies.worker', import.meta.url), { type: 'module' }),
  1,
);

/** Photos with transparent places that came before copies could have them lie on white: once. */
export async function renewWhiteCopies(wait = AFTER_START): Promise<void> {
  await sleep(wait);
  const renewed = (await readSetting(RENEWED)) ?? '';
  if (renewed === ALL) return;
  const paths = await findPathsOfType('image/png');
  for (const path of paths.filter((each) => each > renewed).toSorted()) {
    await renewers.run(path).catch((error: unknown) => {
      // Where there is room again, the next start goes on.
      if (hasErrorCode(error, DeviceErrorCode.NoDiskSpace)) throw error;
    });
    await writeSetting(RENEWED, path);
  }
  await writeSetting(RENEWED, ALL);
}
