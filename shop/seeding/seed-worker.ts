/*
 * Stores the content in a worker thread, posts the faults to the parent and closes the shop even
 * after an error.
 */
import { parentPort, workerData } from 'node:worker_threads';
import type { ShopSettings } from '../settings.ts';
import { Shop } from '../shop.ts';
import { storeNewContent } from './seed.ts';

const settings = workerData as ShopSettings;
const shop = new Shop(settings);
try {
  parentPort?.postMessage(await storeNewContent(shop));
} finally {
  shop.close();
}
