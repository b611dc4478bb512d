/*
 * Brings the stored content up to date. On the calling side, seed compares a digest of all inputs
 * with the stored one and starts a worker if they differ; in the worker, storeNewContent builds
 * the content, checks it and stores it with the new digest. Faults travel back as a message and
 * become a ContentError.
 */
import { pathToFileURL } from 'node:url';
import { Worker } from 'node:worker_threads';
import type { BuildContent } from '../content-types.ts';
import { addSampleCustomers } from '../customers/customers.ts';
import { majorMinorOf } from '../resources/app-version.ts';
import { changeCatalogue } from '../resources/catalogue-changes.ts';
import { storeContent } from '../resources/store-content.ts';
import { versionTree } from '../resources/version-tree.ts';
import type { ShopSettings } from '../settings.ts';
import type { Shop } from '../shop.ts';
import type { Database } from '../storage/database.ts';
import { findFaults } from './check.ts';
import { contentContext, contentState } from './content-state.ts';
import { storeSamples } from './store-samples.ts';

/** The content breaks a rule that the application relies on. */
export class ContentError extends Error {}

/**
 * Without a stored state the value is undefined and never equal, so an empty shop is seeded.
 */
const isCurrent = (database: Database, state: string) =>
  database.get<{ value: string }>`select value from facts where name = 'content-state'`?.value ===
  state;

/** Builds the content in a thread of its own, and only when something it is made of has changed. */
export async function seed(database: Database, settings: ShopSettings): Promise<void> {
  await addSampleCustomers(database);
  const state = contentState(settings, contentContext(settings, new Date()));
  if (!isCurrent(database, state)) await seedInWorker(settings);
}

async function seedInWorker(settings: ShopSettings): Promise<void> {
  const worker = new Worker(new URL('./seed-worker.ts', import.meta.url), { workerData: settings });
  await new Promise<void>((done, fail) => {
    worker.once('message', (faults: readonly string[]) => {
      // An empty list does not settle the promise yet: the exit event does, and by then the worker
      // has closed its shop.
      if (faults.length === 0) return;
      const list = faults.join('\n- ');
      fail(new ContentError(`The shop's content has ${faults.length} faults:\n- ${list}`));
    });
    worker.once('error', fail);
    // The exit also follows a failure, but by then the promise is rejected and this call has no
    // effect.
    worker.once('exit', () => done());
  });
}

/** Answers the faults that keep the content from being stored. */
export async function storeNewContent(shop: Shop): Promise<readonly string[]> {
  const { database, settings } = shop;
  const now = new Date();
  const context = contentContext(settings, now);
  const state = contentState(settings, context);
  const module = (await import(pathToFileURL(settings.contentModule).href)) as {
    buildContent: BuildContent;
  };
  const content = await module.buildContent(context);
  const faults = findFaults(content, context);
  // Leaves before anything is written, so the earlier content and its state stay as they are.
  if (faults.length > 0) return faults;
  // Awaited before the transaction, whose callback runs synchronously.
  await storeSamples(shop, content);
  // The state is written last: if a step before it throws, the old state remains and the content
  // does not pass for current.
  database.transaction(() => {
    storeContent(database, content, now);
    changeCatalogue(database, shop.switches.products);
    makePackages(database, context);
    database.run`insert or replace into facts values ('content-state', ${state})`;
  });
  return [];
}

/** The zips of the current version are made here, not when the first device asks for them. */
function makePackages(database: Database, context: ReturnType<typeof contentContext>): void {
  const version = majorMinorOf(context.appVersion) ?? '';
  for (const { tenant, basePath } of context.tenants) {
    // The tree itself is dropped; building it calls packageOf for each package of the tenant,
    // which is what counts here.
    versionTree(database, { tenant, version, basePath });
  }
}
