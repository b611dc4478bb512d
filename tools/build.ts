/*
 * Builds the application into its output folder, but only when a hash over its sources and
 * settings differs from the one kept after the last successful build. After a build it adds the
 * licences and the list of fonts, then stores the new hash. Called directly, it also compares the
 * first screen with its budget and sets the exit code; imported, it only offers
 * `buildApplication`.
 */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { pathToFileURL } from 'node:url';
import { listFiles } from './files.ts';
import { firstScreenBudget, firstScreenSize } from './first-screen-size.ts';
import { writeLicenses } from './licenses.ts';

const output = 'dist/app';
const stateFile = 'dist/app.state';
const settings = [
  'angular.json',
  'package-lock.json',
  'tsconfig.json',
  'tsconfig.app.json',
  'tsconfig.worker.json',
];

/** Builds the application unless the last build was made from the same files. */
export function buildApplication(): boolean {
  // Taken before the build, so a file changed meanwhile leads to another build next time.
  const state = stateOfSources();
  if (existsSync(`${output}/index.html`) && readState() === state) return true;
  console.log('Building the application.');
  if (!runBuild()) return false;
  writeLicenses(output);
  writeFontList();
  // Stored last, so a failure in the steps above does not record the new state as built.
  writeFileSync(stateFile, state);
  return true;
}

function stateOfSources(): string {
  const hash = createHash('sha256');
  const sources = listFiles(['src', 'device'], '').filter((file) => !file.endsWith('.spec.ts'));
  // Names are hashed along with contents, so a renamed file counts as a change. Sorting makes the
  // hash independent of the order of listing.
  for (const file of [...settings, ...sources.sort()]) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

function readState(): string | undefined {
  return existsSync(stateFile) ? readFileSync(stateFile, 'utf8') : undefined;
}

function runBuild(): boolean {
  const build = spawnSync('npx', ['--no-install', 'ng', 'build'], {
    encoding: 'utf8',
    shell: process.platform === 'win32',
  });
  if (build.status !== 0) console.error(`${build.stdout}${build.stderr}`);
  return build.status === 0;
}

/** Tells the service worker which fonts to keep on the device. */
function writeFontList(): void {
  const folder = 'assets/style-fonts';
  const files = listFiles([`${output}/${folder}`], '.ttf').map((file) => basename(file));
  const paths = files.map((file) => `/${folder}/${file}`);
  writeFileSync(`${output}/${folder}/files.json`, JSON.stringify(paths));
}

function reportFirstScreen(): boolean {
  const size = firstScreenSize(output);
  const kilobytes = (bytes: number): string => `${Math.round(bytes / 1000)} kB`;
  console.log(`First screen: ${kilobytes(size)} of ${kilobytes(firstScreenBudget)} gzipped`);
  return size <= firstScreenBudget;
}

const isCalledDirectly = import.meta.url === pathToFileURL(process.argv[1] ?? '').href;
// A failed build skips the size report and also ends with 1.
if (isCalledDirectly) process.exitCode = buildApplication() && reportFirstScreen() ? 0 : 1;
