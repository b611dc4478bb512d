import assert from 'node:assert/strict';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { test } from 'node:test';
import { testSettings } from '../testing/test-shop.ts';
import { Database } from './database.ts';

test('the photos of a shop that was made earlier stay, and get more than one content', () => {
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
    insert into customers values ('mara');
    insert into photos values ('mara', 'beach', '', 4000, 3000, 'a.jpg');`);
  earlier.close();
  for (const content of ['first', 'second']) {
    const database = new Database(file);
    database.run`insert into photos values ('mara', 'beach', ${content}, 400, 300, 'b.jpg')`;
    database.close();
  }
  const photos = new Database(file).all<{ fingerprint: string }>`select fingerprint from photos`;
  assert.deepEqual(
    photos.map(({ fingerprint }) => fingerprint),
    ['', 'first', 'second'],
  );
});
