import assert from 'node:assert/strict';
import { readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { explain } from './explain.ts';
import { startShop } from './start-shop.ts';
import { testSettings } from './testing/test-shop.ts';

interface TenantList {
  readonly tenants: readonly { readonly tenant: string; readonly basePath: string }[];
}

/** Runs beside each other, and beside a shop that is open, keep to ports of their own. */
const pagePort = 20_000 + (process.pid % 2000) * 5;

/** A connection that outlives its shop would be taken for one to the next shop on the same port. */
const ask = (address: string) => fetch(address, { headers: { connection: 'close' } });

const buildMark = async (basePath: string) =>
  (await ask(`${basePath}/api/public/resource/mark-of-this-build/latest`)).text();

test('four tenants answer on their ports, and a second start keeps the content but no lost upload', async (t) => {
  const settings = testSettings({ pagePort });
  const open = async () => {
    const running = await startShop(settings);
    t.after(running.close);
    return running;
  };
  const first = await open();
  const [address = ''] = first.addresses;
  const mark = await buildMark(address);
  await assert.rejects(startShop(testSettings({ pagePort })), (error) =>
    /^Port \d+ is in use/.test(explain(error)),
  );

  const list = (await (await ask(`${address}/tenants.json`)).json()) as TenantList;
  for (const { tenant, basePath } of list.tenants) {
    assert.equal((await ask(`${basePath}/api/public/versionCheck`)).status, 200, tenant);
  }
  const uploads = join(settings.dataFolder, 'uploads');
  writeFileSync(join(uploads, 'never-confirmed'), 'half a photo');
  await first.close();
  await open();
  assert.equal(await buildMark(address), mark);
  assert.deepEqual(readdirSync(uploads), []);
});
