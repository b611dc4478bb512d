import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { explain } from '../shop/explain.ts';
import { readSettings, type ShopSettings } from '../shop/settings.ts';
import { startShop } from '../shop/start-shop.ts';
import { buildApplication } from './build.ts';
import { createPageServer } from './page-server.ts';

const angular = 'node_modules/@angular/cli/bin/ng.js';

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
  const controlsPort = settings.pagePort + 5;
  console.log('Building the application and the page of all controls.');
  await Promise.all([
    serveLive('development', settings.pagePort),
    serveLive('playground', controlsPort),
  ]);
  console.log(`
  The application: http://localhost:${settings.pagePort}
  All controls: http://localhost:${controlsPort}
  Both follow what you save from now on. Ctrl-C ends everything.
`);
}

/** Changes that are saved before its first build is done are missing until their file is saved again. */
function serveLive(configuration: string, port: number): Promise<void> {
  const options = ['--configuration', configuration, '--port', String(port)];
  // Without a shell or npx in between, a signal reaches the server itself.
  const server = spawn(process.execPath, [angular, 'serve', ...options], {
    stdio: ['inherit', 'pipe', 'inherit'],
  });
  server.once('exit', (code) => void stopAll(code ?? 1));
  stops.push(() => void server.kill('SIGTERM'));
  return new Promise((resolve) => {
    createInterface({ input: server.stdout }).on('line', (line) => {
      console.log(line);
      if (line.startsWith('Watch mode enabled')) resolve();
    });
  });
}

async function stopAll(exitCode: number): Promise<void> {
  await Promise.all(stops.splice(0).map((stop) => stop()));
  process.exit(exitCode);
}
