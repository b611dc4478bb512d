import { randomUUID } from 'node:crypto';
import { Readable } from 'node:stream';
import type { ContentPhoto, ContentProject, ShopContent } from '../content-types.ts';
import { type Customer, customerWithEmail, sampleCustomers } from '../customers/customers.ts';
import { Projects } from '../projects/projects.ts';
import { type Shop, tenantShop } from '../shop.ts';

const day = 86_400_000;

/** Fills the cloud of the first sample customer, once: what the customer deletes stays deleted. */
export async function storeSamples(shop: Shop, content: ShopContent): Promise<void> {
  const { database } = shop;
  const customer = customerWithEmail(database, sampleCustomers[0]?.email ?? '');
  if (!customer || database.get`select 1 from facts where name = 'has-samples'`) return;
  for (const photo of content.samplePhotos) await storePhoto(shop, customer, photo);
  database.transaction(() => {
    for (const project of content.sampleProjects) storeProject(shop, customer, project);
    database.run`insert into facts values ('has-samples', 'yes')`;
  });
}

async function storePhoto(
  { database, photoFiles }: Shop,
  customer: Customer,
  { id, content }: ContentPhoto,
): Promise<void> {
  const uploadId = randomUUID();
  await photoFiles.receive(uploadId, Readable.from([content]), content.length);
  const { file, width, height } = await photoFiles.keep(uploadId);
  database.run`
    insert or replace into photos values (${customer.id}, ${id}, '', ${width}, ${height}, ${file})`;
  await photoFiles.forgetUpload(uploadId);
}

function storeProject(
  shop: Shop,
  customer: Customer,
  { tenant, model, daysSinceChange, daysLeft }: ContentProject,
): void {
  const projects = new Projects(tenantShop(shop, tenant), customer);
  const id = projects.createEmpty();
  projects.save(id, { clientVersion: shop.settings.appVersion, ...model }, false);
  const changed = new Date(Date.now() - daysSinceChange * day);
  shop.database.run`
    update projects
    set last_modified = ${changed.getTime()},
      model = json_set(model, '$.lastModifiedDate', ${changed.toISOString()})
    where id = ${id}`;
  if (daysLeft === undefined) return;
  shop.database.run`
    update projects set expires_at = ${Date.now() + daysLeft * day} where id = ${id}`;
}
