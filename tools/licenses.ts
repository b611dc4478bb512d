import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { listFiles } from './files.ts';

interface PackageDescription {
  readonly license?: string;
  readonly author?: string | { readonly name: string };
  readonly repository?: string | { readonly url: string };
}

interface ShippedPackage {
  readonly title: string;
  readonly license: string;
  readonly text: string;
}

const SEPARATOR = `\n${'-'.repeat(80)}\n`;

/**
 * Writes what the application's list of licences shows: each package that ships in the build, and
 * the full text of its licence and of those of the fonts for customers' texts.
 */
export function writeLicenses(output: string): void {
  const bundled = readBundledLicenses(readFileSync(`${output}/3rdpartylicenses.txt`, 'utf8'));
  const names = new Set(bundled.map(({ title }) => title));
  const copied = [...copiedPackages(readFileSync('angular.json', 'utf8'))]
    .filter(([name]) => !names.has(name))
    .map(readPackage);
  const packages = [...bundled, ...copied].sort((a, b) => (a.title < b.title ? -1 : 1));
  const fonts = listFiles([`${output}/assets/style-fonts`], '.txt').map((file) => [
    basename(file, '.txt'),
    readFileSync(file, 'utf8'),
  ]);
  const texts = packages.map(({ title, text }) => [title, text || licenseTextOf(title)]);
  const licenses = {
    packages: packages.map(({ title, license }) => ({ title, license, url: sourceOf(title) })),
    texts: Object.fromEntries([...texts, ...fonts]),
  };
  writeFileSync(`${output}/assets/licenses.json`, JSON.stringify(licenses));
}

/** The bundler's own list: name, licence and text of every package it took code or styles from. */
export function readBundledLicenses(list: string): ShippedPackage[] {
  const entry = /^Package: (.+)\nLicense: "?(.*?)"?\n([^]*)$/;
  return list.split(SEPARATOR).flatMap((part) => {
    const [, title, license = '', text = ''] = entry.exec(part) ?? [];
    return title ? [{ title, license, text: text.trim() }] : [];
  });
}

/** Packages of which a folder is copied as it is; the bundler does not see them. */
export function copiedPackages(buildSettings: string): Map<string, string> {
  const folder = /"(node_modules\/((?:@[\w.-]+\/)?[\w-][\w.-]*)[^"]*)"/g;
  return new Map(
    [...buildSettings.matchAll(folder)].map(([, path = '', name = '']) => [name, path]),
  );
}

/** What lies beside the copied files tells more than the package, which may hold much else. */
function readPackage([title, folder]: [string, string]): ShippedPackage {
  return { title, license: readDescription(title).license ?? '', text: licenseIn(folder) ?? '' };
}

function sourceOf(name: string): string | undefined {
  const { repository } = readDescription(name);
  const address = typeof repository === 'string' ? repository : repository?.url;
  return address && pageOf(address);
}

/** Packages write the address of their source in many ways. */
export function pageOf(repository: string): string | undefined {
  const address = repository.replace(/^git\+/, '').replace(/\.git$/, '');
  const [, path] = /(?:^|github\.com[/:])([\w.-]+\/[\w.-]+)$/.exec(address) ?? [];
  if (path) return `https://github.com/${path}`;
  return address.startsWith('https://') ? address : undefined;
}

function licenseTextOf(name: string): string {
  return licenseIn(`node_modules/${name}`) ?? standardTextFor(name);
}

function licenseIn(folder: string): string | undefined {
  const file = readdirSync(folder).find((entry) => /^licen[cs]e/i.test(entry));
  return file && readFileSync(`${folder}/${file}`, 'utf8').trim();
}

/** Files that hold the common text of a licence, for packages that only name theirs. */
const standardTexts: Readonly<Record<string, string>> = {
  MIT: 'node_modules/valibot/LICENSE.md',
  'Apache-2.0': 'node_modules/rxjs/LICENSE.txt',
};

function standardTextFor(name: string): string {
  const { license = '', author = name } = readDescription(name);
  const file = standardTexts[license];
  if (!file) throw new Error(`The package ${name} lacks the text of its licence`);
  const holder = typeof author === 'string' ? author : author.name;
  return readFileSync(file, 'utf8').replace(/^( *)Copyright .*$/m, `$1Copyright (c) ${holder}`);
}

/** A package that another one brought along for itself lies deeper and has none here. */
function readDescription(name: string): PackageDescription {
  const file = `node_modules/${name}/package.json`;
  return existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as PackageDescription) : {};
}
