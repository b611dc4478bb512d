import { readdirSync, readFileSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';
import { offlineTexts } from '../../src/ui/offline-texts/offline-texts.ts';
import { bundles } from './bundles/bundles.ts';
import { textFaults } from './checks/texts.ts';
import { allTexts } from './texts/all.ts';
import { contactTexts } from './texts/contact.ts';

const source = resolve(import.meta.dirname, '../../src');

/** A translation key in quotes; a closing point means that data supply the last member. */
const quotedKey = /(['"`])([A-Z][A-Z0-9_]*(?:\.[A-Za-z0-9_]+)+\.?)(?:\1|\$\{)/g;

interface UsedKey {
  readonly key: string;
  readonly file: string;
}

function sourceFiles(): readonly string[] {
  return readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(ts|html)$/.test(file) && !/\.(spec|d)\.ts$/.test(file))
    .map((file) => join(source, file));
}

function keysIn(file: string): readonly UsedKey[] {
  const matches = readFileSync(file, 'utf8').matchAll(quotedKey);
  return [...matches].map(([, , key = '']) => ({ key, file: relative(source, file) }));
}

/** Offline texts travel with the application, because they speak before anything is downloaded. */
const known = Object.keys({ ...allTexts, ...contactTexts(''), ...offlineTexts });

/** Where the key ends in a point, or stands for a group, any text of that family will do. */
function hasText(key: string): boolean {
  const family = key.endsWith('.') ? key : `${key}.`;
  return known.includes(key) || known.some((other) => other.startsWith(family));
}

/** The keys that the application uses and nobody has written yet. */
export function missingTexts(): readonly UsedKey[] {
  const used = new Map(
    sourceFiles()
      .flatMap(keysIn)
      .map((entry) => [entry.key, entry]),
  );
  return [...used.values()].filter(({ key }) => !hasText(key));
}

if (import.meta.main) {
  const faults = [
    ...missingTexts().map(({ key, file }) => `The text ${key} is missing (${file}).`),
    ...textFaults(bundles()),
  ];
  console.log(faults.length === 0 ? 'Every text is there.' : faults.join('\n'));
  process.exitCode = faults.length === 0 ? 0 : 1;
}
