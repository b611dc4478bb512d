import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { listFiles } from './files.ts';

interface PackageDescription {
  readonly license: string;
  readonly author?: string | { readonly name: string };
  readonly repository?: string | { readonly url: string };
}

const SEPARATOR = `\n${'-'.repeat(80)}\n`;

/**
 * Writes what the application's list of licences shows: each package that ships in the build, and
 * the full text of its licence and of those of the fonts for customers' texts.
 */
export function writeLicenses(output: string): void {
  const bundled = readBundledLicenses(readFileSync(`${output}/3rdpartylicenses.txt`, 'utf8'));
  const copied = copiedPackages(readFileSync('angular.json', 'utf8'));
  const names = [...new Set([...bundled.keys(), ...copied])].sort();
  const texts = names.map((name) => [name, bundled.get(name) || licenseTextOf(name)]);
  const fonts = listFiles([`${output}/assets/style-fonts`], '.txt').map((file) => [
    basename(file, '.txt'),
    readFileSync(file, 'utf8'),
  ]);
  const licenses = {
    packages: names.map(describe),
    texts: Object.fromEntries([...texts, ...fonts]),
  };
  writeFileSync(`${output}/assets/licenses.json`, JSON.stringify(licenses));
}

/** The bundler's own list: name, licence and text of every package it took code or styles from. */
export function readBundledLicenses(list: string): Map<string, string> {
  const entry = /^Package: (.+)\nLicense: .*\n([^]*)$/;
  const found = list.split(SEPARATOR).map((part) => entry.exec(part));
  return new Map(
    found.flatMap((match) => (match ? [[match[1] ?? '', match[2]?.trim() ?? '']] : [])),
  );
}

/** Packages whose files are copied as they are; the bundler does not see them. */
export function copiedPackages(buildSettings: string): string[] {
  const folder = /"node_modules\/((?:@[\w.-]+\/)?[\w-][\w.-]*)/g;
  return [...buildSettings.matchAll(folder)].map(([, name = '']) => name);
}

function describe(name: string): { title: string; url: string | undefined; license: string } {
  const { license, repository } = readDescription(name);
  const address = typeof repository === 'string' ? repository : repository?.url;
  return { title: name, url: address && pageOf(address), license };
}

/** Packages write the address of their source in many ways. */
export function pageOf(repository: string): string | undefined {
  const [, path] = /(?:^|github\.com[/:])([\w.-]+\/[\w.-]+?)(?:\.git)?$/.exec(repository) ?? [];
  return path && `https://github.com/${path}`;
}

function licenseTextOf(name: string): string {
  const folder = `node_modules/${name}`;
  const file = readdirSync(folder).find((entry) => /^licen[cs]e/i.test(entry));
  return file ? readFileSync(`${folder}/${file}`, 'utf8').trim() : standardTextFor(name);
}

/** Some packages only name their licence: its text is the common one, with their author. */
function standardTextFor(name: string): string {
  const { license, author = name } = readDescription(name);
  if (license !== 'MIT') throw new Error(`The package ${name} lacks the text of its licence`);
  const holder = typeof author === 'string' ? author : author.name;
  const text = readFileSync('node_modules/valibot/LICENSE.md', 'utf8');
  return text.replace(/^Copyright .*$/m, `Copyright (c) ${holder}`);
}

function readDescription(name: string): PackageDescription {
  return JSON.parse(
    readFileSync(`node_modules/${name}/package.json`, 'utf8'),
  ) as PackageDescription;
}
