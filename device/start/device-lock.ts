import { closeDatabases } from '../storage/database';
import { settleFileWrites } from '../storage/files';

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
  const channel = new BroadcastChannel(LOCK);
  let isOurs: boolean;
  // A busy machine may be slow to give what nobody has.
  do isOurs = await tryToHoldLock(PATIENCE, onHandedOver);
  while (!isOurs && !(await isOwnedElsewhere()));
  if (!isOurs) {
    await askToTakeOver();
    channel.postMessage(HAND_OVER);
    const isFree = await tryToHoldLock(OWNER_ANSWERS_WITHIN, onHandedOver);
    if (!isFree) await holdLock({ steal: true }, onHandedOver);
  }
  channel.addEventListener('message', () => {
    void handOver().then(onHandedOver);
  });
}

const endings: (() => void)[] = [];

/** For work that must not go on once another window has the device. */
export const beforeHandOver = (end: () => void): void => void endings.push(end);

function endWork(): void {
  for (const end of endings) end();
}

/** Leaves the device as another window needs it: everything written, every file let go. */
async function handOver(): Promise<void> {
  endWork();
  await letApplicationWrite();
  await Promise.allSettled([settleFileWrites(), closeDatabases()]);
}

/** The application gathers changes for a moment before it writes them. Answers whether it could. */
export async function letApplicationWrite(): Promise<boolean> {
  const writes: Promise<void>[] = [];
  const waitUntil = (written: Promise<void>) => void writes.push(written);
  document.dispatchEvent(Object.assign(new Event('pause'), { waitUntil }));
  const results = await Promise.allSettled(writes);
  return results.every(({ status }) => status === 'fulfilled');
}

/** A lock that came too late is still ours for a moment; a second one tells who we are. */
function isOwnedElsewhere(): Promise<boolean> {
  const ownName = crypto.randomUUID();
  return navigator.locks.request(ownName, async () => {
    const { held = [] } = await navigator.locks.query();
    const self = held.find(({ name }) => name === ownName)?.clientId;
    return held.some(({ name, clientId }) => name === LOCK && clientId !== self);
  });
}

const tryToHoldLock = (milliseconds: number, onLost: () => void): Promise<boolean> =>
  holdLock({ signal: AbortSignal.timeout(milliseconds) }, onLost);

/** Answers whether the lock was given; it is then kept until the page goes or the lock is taken. */
function holdLock(options: LockOptions, onLost: () => void): Promise<boolean> {
  return new Promise((resolve) => {
    let isHeld = false;
    const forEver = () => {
      isHeld = true;
      resolve(true);
      return new Promise<never>(() => undefined);
    };
    navigator.locks.request(LOCK, options, forEver).catch(() => {
      if (isHeld) {
        endWork();
        onLost();
      }
      resolve(false);
    });
  });
}
