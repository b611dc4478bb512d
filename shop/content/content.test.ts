import { IntlMessageFormat } from 'intl-messageformat';
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ContentContext, ContentResource, Tenant } from '../content-types.ts';
import { findFaults } from '../seeding/check.ts';
import { missingTexts } from './check-texts.ts';
import { checkContent } from './check.ts';
import { buildContent } from './content.ts';
import { localeOf, tenants } from './language.ts';

const context: ContentContext = {
  appVersion: '1.0.0',
  tenants: tenants.map((tenant) => ({
    tenant,
    locale: localeOf[tenant],
    basePath: `http://${tenant.toLowerCase()}.example`,
  })),
  now: new Date(2026, 11, 30, 15, 0),
  sampleSeed: 1,
};

const content = await buildContent(context);

const resource = (resourceId: string, tenant: Tenant): ContentResource | undefined =>
  content.resources.find(
    (entry) =>
      entry.resourceId === resourceId &&
      (entry.tenants === 'all' || entry.tenants.includes(tenant)),
  );

test('The content fulfils what the application relies on', () => {
  assert.deepEqual(findFaults(content, context), []);
});

test('A shop whose pictures are missing does not open', () => {
  const resources = content.resources.filter((entry) => entry.resourceId !== 'onboarding-1');
  assert.throws(() => checkContent({ ...content, resources }), /onboarding-1/);
});

test('The content has a text for every key that the application uses', () => {
  assert.deepEqual(missingTexts(), []);
});

test('The content writes every text in a message format that can be read', () => {
  for (const tenant of tenants) {
    const texts = resource('i18n-<locale>', tenant)?.content as Record<string, string>;
    for (const [key, text] of Object.entries(texts)) {
      const locale = localeOf[tenant].replace('_', '-');
      assert.doesNotThrow(() => new IntlMessageFormat(text, locale), `${key} in ${tenant}`);
    }
  }
});

test('The content draws pictures whose parts all exist and that load fast', () => {
  const drawings = content.resources.filter((entry) => entry.mimeType === 'image/svg+xml');
  for (const { resourceId, content: drawing } of drawings) {
    const svg = String(drawing);
    const ids = new Set([...svg.matchAll(/ id="([^"]+)"/g)].map(([, id]) => id));
    const references = [...svg.matchAll(/(?:url\(|href=")#([\w-]+)/g)].map(([, id]) => id);
    assert.deepEqual(
      references.filter((id) => !ids.has(id)),
      [],
      resourceId,
    );
    assert.ok(svg.length < 80_000, `${resourceId} has ${svg.length} characters`);
  }
});

test('The content stays the same when nothing changes, so that devices download nothing again', async () => {
  const later = { ...context, now: new Date(2026, 11, 30, 22, 0) };
  assert.deepEqual(await buildContent(later), content);
});
