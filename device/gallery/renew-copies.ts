import { DeviceErrorCode, hasErrorCode } from '../errors';
import { sleep } from '../sleep';
import { readSetting, writeSetting } from '../storage/settings';
import { WorkerPool } from '../workers/worker-pool';
import type { Size } from './photo-copies';
import { findPathsOfType, findPhotosHeldSideways, noteStraightened } from './photo-table';
import type { RenewTask } from './renew-copies.worker';

/** Both hold the path that was renewed last, in alphabetical order. */
const RENEWED = 'gallery.renewed-copies';
const STRAIGHTENED = 'gallery.straightened-photos';
const ALL = 'all';
/** By then the application has started, which needs disk and processor for itself. */
const AFTER_START = 15_000;

const renewers = new WorkerPool<RenewTask, Size | undefined>(
  () => new Worker(new URL('./renew-copies.worker', import.meta.url), { type: 'module' }),
  1,
);

/** Once for each gallery: earlier builds made copies of some photos that were wrong. */
export async function renewCopies(wait = AFTER_START): Promise<void> {
  await sleep(wait);
  await renewSqueezedPhotos();
  await renewWhiteCopies();
}

/** Firefox forced photos that were held on their side into the shape in which they are stored. */
async function renewSqueezedPhotos(): Promise<void> {
  const renewed = (await readSetting(STRAIGHTENED)) ?? '';
  if (renewed === ALL) return;
  const photos = await findPhotosHeldSideways();
  for (const { path, width, height, date_once_straight: date } of photos) {
    if (path <= renewed) continue;
    const size = await renew({ path, squeezed: { width, height, date } });
    if (!size) continue;
    await noteStraightened(path, size);
    await writeSetting(STRAIGHTENED, path);
  }
  await writeSetting(STRAIGHTENED, ALL);
}

/** Photos with transparent places that came before copies could have them lie on white. */
async function renewWhiteCopies(): Promise<void> {
  const renewed = (await readSetting(RENEWED)) ?? '';
  if (renewed === ALL) return;
  const paths = await findPathsOfType('image/png');
  for (const path of paths.filter((each) => each > renewed).toSorted()) {
    await renew({ path });
    await writeSetting(RENEWED, path);
  }
  await writeSetting(RENEWED, ALL);
}

/** Answers nothing for a photo that is left as it is. */
const renew = (task: RenewTask): Promise<Size | undefined> =>
  renewers.run(task).catch((error: unknown) => {
    // Where there is room again, the next start goes on.
    if (hasErrorCode(error, DeviceErrorCode.NoDiskSpace)) throw error;
    return undefined;
  });
