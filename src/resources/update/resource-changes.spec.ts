/*
 * Checks which work is derived from a resource tree and from on-demand files, without downloading
 * anything. Small builders make the input; the first group calls changesOfTree directly, the
 * second a service created without an injector. Expectations name just the fields that matter, but
 * lists are compared whole, so an additional change or another order fails.
 */
import type { ResourceVersionInfo } from '@/backend/rest/models';
import { DownloadType, MAX_ZIP_SIZE } from './resource-change';
import { changesOfTree } from './static-resource-changes';
import { VersionedResourceChangeService } from './versioned-resource-change-service';

/**
 * The checksum follows the version, so a new version differs in both.
 */
const leaf = (resourceId: string, size: number, version = '1'): ResourceVersionInfo => ({
  resourceId,
  version,
  size,
  url: `/${resourceId}`,
  mimeType: 'image/png',
  checksum: version,
  children: [],
});

const pack = (size: number, ...children: readonly ResourceVersionInfo[]): ResourceVersionInfo => ({
  ...leaf('pack', size),
  mimeType: 'application/zip',
  children,
});

const file = (id: string, version: number, size = 1) =>
  ({ id, version, size, type: 'PreviewImage', url: `/${id}`, mimeType: 'image/png' }) as const;

describe('a package', () => {
  const MEGABYTE = 1024 * 1024;

  // Half of 4 megabytes is 2, so exactly 2 changed ones suffice and one byte less does not. The
  // next pair tests the upper limit: one byte above it forbids the package, although more than
  // half has changed.
  it.each([
    { size: 4 * MEGABYTE, changed: 2 * MEGABYTE, isWhole: true },
    { size: 4 * MEGABYTE, changed: 2 * MEGABYTE - 1, isWhole: false },
    { size: MAX_ZIP_SIZE, changed: 3 * MEGABYTE, isWhole: true },
    { size: MAX_ZIP_SIZE + 1, changed: 3 * MEGABYTE, isWhole: false },
    { size: 0, changed: 1, isWhole: false },
  ])('of $size bytes is fetched whole for $changed changed ones: $isWhole', (sizes) => {
    // Unchanged, so its 7 megabytes must not count. If they did, the second row would fetch the
    // package whole.
    const old = leaf('old', 7 * MEGABYTE);
    const existing = [{ id: 'old', version: '1', checksum: '1' }];
    const changes = changesOfTree(existing, pack(sizes.size, leaf('new', sizes.changed), old));
    const packageDownload = expect.objectContaining({
      downloadType: DownloadType.Zip,
      downloadUrl: '/pack',
      files: [expect.objectContaining({ id: 'new' })],
      metadataOnly: [expect.objectContaining({ id: 'pack' })],
    });
    const singleDownload = expect.objectContaining({ downloadUrl: '/new' });
    const packageRecord = expect.objectContaining({ type: 'metadata-update' });
    // Without the package download its record still has to change, and it comes after the file.
    expect(changes).toEqual(sizes.isWhole ? [packageDownload] : [singleDownload, packageRecord]);
  });

  it('that has become empty breaks no update', () => {
    // Without children the package is treated as a leaf, but its type has no content, so only its
    // record is left to update.
    expect(changesOfTree([], pack(22))).toEqual([
      expect.objectContaining({ type: 'metadata-update' }),
    ]);
  });
});

describe('design bundles', () => {
  const service = new VersionedResourceChangeService();

  it('bring files of downloaded and mandatory bundles, and lose what nobody offers', async () => {
    const bundle = (id: string, mandatory = false) => ({
      id,
      mandatory,
      type: 'Clipart' as const,
      status: 'ACTIVE' as const,
      categories: [],
      filesIds: [`${id}-file`],
      assetFileName: id,
      productKeyGlobs: [],
    });
    const bundles = [bundle('used'), bundle('needed', true), bundle('unused')];
    const files = bundles.map(({ id }) => file(`${id}-file`, 2));
    // The empty package adds a change without files, which the flatMap below skips.
    const changes = await service.calculateChangesForInitialDownload(
      [{ id: 'gone', version: 1, downloadUrl: '/gone', mimeType: 'image/png' }],
      [bundle('used')],
      { bundles, files, categories: [] },
      pack(0),
    );
    expect(changes.flatMap((change) => ('files' in change ? change.files : []))).toEqual([
      expect.objectContaining({ id: 'gone' }),
      expect.objectContaining({ id: 'used-file' }),
      expect.objectContaining({ id: 'needed-file' }),
    ]);
  });

  it('come in one package at first and one by one later', () => {
    const files = ['a', 'b', 'c'].map((id) => file(id, 2, 100));
    const packages = [{ url: '/package', size: 200, filesIds: ['a', 'b', 'c'] }];
    const info = { bundles: [], files, packages, categories: [] };
    // Versions that are not given count as 1. A change without an address would show up as false
    // and fail the comparison.
    const urlsFor = (...versions: readonly number[]) => {
      const existing = files.map(({ id }, index) => ({ id, version: versions[index] ?? 1 }));
      const changes = service.calculateExistingOnDemandResourceChanges(existing, [], info);
      return changes.map((change) => 'downloadUrl' in change && change.downloadUrl);
    };
    expect(urlsFor(1, 1, 1)).toEqual(['/package']);
    // One changed file of 100 bytes is exactly half of the package of 200, which still brings the
    // package.
    expect(urlsFor(2, 1, 2)).toEqual(['/package']);
    expect(urlsFor(2, 2, 2)).toEqual([]);
    // The info holds this same array, so the service sees the new file. Its 99 bytes are less than
    // half of 200, and it comes alone.
    files[1] = file('b', 3, 99);
    expect(urlsFor(2, 2, 2)).toEqual(['/b']);
  });

  it('that share a file download it once, and only in a new version', () => {
    // The checksum differs from that of the requested file, which has none, yet no download is
    // expected: here the version alone decides.
    const existing = [{ id: 'same', version: 1, checksum: 'other' }];
    const requested = [file('shared', 1), file('same', 1), file('shared', 1)];
    const changes = service.calculateChangesForAdditionalOnDemandDownload(existing, requested);
    expect(changes).toEqual([expect.objectContaining({ downloadUrl: '/shared' })]);
  });
});
