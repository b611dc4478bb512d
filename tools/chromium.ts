import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/**
 * The browser that the tests use: the setting CHROME_BIN, the one on the PATH, else a new one, from
 * the system's packages where we may install them. Without an answer Playwright's own is used.
 */
export function provideChromium(): string | undefined {
  const present = process.env['CHROME_BIN'] ?? findOnPath();
  if (present) return present;
  console.log('Installing Chromium for the tests.');
  if (mayInstallPackages() && run('apt-get', ['update', '-qq'])) {
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium']);
  }
  const installed = findOnPath();
  if (!installed) run('npx', ['playwright', 'install', '--with-deps', 'chromium']);
  return installed;
}

function findOnPath(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(isExecutable);
}

function isExecutable(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function mayInstallPackages(): boolean {
  return process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0;
}

function run(command: string, commandArguments: string[]): boolean {
  const environment = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  const result = spawnSync(command, commandArguments, {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: environment,
    shell: process.platform === 'win32',
  });
  return result.status === 0;
}
