import { randomUUID } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { sampleCustomers } from '../../shop/customers/customers.ts';
import type { ProjectModel } from '../../shop/projects/project-model.ts';
import { readSettings } from '../../shop/settings.ts';
import { startShop, type RunningShop } from '../../shop/start-shop.ts';

/**
 * Measures the shop twice in one run, nearly empty and with 1,000 projects and 100,000 photos:
 *
 *   VELMORA_PORT=4400 npx node tools/bench/shop.ts
 */
const projectCount = 1000;
const photosPerProject = 100;
const rounds = 30;

const dataFolder = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
const settings = { ...readSettings(process.env), dataFolder };

/** A book as the application stores it: about 1,000 characters for each photo. */
function bookOf(photoIds: readonly string[]): ProjectModel {
  const resources = photoIds.map((id) => ({
    id,
    type: 'photoProjectResource',
    mimeType: 'image/jpeg',
    originalFileName: `IMG_${id.slice(0, 4)}.jpg`,
    originalWidth: 4000,
    originalHeight: 3000,
    photoMetadata: JSON.stringify({ width: 4000, height: 3000, orientation: 1, dateTaken: 1e12 }),
    structureData: { value: 0.5, quality: 0.75, groupId: 4 },
  }));
  const pageResources = photoIds.map((resourceId) => ({
    id: randomUUID(),
    resourceId,
    framePlacement: { centerX: 106.5, centerY: 151.5, width: 180, height: 135 },
    frameAspectRatio: 1.333,
    frameRotation: 0,
    imageTransform: { rotation: 0, scaleX: 1, scaleY: 1, offsetX: 0, offsetY: 0 },
    imageStyle: { filters: [], borderStyle: { type: 'NONE', width: 0, color: '' } },
    tags: [],
    isSelected: true,
  }));
  return {
    id: randomUUID(),
    name: 'Ein Jahr in Bildern',
    type: 'book',
    productKey: 'PB_A4P',
    productVariantKey: 'PB_A4P_50',
    designerMode: 'AUTOMATIC',
    contentVersion: 1,
    resources,
    pageResources,
    pages: pageResources.map(({ id }) => ({ designRegionId: 'page', resources: [id] })),
  };
}

function addProjects({ shop }: RunningShop, count: number): void {
  const { database } = shop;
  const customer = database.get<{ id: string }>`
    select id from customers where email = ${sampleCustomers[0]?.email ?? ''}`;
  const customerId = customer?.id ?? '';
  database.transaction(() => {
    for (let index = 0; index < count; index++) {
      const photoIds = Array.from({ length: photosPerProject }, () => randomUUID());
      const model = bookOf(photoIds);
      const now = Date.now() - index * 60_000;
      database.run`
        insert into projects values (${model.id}, 'AT', ${customerId}, 'cloud', ${model.name},
          ${model.productKey}, ${model.designerMode}, 1, ${now}, ${now + 1e10}, null,
          ${JSON.stringify(model)})`;
      for (const id of photoIds) {
        database.run`
          insert into photos values (${customerId}, ${id}, '', 4000, 3000, ${`${id}.jpg`})`;
      }
    }
  });
}

async function signIn(basePath: string): Promise<string> {
  const { email = '', password = '' } = sampleCustomers[0] ?? {};
  const body = new URLSearchParams({ email, password, url: 'designer-mobile-client://' });
  const response = await fetch(`${basePath}/login`, { method: 'POST', body, redirect: 'manual' });
  return new URL(response.headers.get('location') ?? '').searchParams.get('sid') ?? '';
}

/** The median of some rounds, in milliseconds. */
async function measure(work: () => Promise<Response>): Promise<number> {
  const times: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const start = performance.now();
    const response = await work();
    await response.arrayBuffer();
    if (!response.ok) throw new Error(`${response.status} ${response.url}`);
    times.push(performance.now() - start);
  }
  return times.sort((one, other) => one - other)[rounds / 2] ?? 0;
}

async function measureAll({ addresses, shop }: RunningShop): Promise<Record<string, number>> {
  const [basePath = ''] = addresses;
  const headers = {
    'X-Authentication': await signIn(basePath),
    'Content-Type': 'application/json',
  };
  const root = `${basePath}/api/secure/project`;
  const row = shop.database.get<{ id: string; model: string }>`
    select id, model from projects limit 1`;
  if (!row) throw new Error('There is no project to measure.');
  const project = `${root}/${row.id}`;
  const photoIds = (JSON.parse(row.model) as ProjectModel).resources.map(({ id }) => id);
  const ask =
    (url: string, method = 'GET', body?: string) =>
    () =>
      fetch(url, { method, headers, ...(body && { body }) });
  return {
    'list the projects': await measure(ask(root)),
    'open a project': await measure(ask(project)),
    'save a project': await measure(
      ask(`${project}/updateCloudProject?force=true`, 'PUT', row.model),
    ),
    'find missing photos': await measure(ask(`${project}/resources/missing`)),
    'addresses of 100 photos': await measure(
      ask(`${project}/resources/scaled/downloadUrls/all`, 'POST', JSON.stringify(photoIds)),
    ),
    'version of all resources': await measure(
      ask(`${basePath}/api/public/resource/all/latest/versionInfo`),
    ),
  };
}

async function timed<Answer>(work: () => Promise<Answer>): Promise<[Answer, number]> {
  const start = performance.now();
  return [await work(), performance.now() - start];
}

const [first, firstStart] = await timed(() => startShop(settings));
addProjects(first, 1);
await measureAll(first);
const small = await measureAll(first);
addProjects(first, projectCount - 1);
const large = await measureAll(first);
await first.close();
const [second, secondStart] = await timed(() => startShop(settings));
await second.close();
rmSync(dataFolder, { recursive: true });

const rounded = (time: number | undefined) => `${(time ?? 0).toFixed(1)} ms`;
console.table(
  Object.fromEntries(
    Object.entries(small).map(([name, time]) => [
      name,
      { '1 project': rounded(time), '1,000 projects': rounded(large[name]) },
    ]),
  ),
);
console.log(`First start ${rounded(firstStart)}, second start ${rounded(secondStart)}`);
process.exit();
