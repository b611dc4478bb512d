// @ts-check
/// <reference lib="webworker" />

/**
 * The part of the service worker that keeps the application, so that it starts without a connection.
 *
 * Every build has a cache of its own, named after its start page, which is put in last: a cache
 * with a start page is whole. A window gets all its files from the build it started with.
 */
const keeper = /** @type {ServiceWorkerGlobalScope} */ (/** @type {unknown} */ (self));

const NOTES = 'builds';
/** The build that last worked with the device's data; starts without a connection begin with it. */
const CURRENT = '/current';
/** The build of the window that started last. */
const STARTED = '/started';
/** How to ask the shop whether it is there again for a build newer than the current one. */
const HELD_BACK = '/held-back';

/** How long a start waits for a newer build before it takes the one that is there. */
const PATIENCE = 4000;
const PROGRESS_EVERY = 250;
/** How long a start waits for what the page before still writes. */
const LAST_WRITES_WITHIN = 2000;

/**
 * @typedef {{ url: string, headers: Record<string, string> }} ShopQuestion
 * @typedef {object} Wish
 * @property {string} name
 * @property {string[]} [files] by which the build of the page is known
 * @property {ShopQuestion} [question]
 */

/** @type {Readonly<Record<string, (client: Client, wish: Wish, port: MessagePort) => unknown>>} */
const wishes = {
  'keep-build': keepBuildOf,
  'use-build': useBuildOf,
  'has-earlier-build': hasEarlierBuild,
  'return-to-earlier-build': returnToEarlierBuild,
  'fetch-newer-build': fetchNewerBuild,
};

keeper.addEventListener('install', raceForVersionedFiles);

keeper.addEventListener('message', (event) => {
  const { data, source, ports } = event;
  // Pages of older builds send nothing but the name.
  const wish = typeof data === 'string' ? { name: data } : data;
  const fulfil = wishes[wish.name];
  if (fulfil && source instanceof Client) event.waitUntil(answer(fulfil, source, wish, ports[0]));
});

keeper.addEventListener('fetch', (event) => {
  const { method, mode, url } = event.request;
  const { origin, pathname } = new URL(url);
  if (method !== 'GET' || origin !== keeper.location.origin) return;
  if (mode === 'navigate' && pathname === '/') event.respondWith(afterLastWrites(startPage(event)));
  else if (isBuildFile(pathname)) event.respondWith(buildFile(event));
});

/**
 * @param {(client: Client, wish: Wish, port: MessagePort) => unknown} fulfil
 * @param {Client} client
 * @param {Wish} wish
 * @param {MessagePort | undefined} port
 */
async function answer(fulfil, client, wish, port) {
  try {
    port?.postMessage({ value: await fulfil(client, wish, port) });
  } catch (error) {
    port?.postMessage({ failure: error instanceof Error ? error.name : String(error) });
  }
}

/**
 * A start asks for fifty versioned files, which the browser mostly remembers by itself. Where it can,
 * it need not wait for us then; we are quicker only when it would have to fetch them. It must not look
 * into our caches alone: one that was being written when a tab died can stay locked for long.
 * @param {ExtendableEvent & { addRoutes?: (rules: object) => void }} event
 */
function raceForVersionedFiles(event) {
  const paths = ['/:file.js', '/:file.css', '/media/*'];
  const conditions = paths.map((pathname) => ({ urlPattern: { pathname } }));
  const source = 'race-network-and-fetch-handler';
  event.addRoutes?.({ condition: { or: conditions }, source });
}

/** Others would go on waiting for a lost file, and let nobody else fetch it meanwhile. */
const canRace = 'addRoutes' in (Reflect.get(keeper, 'InstallEvent')?.prototype ?? {});

/**
 * A page lives until the next one is answered. One that is reloaded holds a lock while it writes the
 * customer's last change.
 * @param {Promise<Response>} page
 */
async function afterLastWrites(page) {
  const options = { signal: AbortSignal.timeout(LAST_WRITES_WITHIN) };
  await navigator.locks
    .request('device.last-writes', options, () => undefined)
    .catch(() => undefined);
  return page;
}

/** @param {FetchEvent} event */
async function startPage(event) {
  const kept = await recall(CURRENT);
  const newest = keepNewestBuild(kept !== undefined);
  event.waitUntil(tidyUp(event.resultingClientId, newest).catch(() => undefined));
  if (!kept) return fetch(event.request);
  const build = await chooseBuild(event, kept, newest);
  // On a full disk there may be no room even for this; the window then follows the last one.
  await takeBuild(build, event.resultingClientId).catch(() => undefined);
  return (await findPage(await buildOf(event.resultingClientId))) ?? fetch(event.request);
}

/**
 * @param {string} startingClientId
 * @param {Promise<string>} newest
 */
async function tidyUp(startingClientId, newest) {
  const build = await newest;
  await dropUnusedBuilds(startingClientId, build);
  await keepFonts(build);
}

/**
 * What the last page has asked the next start to begin with.
 * @type {string | undefined}
 */
let chosenBuild;

/**
 * A build that was held back waits until the shop has answered, however long it is silent.
 * @param {FetchEvent} event
 * @param {string} kept
 * @param {Promise<string>} newest
 */
async function chooseBuild(event, kept, newest) {
  const chosen = chosenBuild;
  chosenBuild = undefined;
  const isHeldBack = (await recall(HELD_BACK)) !== undefined;
  if (isHeldBack) event.waitUntil(isShopReady());
  if (chosen || isHeldBack) return chosen ?? kept;
  return Promise.race([newest.catch(() => kept), pause(kept)]);
}

/** Whether a newer build may start, as far as the shop is concerned. */
async function isShopReady() {
  const question = await recall(HELD_BACK);
  if (question === undefined) return true;
  const { url, headers } = /** @type {ShopQuestion} */ (JSON.parse(question));
  const response = await fetch(url, { headers }).catch(() => undefined);
  if (response?.ok) await forget(HELD_BACK);
  return response?.ok === true;
}

/**
 * @param {Client} client
 * @param {Wish} wish
 */
async function keepBuildOf({ id }, { files }) {
  if ((await ownBuildOf(id)) !== undefined) return;
  const build = await keepNewestBuild(false, files);
  await takeBuild(build, id);
  await remember(CURRENT, build);
  await keepFonts(build);
}

/**
 * From now on the device's data may be of no use to older builds.
 * @param {Client} client
 */
async function useBuildOf({ id }) {
  const build = await ownBuildOf(id);
  if (build === (await recall(CURRENT))) return;
  // A page that came past the caches is not kept yet.
  await (build === undefined ? forget(CURRENT) : remember(CURRENT, build));
  await forget(HELD_BACK);
}

/** @param {Client} client */
async function hasEarlierBuild({ id }) {
  const current = await recall(CURRENT);
  return Boolean(current) && current !== (await ownBuildOf(id));
}

/**
 * The next start begins with the build before, and so do all others until the shop answers.
 * @param {Client} _
 * @param {Wish} wish
 */
async function returnToEarlierBuild(_, { question }) {
  chosenBuild = await recall(CURRENT);
  await remember(HELD_BACK, JSON.stringify(question)).catch(() => undefined);
}

/**
 * Answers whether there is a newer build, once the next start can begin with it.
 * @param {Client} client
 * @param {Wish} wish
 * @param {MessagePort} port
 */
async function fetchNewerBuild({ id }, { files = [] }, port) {
  // Builds hardly differ in size.
  const expected = await countFiles(await buildOf(id));
  let name = '';
  const timer = setInterval(() => {
    const count = downloads.get(name)?.count ?? 0;
    port.postMessage({ percent: Math.min(99, (100 * count) / Math.max(expected, count, 1)) });
  }, PROGRESS_EVERY);
  try {
    const newest = await findNewestBuild();
    if (hasFiles(newest, files) || !(await isShopReady())) return false;
    name = newest.name;
    await keepBuild(newest, true);
    chosenBuild = name;
    return true;
  } finally {
    clearInterval(timer);
  }
}

/** @param {string} build */
const countFiles = async (build) => (build ? (await (await caches.open(build)).keys()).length : 0);

/**
 * @param {string} build
 * @param {string} clientId
 */
async function takeBuild(build, clientId) {
  buildsOfClients.set(clientId, build);
  await remember(clientNote(clientId), build);
  await remember(STARTED, build);
}

/** @param {FetchEvent} event */
async function buildFile(event) {
  const { request, clientId } = event;
  const build = await buildOf(clientId);
  const options = { cacheName: build, ignoreSearch: true, ignoreVary: true };
  const kept = build && (await caches.match(request, options));
  if (kept) return kept;
  const { response, copy } = await fetchWhileMoving(request, {}, canRace ? event : undefined);
  if (isMissing(response) && isVersioned(new URL(request.url).pathname)) await tellMissingPart();
  // Whoever asks sees the file come, however slowly.
  const isKept = build && response.status === 200;
  const end = isKept ? keepCopy(build, request, copy) : copy.arrayBuffer();
  event.waitUntil(end.catch(() => undefined));
  return response;
}

/**
 * @param {string} build
 * @param {Request} request
 * @param {Response} copy
 */
const keepCopy = async (build, request, copy) => (await caches.open(build)).put(request, copy);

/** Some servers answer the start page in place of a file that they lack. */
const isMissing = (/** @type {Response} */ response) =>
  response.status === 404 || (response.ok && isPage(response));

/** The server has a newer build, and a window can't go on with its own. */
async function tellMissingPart() {
  for (const window of await keeper.clients.matchAll()) window.postMessage('part-missing');
}

/**
 * A window that is still open, or about to be, keeps its build; the next one may take the newest.
 * @param {string} startingClientId
 * @param {string} newest
 */
async function dropUnusedBuilds(startingClientId, newest) {
  const notes = await caches.open(NOTES);
  const open = await worker.clients.matchAll({ includeUncontrolled: true });
  const ids = [startingClientId, ...open.map(({ id }) => id)];
  const living = new Set([CURRENT, STARTED, HELD_BACK, ...ids.map(clientNote)]);
  const used = new Set([newest]);
  for (const { url } of await notes.keys()) {
    const note = new URL(url).pathname;
    if (living.has(note)) used.add(await recall(note));
    else await notes.delete(note);
  }
  const builds = (await caches.keys()).filter((name) => name.startsWith(BUILD));
  await Promise.all(builds.filter((name) => !used.has(name)).map((name) => caches.delete(name)));
}

/**
 * What was noted lately: a start asks for fifty files, one after the other.
 * @type {Map<string, string>}
 */
const buildsOfClients = new Map();

/** @param {string} clientId */
const clientNote = (clientId) => `/client/${clientId}`;

/** @param {string} clientId */
const ownBuildOf = async (clientId) =>
  buildsOfClients.get(clientId) ?? (await recall(clientNote(clientId)));

/**
 * The page's workers have no notes of their own.
 * @param {string} clientId
 */
const buildOf = async (clientId) =>
  (await ownBuildOf(clientId)) ?? (await recall(STARTED)) ?? (await recall(CURRENT)) ?? '';

/**
 * @param {string} note
 * @param {string} build
 */
const remember = async (note, build) => (await caches.open(NOTES)).put(note, new Response(build));

/** @param {string} note */
const forget = async (note) => (await caches.open(NOTES)).delete(note);

/** @param {string} note */
const recall = async (note) => (await caches.match(note, { cacheName: NOTES }))?.text();

/**
 * @template Value
 * @param {Value} value
 * @returns {Promise<Value>}
 */
const pause = (value) => new Promise((resolve) => setTimeout(resolve, PATIENCE, value));
