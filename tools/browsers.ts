import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const browsers = {
  Chromium: {
    setting: 'CHROME_BIN',
    programs: ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'],
    systemPackage: 'chromium',
  },
  Firefox: {
    setting: 'FIREFOX_BIN',
    programs: ['firefox-esr', 'firefox'],
    systemPackage: 'firefox-esr',
  },
} as const;

type BrowserName = keyof typeof browsers;

/**
 * Lets the settings name the browsers that the tests use: what they name already, the ones on the
 * PATH, else new ones, from the system's packages where we may install them. Where the setting of
 * Chromium stays empty, Playwright's own is used.
 */
export function provideBrowsers(...names: readonly BrowserName[]): void {
  const missing = names.filter((name) => !find(name));
  if (missing.length === 0) return;
  console.log(`Installing ${missing.join(' and ')} for the tests.`);
  if (mayInstallPackages()) installPackages(missing);
  if (missing.includes('Chromium') && !find('Chromium')) {
    run('npx', ['playwright', 'install', '--with-deps', 'chromium']);
  }
}

function find(name: BrowserName): boolean {
  const { setting, programs } = browsers[name];
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const candidates = folders.flatMap((folder) => programs.map((program) => join(folder, program)));
  const found = process.env[setting] ?? candidates.find(isExecutable);
  if (found) process.env[setting] = found;
  return found !== undefined;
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

/** Others may be installing, too. Only the installation itself can be told to wait for them. */
function installPackages(names: readonly BrowserName[]): void {
  for (let tries = 0; tries < 10 && !run('apt-get', ['update', '-qq']); tries++) pause(3_000);
  const install = ['install', '-y', '-qq', '--no-install-recommends'];
  for (const name of names) {
    const { systemPackage } = browsers[name];
    run('apt-get', [...install, '-o', 'DPkg::Lock::Timeout=300', systemPackage]);
  }
}

function pause(milliseconds: number): void {
  Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, milliseconds);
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
