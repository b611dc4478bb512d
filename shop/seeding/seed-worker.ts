import { join } from 'node:path';
import { parentPort, workerData } from 'node:worker_threads';
import type { ShopSettings } from '../settings.ts';
import { Database } from '../storage/database.ts';
import { storeNewContent } from './seed.ts';

const settings = workerData as ShopSettings;
const database = new Database(join(settings.dataFolder, 'shop.db'));
try {
  parentPort?.postMessage(await storeNewContent(database, settings));
} finally {
  database.close();
}
