// @ts-check
/// <reference lib="webworker" />

/**
 * Stands between the page and the network: answers the device's own addresses, and keeps the build
 * that was loaded last, so that the application starts without a connection.
 */
const worker = /** @type {ServiceWorkerGlobalScope} */ (/** @type {unknown} */ (self));

const FILES_ADDRESS = '/_device/files/';
const RETURN_ADDRESS = '/_device/return';

worker.addEventListener('install', (event) => {
  void worker.skipWaiting();
  raceForVersionedFiles(event);
});
worker.addEventListener('activate', (event) => event.waitUntil(worker.clients.claim()));

worker.addEventListener('message', (event) => {
  // A page reloaded past the cache is not controlled until it asks.
  if (event.data === 'take-control') event.waitUntil(worker.clients.claim());
  // The first start came over the network, from the build that is there now.
  if (event.data === 'keep-build' && event.source instanceof Client) {
    event.waitUntil(keepBuildOf(event.source));
  }
});

worker.addEventListener('fetch', (event) => {
  const { method, mode, url } = event.request;
  const { origin, pathname } = new URL(url);
  if (method !== 'GET' || origin !== worker.location.origin) return;
  if (pathname.startsWith(FILES_ADDRESS)) event.respondWith(deviceFile(pathname));
  else if (pathname === RETURN_ADDRESS) event.respondWith(returnPage());
  else if (mode === 'navigate' && pathname === '/') event.respondWith(startPage(event));
  else if (isBuildFile(pathname)) event.respondWith(buildFile(event));
});

// The page that showed it may have gone meanwhile; a new one goes on where that was.
worker.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(showApplication());
});

async function showApplication() {
  const [page] = await worker.clients.matchAll({ type: 'window' });
  return page ? page.focus() : worker.clients.openWindow('/');
}

const FILE_TYPES = new Map([
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
  ['webp', 'image/webp'],
  ['svg', 'image/svg+xml'],
  ['json', 'application/json'],
]);

/** @type {Map<string, Promise<FileSystemDirectoryHandle>>} */
const folders = new Map();

/** @param {string} pathname */
async function deviceFile(pathname) {
  try {
    const names = pathname.slice(FILES_ADDRESS.length).split('/').map(decodeURIComponent);
    const name = names.pop() ?? '';
    const folder = await findFolder(['files', ...names]);
    const file = await (await folder.getFileHandle(name)).getFile();
    const type = FILE_TYPES.get(name.split('.').pop()?.toLowerCase() ?? '');
    return new Response(file, {
      headers: {
        'Content-Type': type ?? 'application/octet-stream',
        'Content-Length': String(file.size),
        // A picture opened as a page must not run scripts with our rights.
        'Content-Security-Policy': 'sandbox',
        'X-Content-Type-Options': 'nosniff',
      },
    });
  } catch {
    return new Response(null, { status: 404 });
  }
}

/**
 * @param {string[]} names
 * @returns {Promise<FileSystemDirectoryHandle>}
 */
function findFolder(names) {
  if (names.length === 0) return navigator.storage.getDirectory();
  const path = names.join('/');
  const known = folders.get(path);
  if (known) return known;
  const found = findFolder(names.slice(0, -1)).then((above) =>
    above.getDirectoryHandle(names.at(-1) ?? ''),
  );
  folders.set(path, found);
  found.catch(() => folders.delete(path));
  return found;
}

/**
 * The shop sends the customer here. The answer stays in the browser: it goes to the window that
 * waits for it and is wiped from the address.
 */
function returnPage() {
  const nonce = crypto.randomUUID();
  const page = `<!doctype html>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Lumavo</title>
<style>body { margin: 20vh auto; max-width: 24rem; padding: 1rem; text-align: center;
  font: 1.125rem/1.5 system-ui, sans-serif; color: #22282b; background: #faf8f5; }</style>
<p></p>
<script nonce="${nonce}">
  const answer = location.search;
  history.replaceState(null, '', location.pathname);
  const texts = {
    de: 'Fertig. Du kannst dieses Fenster schließen.',
    cs: 'Hotovo. Toto okno můžeš zavřít.',
    sk: 'Hotovo. Toto okno môžeš zavrieť.',
  };
  const language = (localStorage.getItem('device.language') ?? navigator.language).slice(0, 2);
  document.querySelector('p').textContent = texts[language] ?? texts.de;
  const channel = new BroadcastChannel('device-return');
  channel.onmessage = () => close();
  channel.postMessage(answer);
</script>`;
  return new Response(page, {
    headers: {
      'Content-Type': 'text/html; charset=utf-8',
      'Content-Security-Policy': `default-src 'none'; style-src 'unsafe-inline'; script-src 'nonce-${nonce}'`,
      'Cache-Control': 'no-store',
      'Referrer-Policy': 'no-referrer',
    },
  });
}

/**
 * Every build has a cache of its own, named after its start page, which is put in last: a cache
 * with a start page is whole. A window gets all its files from the build it started with.
 */
const BUILD = 'build-';
const NOTES = 'builds';
const CURRENT = '/current';

/** How long a start waits for a newer build before it takes the one that is there. */
const PATIENCE = 4000;

/** @param {string} pathname */
const isBuildFile = (pathname) =>
  /^\/(assets|media|device)\//.test(pathname) || /^\/[^/]+\.(js|css|wasm)$/.test(pathname);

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

/** @param {FetchEvent} event */
async function startPage(event) {
  const kept = await recall(CURRENT);
  const newest = keepNewestBuild(kept !== undefined);
  event.waitUntil(
    newest.then((build) => dropUnusedBuilds(event.resultingClientId, build)).catch(() => undefined),
  );
  if (!kept) return fetch(event.request);
  const build = await Promise.race([newest.catch(() => kept), pause(kept)]);
  // On a full disk there may be no room even for this; the window then follows the current build.
  await takeBuild(build, event.resultingClientId).catch(() => undefined);
  return (await findPage(await buildOf(event.resultingClientId))) ?? fetch(event.request);
}

/** @param {Client} client */
async function keepBuildOf(client) {
  if (await recall(clientNote(client.id))) return;
  await takeBuild(await keepNewestBuild(false), client.id);
}

/**
 * A start without a connection goes on with the build of the last one: a newer one may first need
 * something from the shop.
 * @param {string} build
 * @param {string} clientId
 */
async function takeBuild(build, clientId) {
  buildsOfClients.set(clientId, build);
  await remember(clientNote(clientId), build);
  await remember(CURRENT, build);
}

/** @param {FetchEvent} event */
async function buildFile({ request, clientId }) {
  const build = await buildOf(clientId);
  if (!build) return fetch(request);
  const options = { cacheName: build, ignoreSearch: true, ignoreVary: true };
  const kept = await caches.match(request, options);
  if (kept) return kept;
  const response = await fetch(request);
  if (response.status === 200) {
    const cache = await caches.open(build);
    await cache.put(request, response.clone()).catch(() => undefined);
  }
  return response;
}

/**
 * Answers the build the server has now, once all its files are here. A build whose file names do
 * not tell one version from the next cannot be kept; its name is empty.
 * @param {boolean} isAwaited
 */
async function keepNewestBuild(isAwaited) {
  const page = await fetch('/', { cache: 'no-store' });
  if (!page.ok) throw new Error(`The start page answered ${page.status}`);
  const text = await page.clone().text();
  const version = text + page.headers.get('Last-Modified');
  const build = linkedFiles(text).some(isVersioned) ? BUILD + (await digest(version)) : '';
  if (build && !(await findPage(build))) await keepBuild(build, page, text, isAwaited);
  return build;
}

/**
 * The next start goes on with a build that was broken off, unless it took the last room there was.
 * @param {string} build
 * @param {Response} page
 * @param {string} text
 * @param {boolean} isAwaited
 */
async function keepBuild(build, page, text, isAwaited) {
  const cache = await caches.open(build);
  try {
    await keepLinkedFiles(cache, text, isAwaited);
    await cache.put('/', page);
  } catch (error) {
    if (error instanceof DOMException && error.name === 'QuotaExceededError') {
      await caches.delete(build);
    }
    throw error;
  }
}

/** @param {string} build */
const findPage = async (build) => caches.match('/', { cacheName: build });

/**
 * Follows the links from file to file. Unless a start waits for them, the line belongs to the page,
 * and they come one at a time.
 * @param {Cache} cache
 * @param {string} startPageText
 * @param {boolean} isAwaited
 */
async function keepLinkedFiles(cache, startPageText, isAwaited) {
  const keep = (/** @type {string} */ path) => keepFile(cache, path);
  const known = new Set();
  let texts = [startPageText];
  while (texts.length > 0) {
    const found = new Set(texts.flatMap(linkedFiles)).difference(known);
    for (const path of found) known.add(path);
    texts = await (isAwaited ? Promise.all([...found].map(keep)) : Array.fromAsync(found, keep));
  }
}

/**
 * @param {Cache} cache
 * @param {string} path
 * @returns {Promise<string>} the text in which further links may stand
 */
async function keepFile(cache, path) {
  const freshness = isVersioned(path) ? 'default' : 'no-cache';
  const response = (await cache.match(path)) ?? (await fetch(path, { cache: freshness }));
  const type = response.headers.get('Content-Type') ?? '';
  if (!response.ok || type.startsWith('text/html')) {
    if (isVersioned(path)) throw new Error(`The build lacks ${path}`);
    return '';
  }
  await cache.put(path, response.clone());
  return /javascript|css/.test(type) ? response.text() : '';
}

/** Only HEIC photos need this library, so it is kept once somebody has used it. */
const isLoadedLate = (/** @type {string} */ path) => path.startsWith('/device/libheif/');

/** @param {string} text */
function linkedFiles(text) {
  const link =
    /["'`(](?:\.?\/)?([\w./-]{1,120}\.(?:js|css|wasm|woff2|svg|png|webp|jpg|json|bin))["'`)]/g;
  return [...text.matchAll(link)]
    .map(([, path]) => `/${path}`)
    .filter((path) => isBuildFile(path) && !isLoadedLate(path));
}

/** @param {string} path */
const isVersioned = (path) => /-(?=[\w-]*[A-Z0-9])[\w-]{8}\.\w+$/.test(path);

/**
 * A window that is still open, or about to be, keeps its build; the next one may take the newest.
 * @param {string} startingClientId
 * @param {string} newest
 */
async function dropUnusedBuilds(startingClientId, newest) {
  const notes = await caches.open(NOTES);
  const open = await worker.clients.matchAll({ includeUncontrolled: true });
  const ids = [startingClientId, ...open.map(({ id }) => id)];
  const living = new Set([CURRENT, ...ids.map(clientNote)]);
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
const buildOf = async (clientId) =>
  buildsOfClients.get(clientId) ??
  (await recall(clientNote(clientId))) ??
  (await recall(CURRENT)) ??
  '';

/**
 * @param {string} note
 * @param {string} build
 */
const remember = async (note, build) => (await caches.open(NOTES)).put(note, new Response(build));

/** @param {string} note */
const recall = async (note) => (await caches.match(note, { cacheName: NOTES }))?.text();

/** @param {string} text */
async function digest(text) {
  const bytes = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
  const digits = [...new Uint8Array(bytes, 0, 8)].map((byte) => byte.toString(16).padStart(2, '0'));
  return digits.join('');
}

/**
 * @template Value
 * @param {Value} value
 * @returns {Promise<Value>}
 */
const pause = (value) => new Promise((resolve) => setTimeout(resolve, PATIENCE, value));
