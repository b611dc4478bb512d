import assert from 'node:assert/strict';
import { test } from 'node:test';
import { copiedPackages, pageOf, readBundledLicenses } from './licenses.ts';

const line = '-'.repeat(80);

test('reads the texts of the bundled packages, also of one that has none', () => {
  const list = `\n${line}\nPackage: one\nLicense: "MIT"\n\nFirst\n${line.slice(1)}\n\nlast\n\n${line}\nPackage: @a/two\nLicense: "ISC"\n\n\n${line}\n`;
  assert.deepEqual(readBundledLicenses(list), [
    { title: 'one', license: 'MIT', text: `First\n${line.slice(1)}\n\nlast` },
    { title: '@a/two', license: 'ISC', text: '' },
  ]);
});

test('finds the packages whose files are copied', () => {
  const settings = `{ "input": "node_modules/@a/wasm/dist" }, { "input": "node_modules/.made/fonts" }`;
  assert.deepEqual([...copiedPackages(settings)], [['@a/wasm', 'node_modules/@a/wasm/dist']]);
});

test('leads to the source wherever a package keeps it', () => {
  const ways = [
    'git+https://github.com/a/b.git',
    'git@github.com:a/b.git',
    'git://github.com/a/b',
    'a/b',
  ];
  assert.deepEqual(new Set(ways.map(pageOf)), new Set(['https://github.com/a/b']));
  assert.equal(pageOf('git+https://code.example/a/b.git'), 'https://code.example/a/b');
  assert.equal(pageOf('ssh://code.example/a/b'), undefined);
});
