import { unzipSync, type Unzipped, type UnzipFileInfo } from 'fflate';
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
import type { BundleFileType, ContentBundle, ContentBundleFile } from '../content-types.ts';
import { storeBundle } from '../resources/store-content.ts';
import { faultsOf } from '../seeding/check-bundles.ts';
import { ShopError } from '../server/errors.ts';
import type { Shop } from '../shop.ts';

const productKey = v.string();
const texts = v.array(v.string());
/** The editor leaves out layouts without all of this. */
const layout = v.looseObject({
  id: v.string(),
  productKey,
  contentLayoutId: v.string(),
  contentLayoutIds: v.pipe(texts, v.nonEmpty()),
  singlePageLayout: v.boolean(),
  resources: v.array(v.looseObject({ id: v.string(), type: v.string() })),
  pageResources: v.array(
    v.looseObject({
      id: v.string(),
      resourceId: v.string(),
      framePlacement: v.object({
        centerX: v.number(),
        centerY: v.number(),
        width: v.number(),
        height: v.number(),
      }),
      frameRotation: v.number(),
      modificationFlags: texts,
      imageStyle: v.looseObject({ filters: v.array(v.unknown()) }),
      imageTransform: v.looseObject({}),
      tags: texts,
      addOns: v.array(v.unknown()),
    }),
  ),
});
const template = v.looseObject({
  productKey,
  pageTemplates: v.pipe(
    v.array(v.looseObject({ template: layout, previewFileId: v.string() })),
    v.nonEmpty(),
  ),
  marketingImageFileIds: texts,
});
const calendarium = v.looseObject({ modelVersion: v.number(), productKey });

const category = 'STUDIO';
const largestDesign = 256 * 1024 * 1024;

/** Makes bundles of what designers export from the editor; answers the new bundles' ids. */
export function importDesign(shop: Shop, bytes: Uint8Array): readonly string[] {
  const bundles = bundlesIn(openZip(bytes, largestDesign));
  const faults = bundles.flatMap(faultsOf);
  if (bundles.length === 0 || faults.length > 0) throw unknownDesign(faults.join('; '));
  const taken = idsOfOurFiles(shop);
  if (bundles.some(({ files }) => files.some(({ id }) => taken.has(id)))) {
    throw unknownDesign('It has the ids of another design.');
  }
  shop.database.transaction(() => {
    const now = new Date();
    for (const bundle of bundles) storeBundle(shop.database, bundle, { now, imported: true });
  });
  shop.contentChanged();
  return bundles.map(({ id }) => id);
}

/** An import may replace an earlier one, but none of the shop's own designs. */
function idsOfOurFiles({ database }: Shop): ReadonlySet<string> {
  const rows = database.all<{ readonly id: string }>`
    select value as id from bundles, json_each(bundles.file_ids) where imported = 0`;
  return new Set(rows.map(({ id }) => id));
}

const unknownDesign = (message = 'This is no exported design.') =>
  new ShopError(400, 'design.unknown', message);

/** A small zip can unpack to more than the machine holds. */
function openZip(bytes: Uint8Array, largest: number): Unzipped {
  let size = 0;
  const filter = ({ originalSize }: UnzipFileInfo) => (size += originalSize) <= largest;
  try {
    const files = unzipSync(bytes, { filter });
    if (size <= largest) return files;
  } catch {
    // What cannot be unpacked is refused like what is too large.
  }
  throw unknownDesign();
}

/** The export of a cover holds one zip for each width of the spine. */
function bundlesIn(files: Unzipped): readonly ContentBundle[] {
  const inner = Object.entries(files).filter(([name]) => name.endsWith('.zip'));
  if (inner.length === 0) return designIn(files);
  const largest = largestDesign / inner.length;
  return inner.flatMap(([, bytes]) => designIn(openZip(bytes, largest)));
}

function designIn(files: Unzipped): readonly ContentBundle[] {
  if (files['calendarium.json']) return [calendariumBundle(files, files['calendarium.json'])];
  if (!files['template.json']) return [];
  const content = parse(files['template.json']);
  return v.is(v.object({ pageTemplates: v.unknown() }), content)
    ? [templateBundle(files, v.parse(template, content))]
    : [layoutBundle(files, content)];
}

function parse(bytes: Uint8Array): unknown {
  try {
    return JSON.parse(Buffer.from(bytes).toString('utf8'));
  } catch {
    throw unknownDesign();
  }
}

function layoutBundle(files: Unzipped, content: unknown): ContentBundle {
  const { id, productKey } = v.parse(layout, content);
  return bundle('Layout', productKey, [
    picture('LayoutPreviewImage', files, 'screenshot.png'),
    json('LayoutJSON', content, id),
  ]);
}

function calendariumBundle(files: Unzipped, bytes: Uint8Array): ContentBundle {
  const content = v.parse(calendarium, parse(bytes));
  return bundle('Calendarium', content.productKey, [
    picture('PreviewImage', files, 'screenshot.webp'),
    json('CalendariumJSON', content),
  ]);
}

function templateBundle(files: Unzipped, content: v.InferOutput<typeof template>): ContentBundle {
  const pages = content.pageTemplates.map(({ previewFileId }) =>
    picture('TemplatePagePreviewImage', files, `${previewFileId}.png`, previewFileId),
  );
  const [first] = content.pageTemplates;
  const title = `${first?.previewFileId}.png`;
  const marketing = picture('TemplateMarketingImage', files, title);
  return bundle('Template', content.productKey, [
    json('TemplateMetadata', {}),
    picture('TemplateProjectPreviewImage', files, title),
    json('TemplateJSON', { ...content, marketingImageFileIds: [marketing.id] }),
    ...pages,
    marketing,
  ]);
}

function bundle(
  type: ContentBundle['type'],
  productKey: string,
  files: readonly ContentBundleFile[],
): ContentBundle {
  const id = randomUUID();
  return {
    id,
    type,
    files,
    status: 'ACTIVE',
    categories: [category],
    mandatory: type !== 'Template',
    assetFileName: `${productKey}, imported ${new Date().toISOString()}`,
    productKeyGlobs: type === 'Layout' ? [] : [productKey],
  };
}

const json = (type: BundleFileType, content: unknown, id: string = randomUUID()) =>
  ({ id, type, mimeType: 'application/json', content }) as const;

function picture(
  type: BundleFileType,
  files: Unzipped,
  name: string,
  id: string = randomUUID(),
): ContentBundleFile {
  const content = files[name];
  if (!content) throw unknownDesign(`${name} is missing.`);
  return { id, type, mimeType: name.endsWith('.webp') ? 'image/webp' : 'image/png', content };
}
