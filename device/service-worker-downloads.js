// @ts-check
/// <reference lib="webworker" />

/**
 * The part of the service worker that fetches a build: all files that its start page leads to.
 */
const BUILD = 'build-';

/** Names the fonts in which customers write. A build that has it has them all. */
const FONT_LIST = '/assets/style-fonts/files.json';

/** In seconds. */
const LONGEST_SILENCE = 15;

/**
 * @typedef {object} Build
 * @property {string} name empty where its file names do not tell one version from the next: such a
 *   build cannot be kept
 * @property {Response} page
 * @property {string} text
 */

/** @returns {Promise<Build>} what the server has now */
async function findNewestBuild() {
  const page = await fetch('/', { cache: 'no-store' });
  if (!page.ok) throw new Error(`The start page answered ${page.status}`);
  const text = await page.clone().text();
  const version = text + page.headers.get('Last-Modified');
  const name = linkedFiles(text).some(isVersioned) ? BUILD + (await digest(version)) : '';
  return { name, page, text };
}

/**
 * @param {Build} build
 * @param {string[]} files
 */
const hasFiles = ({ text }, files) => files.every((file) => text.includes(file));

/**
 * Answers the name of the newest build once all its files are here.
 * @param {boolean} isAwaited
 * @param {string[]} [files] which it must have
 */
async function keepNewestBuild(isAwaited, files = []) {
  const newest = await findNewestBuild();
  if (!hasFiles(newest, files)) throw new Error('The page is of an older build');
  await keepBuild(newest, isAwaited);
  return newest.name;
}

/**
 * Whoever needs a build that is being fetched waits for the same files.
 * @type {Map<string, { count: number, end?: Promise<void> }>}
 */
const downloads = new Map();

/**
 * @param {Build} build
 * @param {boolean} isAwaited
 */
async function keepBuild(build, isAwaited) {
  const { name } = build;
  if (!name || (await findPage(name))) return;
  const download = downloads.get(name) ?? { count: 0 };
  downloads.set(name, download);
  const onFile = () => void download.count++;
  download.end ??= fetchBuild(build, isAwaited, onFile).finally(() => downloads.delete(name));
  await download.end;
}

/**
 * The next start goes on with a build that was broken off, unless it took the last room there was.
 * @param {Build} build
 * @param {boolean} isAwaited
 * @param {() => void} onFile
 */
async function fetchBuild({ name, page, text }, isAwaited, onFile) {
  const cache = await caches.open(name);
  try {
    await keepLinkedFiles(cache, text, isAwaited, onFile);
    await cache.put('/', page);
  } catch (error) {
    if (isDiskFull(error)) await caches.delete(name);
    throw error;
  }
}

const isDiskFull = (/** @type {unknown} */ error) =>
  error instanceof DOMException && error.name === 'QuotaExceededError';

/** @param {string} build */
const findPage = async (build) => caches.match('/', { cacheName: build });

/**
 * Follows the links from file to file. Unless a start waits for them, the line belongs to the page,
 * and they come one at a time.
 * @param {Cache} cache
 * @param {string} startPageText
 * @param {boolean} isAwaited
 * @param {() => void} onFile
 */
async function keepLinkedFiles(cache, startPageText, isAwaited, onFile) {
  const keep = (/** @type {string} */ path) => keepPatiently(cache, path).finally(onFile);
  const known = new Set();
  let texts = [startPageText];
  while (texts.length > 0) {
    const found = new Set(texts.flatMap(linkedFiles)).difference(known);
    for (const path of found) known.add(path);
    texts = await (isAwaited ? Promise.all([...found].map(keep)) : Array.fromAsync(found, keep));
  }
}

/**
 * A silent line may come back. Until then nobody asks for the file, since browsers let others who want
 * it wait for the first one.
 * @param {Cache} cache
 * @param {string} path
 */
async function keepPatiently(cache, path) {
  for (;;) {
    try {
      return await keepFile(cache, path);
    } catch (error) {
      if (!(error instanceof DOMException && error.name === 'AbortError')) throw error;
      await pause(undefined);
    }
  }
}

/**
 * @param {Cache} cache
 * @param {string} path
 * @returns {Promise<string>} the text in which further links may stand
 */
async function keepFile(cache, path) {
  const freshness = isVersioned(path) ? 'default' : 'no-cache';
  const kept = await cache.match(path);
  if (kept) return textWithLinks(kept);
  const { response, copy } = await fetchWhileMoving(path, { cache: freshness });
  if (!response.ok || isPage(response)) {
    if (isVersioned(path)) throw new Error(`The build lacks ${path}`);
    return '';
  }
  await cache.put(path, copy);
  return textWithLinks(response);
}

/** @param {Response} file */
const textWithLinks = async (file) =>
  /javascript|css/.test(file.headers.get('Content-Type') ?? '') ? file.text() : '';

/**
 * They are as large as all else together, so they come when the build is there and can start.
 * @param {string} build
 */
async function keepFonts(build) {
  if (!build || (await caches.match(FONT_LIST, { cacheName: build }))) return;
  const cache = await caches.open(build);
  const list = await fetch(FONT_LIST, { cache: 'no-cache' });
  if (!list.ok) return;
  /** @type {string[]} */
  const fonts = await list.clone().json();
  try {
    for (const font of fonts) await keepPatiently(cache, font);
    const kept = await Promise.all(fonts.map((font) => cache.match(font)));
    // The next start asks again for those that the server could not give.
    if (kept.every(Boolean)) await cache.put(FONT_LIST, list);
  } catch (error) {
    // What customers make needs the last room more.
    if (isDiskFull(error)) await Promise.all(fonts.map((font) => cache.delete(font)));
    throw error;
  }
}

/**
 * Only HEIC photos need this library, so it is kept once somebody has used it. The list of fonts is
 * named here, and this file belongs to the build, too.
 */
const isLoadedLate = (/** @type {string} */ path) =>
  path.startsWith('/device/libheif/') || path === FONT_LIST;

/** Files share the line, so each part of one is a sign of life for all. */
let arrivedParts = 0;

/**
 * @param {AbortController} silence
 * @param {boolean} isForPage
 */
function watchLine(silence, isForPage) {
  const breakOff = () => silence.abort();
  const patience = isForPage ? 2 * LONGEST_SILENCE : LONGEST_SILENCE;
  let [seenParts, silentSeconds] = [arrivedParts, 0];
  let end = () => {};
  /** @type {Promise<never>} */
  const silent = new Promise((_, reject) => {
    // Counts what it sees: by the clock, a device that has slept would take every line for a silent one.
    const watch = setInterval(() => {
      silentSeconds = seenParts === arrivedParts ? silentSeconds + 1 : 0;
      seenParts = arrivedParts;
      if (silentSeconds >= patience) return breakOff();
      if (silentSeconds !== LONGEST_SILENCE) return;
      reject(new DOMException('No byte has come', 'AbortError'));
      const { signal } = silence;
      fetch('/', { method: 'HEAD', cache: 'no-store', signal }).then(end, breakOff);
    }, 1000);
    end = () => clearInterval(watch);
  });
  silent.catch(() => undefined);
  silence.signal.addEventListener('abort', end);
  return { silent, end };
}

/**
 * Browsers wait for ever where a line is up and says nothing. The copy has to be read: it tells
 * whether the file still moves.
 *
 * What a page asks for may be on its way already, fetched by the browser itself (`addRoutes`), which
 * shows us nothing of it until the end and breaks it off with ours. So a silence ends only a file that
 * has not begun, unless the server answers no other question either.
 * @param {RequestInfo} request
 * @param {RequestInit} [options]
 * @param {FetchEvent} [pageEvent]
 */
async function fetchWhileMoving(request, options, pageEvent) {
  const silence = new AbortController();
  const { silent, end } = watchLine(silence, pageEvent !== undefined);
  const fetched = fetch(request, { ...options, signal: silence.signal });
  pageEvent?.waitUntil(fetched.catch(() => undefined));
  try {
    const response = await Promise.race([fetched, silent]);
    return { response, copy: copyThatMoves(response, end) };
  } catch (error) {
    fetched.then(end, end);
    throw error;
  }
}

/**
 * @param {Response} response
 * @param {() => void} flush
 */
function copyThatMoves(response, flush) {
  const copy = response.clone();
  const moves = new TransformStream({
    transform(part, stream) {
      arrivedParts++;
      stream.enqueue(part);
    },
    flush,
  });
  return new Response(copy.body?.pipeThrough(moves), copy);
}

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

/** @param {string} pathname */
const isBuildFile = (pathname) =>
  /^\/(assets|media|device)\//.test(pathname) || /^\/[^/]+\.(js|css|wasm)$/.test(pathname);

const isPage = (/** @type {Response} */ response) =>
  response.headers.get('Content-Type')?.startsWith('text/html') === true;

/** @param {string} text */
async function digest(text) {
  const bytes = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text));
  const digits = [...new Uint8Array(bytes, 0, 8)].map((byte) => byte.toString(16).padStart(2, '0'));
  return digits.join('');
}
