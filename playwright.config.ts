import { defineConfig } from '@playwright/test';
import { availableParallelism, tmpdir } from 'node:os';
import { join } from 'node:path';

const port = Number(process.env['VELMORA_ROAD_PORT'] ?? 4390);
const executablePath = process.env['CHROME_BIN'];

/** Chromium stores nothing in folders such as "Österreich" where the machine names no encoding. */
process.env['LANG'] ??= 'C.UTF-8';

/** Carts and photos of the run before would be found in the shop again. */
const emptyShop = `node -e "fs.rmSync(process.env.VELMORA_DATA, { recursive: true, force: true })"`;

export default defineConfig({
  testDir: 'e2e',
  // Runs side by side would delete what the other one records.
  outputDir: `.cache/roads/${port}`,
  fullyParallel: true,
  // Each of them brings a browser; too many on a small machine only wait for each other.
  workers: Math.min(4, Math.ceil(availableParallelism() / 2)),
  forbidOnly: !!process.env['CI'],
  reporter: 'list',
  retries: process.env['CI'] ? 1 : 0,
  timeout: 120_000,
  expect: { timeout: 20_000 },
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 1440, height: 900 },
    // Pictures of every moment cost a quarter of the time.
    trace: { mode: 'retain-on-failure', screenshots: false },
    // A road that is stuck says where, long before its own time is over.
    actionTimeout: 45_000,
    launchOptions: { executablePath },
  },
  webServer: {
    command: `${emptyShop} && node tools/start.ts`,
    url: `http://localhost:${port}`,
    timeout: 300_000,
    gracefulShutdown: { signal: 'SIGTERM', timeout: 5_000 },
    env: { VELMORA_PORT: String(port), VELMORA_DATA: join(tmpdir(), `velmora-roads-${port}`) },
  },
});
