import { fillNewLists } from '../backup/project-lists';
import { DeviceErrorCode, hasErrorCode } from '../errors';
import { showNotice } from '../sheet/notice';
import { openDatabases, prepareDatabases } from '../storage/database';
import { clearUnfinishedFiles, readTextFile, writeFile } from '../storage/files';
import { clearDevice } from './clear-device';
import { takeDevice } from './device-lock';
import { testSwitches } from './start-address';
import { startServiceWorker } from './start-service-worker';
import { startText } from './start-texts';

const TENANTS = 'tenants.json';

/** Brings the device up; the application may begin when this has answered. */
export async function startDevice(): Promise<void> {
  prepareDatabases();
  try {
    await takeDevice({ askToTakeOver, onHandedOver: () => location.replace('/') });
    if (testSwitches.has('fresh')) await clearDevice();
    await Promise.all([startServiceWorker(), openStorage()]);
  } catch (error) {
    await showStartFailure(error);
  }
}

async function openStorage(): Promise<void> {
  await clearUnfinishedFiles();
  await Promise.all([openDatabases().then(fillNewLists), placeTenants()]);
}

/** The countries to choose from; without a connection those of the last start remain. */
async function placeTenants(): Promise<void> {
  const answer = await fetch(TENANTS, { cache: 'no-cache' }).catch(() => undefined);
  if (!answer?.ok) return;
  const tenants = await answer.text();
  const known = await readTextFile(TENANTS).catch(() => undefined);
  if (known === tenants) return;
  await writeFile(TENANTS, tenants).catch((error: unknown) => {
    // A full disk must not keep the customer from making room in the application.
    if (known === undefined) throw error;
  });
}

const askToTakeOver = (): Promise<void> =>
  showNotice({
    title: startText('elsewhereTitle'),
    text: startText('elsewhere'),
    action: startText('useHere'),
  });

/** Nothing was changed; a new attempt begins from the start. */
async function showStartFailure(error: unknown): Promise<never> {
  const isFull = hasErrorCode(error, DeviceErrorCode.NoDiskSpace);
  await showNotice({
    title: startText('failedTitle'),
    text: startText(isFull ? 'diskFull' : 'storageFailed'),
    action: startText('tryAgain'),
  });
  location.reload();
  return new Promise<never>(() => undefined);
}
