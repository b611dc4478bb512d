// @ts-check
/// <reference lib="webworker" />

/** Stands between the page and the network, and answers the device's own addresses. */
const worker = /** @type {ServiceWorkerGlobalScope} */ (/** @type {unknown} */ (self));

importScripts('/service-worker-downloads.js', '/service-worker-builds.js');

const FILES_ADDRESS = '/_device/files/';
const RETURN_ADDRESS = '/_device/return';

worker.addEventListener('install', () => void worker.skipWaiting());
worker.addEventListener('activate', (event) => event.waitUntil(worker.clients.claim()));

worker.addEventListener('message', (event) => {
  // A page reloaded past the cache is not controlled until it asks.
  if (event.data === 'take-control') event.waitUntil(worker.clients.claim());
});

worker.addEventListener('fetch', (event) => {
  const { method, url } = event.request;
  const { origin, pathname } = new URL(url);
  if (method !== 'GET' || origin !== worker.location.origin) return;
  if (pathname.startsWith(FILES_ADDRESS)) event.respondWith(deviceFile(pathname));
  else if (pathname === RETURN_ADDRESS) event.respondWith(returnPage());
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
    const file = await findFile(names).catch((error) => {
      if (error.name !== 'UnknownError') throw error;
      // Safari has ended its storage meanwhile, and the next one knows no open folder.
      folders.clear();
      return findFile(names);
    });
    const type = FILE_TYPES.get(file.name.split('.').pop()?.toLowerCase() ?? '');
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

/** @param {string[]} names */
async function findFile(names) {
  const folder = await findFolder(['files', ...names.slice(0, -1)]);
  return (await folder.getFileHandle(names.at(-1) ?? '')).getFile();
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
  const done = {
    de: 'Fertig. Du kannst dieses Fenster schließen.',
    cs: 'Hotovo. Toto okno můžeš zavřít.',
    sk: 'Hotovo. Toto okno môžeš zavrieť.',
  };
  const untaken = {
    de: 'In Velmora geht es weiter. Bist du dort nicht angemeldet, versuch es bitte noch einmal.',
    cs: 'Pokračuj ve Velmoře. Pokud se tam přihlášení neprojevilo, zkus to prosím znovu.',
    sk: 'Pokračuj vo Velmore. Ak sa tam prihlásenie neprejavilo, skús to, prosím, znova.',
  };
  const language = (localStorage.getItem('device.language') ?? navigator.language).slice(0, 2);
  const say = (texts) => {
    document.querySelector('p').textContent = texts[language] ?? texts.de;
  };
  say(done);
  const channel = new BroadcastChannel('device-return');
  channel.onmessage = () => close();
  channel.postMessage(answer);
  // After a change of country nobody is left who would take the end of the sign-out.
  if (new URLSearchParams(answer).size < 2) setTimeout(close, 1000);
  // A window that was started anew doesn't know whom it had sent to sign in.
  else setTimeout(() => say(untaken), 2000);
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
