import { shareSuccess } from '@/core/async/share-success';
import { sleep } from '../sleep';
import {
  areDatabasesOpen,
  closeDatabases,
  restDatabases,
  wakeDatabases,
} from '../storage/database';
import { areFilesWritten, settleFileWrites } from '../storage/files';
import { setStorageOwner } from '../storage/storage-owner';

/**
 * Only one window at a time is the device: its files and databases have one owner. Another window
 * may ask for it; the owner then finishes its writes and starts anew, as the one who waits.
 */
const LOCK = 'designer-device';
const HAND_OVER = 'hand-over';

/** A page that was just left keeps its lock for a moment. */
const PATIENCE = 1_500;
/** An owner that does not answer, a frozen tab for example, loses the device. */
const OWNER_ANSWERS_WITHIN = 6_000;
/** The next owner waits for the files, but some work never ends. */
const LAST_WRITES_WITHIN = 5_000;

interface DeviceLockOptions {
  /** Asks the customer whether this window shall take over; answers when it shall. */
  readonly askToTakeOver: () => Promise<void>;
  /** This window is no longer the device. */
  readonly onHandedOver: () => void;
}

export async function takeDevice({
  askToTakeOver,
  onHandedOver,
}: DeviceLockOptions): Promise<void> {
  const leave = shareSuccess(() => handOver().then(onHandedOver));
  const channel = new BroadcastChannel(LOCK);
  let isOurs: boolean;
  // A busy machine may be slow to give what nobody has.
  do isOurs = await tryToHoldLock(PATIENCE, leave);
  while (!isOurs && (await findOwner()) !== 'another');
  if (!isOurs) {
    await askToTakeOver();
    channel.postMessage(HAND_OVER);
    const isFree = await tryToHoldLock(OWNER_ANSWERS_WITHIN, leave);
    if (!isFree) await holdLock({ steal: true }, leave);
  }
  channel.addEventListener('message', () => void leave());
  setStorageOwner(isOwner);
  restWhileFrozen(leave);
}

/** The browser may freeze a hidden page, and its files with it, before another window asks for them. */
function restWhileFrozen(leave: () => Promise<void>): void {
  document.addEventListener('freeze', () => {
    if (applicationWrites.size === 0 && areFilesWritten()) restDatabases();
  });
  document.addEventListener('resume', () => void wakeUp().catch(leave));
}

/** Whoever has lost the device meanwhile is told so by its lock. */
async function wakeUp(): Promise<void> {
  if (await isOwner()) await wakeDatabases();
}

const isOwner = async (): Promise<boolean> => (await findOwner()) === 'us';

const endings: (() => void)[] = [];

/** For work that must not go on once another window has the device. */
export const beforeHandOver = (end: () => void): void => void endings.push(end);

function endWork(): void {
  for (const end of endings) end();
}

/** Leaves the device as another window needs it: everything written, every file let go. */
async function handOver(): Promise<void> {
  endWork();
  // Without open databases nothing is left to write, and another window may have written since.
  if (!areDatabasesOpen()) return;
  // A single wait would be over as soon as a frozen page goes on.
  const isTooLate = sleep(LAST_WRITES_WITHIN).then(() => sleep(LAST_WRITES_WITHIN));
  await Promise.race([writeAndClose(), isTooLate]);
}

async function writeAndClose(): Promise<void> {
  await letApplicationWrite();
  await Promise.allSettled([settleFileWrites(), closeDatabases()]);
}

const applicationWrites = new Set<Promise<void>>();

/** The application gathers changes for a moment before it writes them. Answers whether it could. */
export async function letApplicationWrite(): Promise<boolean> {
  const waitUntil = (written: Promise<void>) => void applicationWrites.add(written);
  document.dispatchEvent(Object.assign(new Event('pause'), { waitUntil }));
  const writes = [...applicationWrites];
  const results = await Promise.allSettled(writes);
  for (const write of writes) applicationWrites.delete(write);
  return results.every(({ status }) => status === 'fulfilled');
}

/** A lock that came too late is still ours for a moment; a second one tells who we are. */
function findOwner(): Promise<'us' | 'another' | 'nobody'> {
  const ownName = crypto.randomUUID();
  return navigator.locks.request(ownName, async () => {
    const { held = [] } = await navigator.locks.query();
    const owner = held.find(({ name }) => name === LOCK);
    const self = held.find(({ name }) => name === ownName);
    if (!owner) return 'nobody';
    return owner.clientId === self?.clientId ? 'us' : 'another';
  });
}

const tryToHoldLock = (milliseconds: number, onLost: () => Promise<void>): Promise<boolean> =>
  holdLock({ signal: AbortSignal.timeout(milliseconds) }, onLost);

/** Answers whether the lock was given; it is then kept until the page goes or the lock is taken. */
function holdLock(options: LockOptions, onLost: () => Promise<void>): Promise<boolean> {
  return new Promise((resolve) => {
    let isHeld = false;
    const forEver = () => {
      isHeld = true;
      resolve(true);
      return new Promise<never>(() => undefined);
    };
    navigator.locks.request(LOCK, options, forEver).catch(() => {
      if (isHeld) void onLost();
      resolve(false);
    });
  });
}
