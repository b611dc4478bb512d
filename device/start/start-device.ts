import { findUnstored } from '@/core/async/unstored-work';
import { fillNewLists } from '../backup/project-lists';
import { DeviceErrorCode, hasErrorCode, noConnection } from '../errors';
import { createElement } from '../sheet/element';
import { showNotice } from '../sheet/notice';
import { openDatabases, prepareDatabases } from '../storage/database';
import { clearUnfinishedFiles, readTextFile, writeFile } from '../storage/files';
import { whenStorageIsCleared } from '../storage/storage-owner';
import { isOtherBuildInUse } from './application-builds';
import { clearDevice } from './clear-device';
import { takeDevice } from './device-lock';
import { testSwitches } from './start-address';
import { startServiceWorker } from './start-service-worker';
import { startText } from './start-texts';

const TENANTS = 'tenants.json';
const ANSWER_WITHIN = 15_000;

/** Brings the device up; the application may begin when this has answered. */
export async function startDevice(): Promise<void> {
  prepareDatabases();
  try {
    await takeDevice({ askToTakeOver, onHandedOver: startAnew });
    if (testSwitches.has('fresh')) await clearDevice();
    await Promise.all([startServiceWorker(), openStorage()]);
    whenStorageIsCleared(tellCleared);
  } catch (error) {
    await showStartFailure(error);
  }
}

/** Without asking the customer, who could do nothing here any more. */
function startAnew(): void {
  addEventListener('beforeunload', (event) => event.stopImmediatePropagation(), { capture: true });
  location.replace('/');
}

let isTellingCleared = false;

/** What is open lives on in this window only. The way to the account leads over the service worker. */
function tellCleared(): void {
  if (isTellingCleared) return;
  isTellingCleared = true;
  void startServiceWorker().catch(() => undefined);
  void showNotice({
    title: startText('clearedTitle'),
    text: startText('cleared'),
    action: startText('goOn'),
  }).then(() => (isTellingCleared = false));
}

async function openStorage(): Promise<void> {
  await openDatabases().catch(waitForSleepingWindow);
  // Only now has the window before surely written its last file.
  await clearUnfinishedFiles();
  await Promise.all([fillNewLists(), placeTenants()]);
}

/** Browsers that let a window fall asleep without telling it leave it the databases' files. */
async function waitForSleepingWindow(error: unknown): Promise<void> {
  if (!isHeldElsewhere(error)) throw error;
  const notice = new AbortController();
  void showStartFailure(error, notice.signal);
  await openOnceFree().finally(() => notice.abort());
}

const openOnceFree = (): Promise<void> =>
  openDatabases().catch((error: unknown) => {
    if (!isHeldElsewhere(error)) throw error;
    return openOnceFree();
  });

const isHeldElsewhere = (error: unknown): boolean =>
  hasErrorCode(error, DeviceErrorCode.HeldElsewhere);

/** The countries to choose from. Later starts don't wait for them, since the line may be silent. */
async function placeTenants(): Promise<void> {
  const known = await readTextFile(TENANTS).catch(() => undefined);
  const placed = fetchTenants(known);
  if (known === undefined) await placed;
  else placed.catch(() => undefined);
}

async function fetchTenants(known: string | undefined): Promise<void> {
  const tenants = await askForTenants().catch((error: unknown) => {
    throw noConnection(error);
  });
  if (tenants !== known) await writeFile(TENANTS, tenants);
}

async function askForTenants(): Promise<string> {
  const signal = AbortSignal.timeout(ANSWER_WITHIN);
  const answer = await fetch(TENANTS, { cache: 'no-cache', signal });
  if (!answer.ok) throw new Error(`The countries answered ${answer.status}`);
  return answer.text();
}

/** The answer of the customer, for the new start that follows it. */
const TAKES_OVER = 'device.takes-over';
const takesOver = sessionStorage.getItem(TAKES_OVER) !== null;
sessionStorage.removeItem(TAKES_OVER);

/** In milliseconds. The customer may first bring to an end there what would be lost. */
const NAME_LOSSES_EVERY = 500;

async function nameLosses(text: HTMLElement): Promise<void> {
  const unstored = await findUnstored();
  text.textContent = [
    startText('elsewhere'),
    unstored.has('project') && startText('losesProject'),
    unstored.has('photos') && startText('losesPhotos'),
    unstored.has('import') && startText('losesImport'),
  ]
    .filter(Boolean)
    .join('\n\n');
}

async function askToTakeOver(): Promise<void> {
  if (takesOver) return;
  const text = createElement('span');
  await nameLosses(text);
  const naming = setInterval(() => void nameLosses(text), NAME_LOSSES_EVERY);
  await showNotice({ title: startText('elsewhereTitle'), text, action: startText('useHere') });
  clearInterval(naming);
  // A window that waited for long may be too old for what a newer one has made of the data.
  if (!(await isOtherBuildInUse())) return;
  sessionStorage.setItem(TAKES_OVER, 'yes');
  location.reload();
  await new Promise<never>(() => undefined);
}

/** Nothing was changed; a new attempt begins from the start. */
async function showStartFailure(error: unknown, signal?: AbortSignal): Promise<never> {
  await showNotice({
    title: startText('failedTitle'),
    text: startText(reasonFor(error)),
    action: startText('tryAgain'),
    signal,
  });
  location.reload();
  return new Promise<never>(() => undefined);
}

function reasonFor(error: unknown): 'diskFull' | 'asleep' | 'lineBroke' | 'storageFailed' {
  if (hasErrorCode(error, DeviceErrorCode.NoDiskSpace)) return 'diskFull';
  if (isHeldElsewhere(error)) return 'asleep';
  return hasErrorCode(error, DeviceErrorCode.NoConnection) ? 'lineBroke' : 'storageFailed';
}
