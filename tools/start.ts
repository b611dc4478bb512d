import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { explain } from '../shop/explain.ts';
import { readSettings, type ShopSettings } from '../shop/settings.ts';
import { startShop } from '../shop/start-shop.ts';
import { buildApplication } from './build.ts';
import { createPageServer } from './page-server.ts';

type Stop = () => Promise<void> | void;

const stops: Stop[] = [];
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => void stopAll(0));

try {
  const settings = readSettings(process.env);
  await (process.argv.includes('--dev') ? serveForWork(settings) : serveForUse(settings));
} catch (error) {
  console.error(explain(error));
  await stopAll(1);
}

async function serveForUse(settings: ShopSettings): Promise<void> {
  if (!buildApplication()) return stopAll(1);
  await openShop(settings);
  await openPage(settings);
  console.log(`
  Velmora is ready: http://localhost:${settings.pagePort}

  Open the address, choose a country and begin. Sample photos come with the first selection.
  The shop's switches: http://localhost:${settings.pagePort + 1}/control
  Ctrl-C ends everything.
`);
}

async function openShop(settings: ShopSettings): Promise<void> {
  const { close } = await startShop(settings);
  stops.push(close);
}

async function openPage({ host, pagePort, dataFolder }: ShopSettings): Promise<void> {
  const server = createPageServer({
    folder: 'dist/app',
    tenantList: join(dataFolder, 'tenants.json'),
  });
  server.listen(pagePort, host);
  await once(server, 'listening');
  stops.push(() => {
    server.closeAllConnections();
    server.close();
  });
}

/** The application and the page of all controls, both built anew with every change. */
async function serveForWork(settings: ShopSettings): Promise<void> {
  await openShop(settings);
  serveLive('development', settings.pagePort);
  serveLive('playground', settings.pagePort + 5);
  console.log(`
  The application: http://localhost:${settings.pagePort}
  All controls: http://localhost:${settings.pagePort + 5}
  Both follow your changes as soon as they are built. Ctrl-C ends everything.
`);
}

function serveLive(configuration: string, port: number): void {
  const server = spawn(
    'npx',
    ['--no-install', 'ng', 'serve', '--configuration', configuration, '--port', String(port)],
    { stdio: 'inherit', shell: process.platform === 'win32' },
  );
  server.once('exit', (code) => void stopAll(code ?? 1));
  stops.push(() => void server.kill('SIGTERM'));
}

async function stopAll(exitCode: number): Promise<void> {
  await Promise.all(stops.splice(0).map((stop) => stop()));
  process.exit(exitCode);
}
