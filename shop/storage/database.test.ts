import assert from 'node:assert/strict';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { test } from 'node:test';
import { readBundles } from '../resources/bundle-info.ts';
import { testSettings } from '../testing/test-shop.ts';
import { Database } from './database.ts';

test('the photos and designs of a shop that was made earlier stay, and photos get several contents', () => {
  const file = join(testSettings().dataFolder, 'shop.db');
  const earlier = new DatabaseSync(file);
  earlier.exec(`
    create table customers (id text primary key) without rowid;
    create table photos (
      customer_id text not null references customers on delete cascade,
      base_id text not null,
      fingerprint text not null,
      width integer not null,
      height integer not null,
      file text not null,
      primary key (customer_id, base_id)
    ) without rowid;
    create table uploads (
      id text primary key,
      customer_id text not null,
      resource_id text not null
    ) without rowid;
    create table bundles (
      id text primary key,
      type text not null,
      status text not null,
      categories text not null,
      mandatory integer not null,
      asset_file_name text not null,
      product_key_globs text not null,
      file_ids text not null,
      imported integer not null
    ) without rowid;
    create table orders (
      number integer primary key autoincrement,
      tenant text not null,
      customer_id text not null references customers on delete cascade,
      ordered_at integer not null,
      total real not null,
      lines text not null
    );
    insert into bundles values ('star', 'Clipart', 'ACTIVE', '[]', 0, 'star', '[]', '[]', 1);
    insert into customers values ('mara');
    insert into photos values ('mara', 'beach', '', 4000, 3000, 'a.jpg');`);
  earlier.close();
  for (const content of ['first', 'second']) {
    const database = new Database(file);
    database.run`insert into photos values ('mara', 'beach', ${content}, 400, 300, 'b.jpg')`;
    database.close();
  }
  const database = new Database(file);
  const photos = database.all<{ fingerprint: string }>`select fingerprint from photos`;
  assert.deepEqual(
    photos.map(({ fingerprint }) => fingerprint),
    ['', 'first', 'second'],
  );
  const designs = readBundles(database, 'SK');
  assert.deepEqual(
    designs.map(({ id, status }) => [id, status]),
    [['star', 'ACTIVE']],
  );
});
