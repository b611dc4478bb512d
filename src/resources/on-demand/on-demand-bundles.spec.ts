import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { OnDemandBundle, OnDemandFileType } from '@/backend/rest/models';
import { OnDemandBundlesPersistor } from './on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from './on-demand-bundles-query';

type Files = Readonly<Record<string, OnDemandFileType>>;

const CLIPART_FILES: Files = {
  preview: 'PreviewImage',
  drawing: 'ClipartSVG',
  facts: 'ClipartMetadata',
};

function bundle(id: string, files: Files, changes: Partial<OnDemandBundle> = {}): OnDemandBundle {
  return {
    id,
    type: 'Clipart',
    status: 'ACTIVE',
    categories: ['TRAVEL'],
    filesIds: Object.keys(files),
    mandatory: false,
    assetFileName: id,
    productKeyGlobs: [],
    ...changes,
  };
}

const filesOf = (files: Files) =>
  Object.entries(files).map(([id, type]) => ({
    id,
    type,
    url: '',
    size: 1,
    version: 1,
    mimeType: 'image/png',
  }));

function load(files: Files, ...bundles: readonly OnDemandBundle[]): OnDemandBundlesQuery {
  const info = { bundles, files: filesOf(files), categories: [] };
  TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload(info);
  return TestBed.inject(OnDemandBundlesQuery);
}

const idsOf = (bundles: readonly { readonly bundleId: string }[]) =>
  bundles.map(({ bundleId }) => bundleId);

describe('bundles', () => {
  it('count as downloaded when they came with others, and stay so until the shop drops them', () => {
    const files: Files = { ...CLIPART_FILES, extra: 'PreviewImage' };
    const bundles = [
      bundle('needed', CLIPART_FILES, { mandatory: true }),
      bundle('shares', { preview: 'PreviewImage' }),
      bundle('missing', { extra: 'PreviewImage' }),
    ];
    const query = load(files, ...bundles);
    const downloaded = () => query.allDownloaded().map(({ id }) => id);
    expect(downloaded()).toEqual(['needed', 'shares']);

    const persistor = TestBed.inject(OnDemandBundlesPersistor);
    persistor.markBundlesAsDownloaded(filesOf(files), [bundle('missing', files)]);
    expect(query.requireBundleFileIdsOf('missing').value).toHaveLength(4);
    load(files, bundle('missing', CLIPART_FILES, { status: 'SOFT_DELETED' }));
    expect(downloaded()).toEqual(['missing']);
  });

  it('change nothing when the shop names a file that it does not have', () => {
    const query = load(CLIPART_FILES, bundle('clipart', CLIPART_FILES));
    expect(() => load({}, bundle('broken', CLIPART_FILES))).toThrow(
      'corrupted on-demand-resource state. missing file preview for resource bundle broken',
    );
    expect(query.all().map(({ id }) => id)).toEqual(['clipart']);
  });

  it('are offered by category and product unless withdrawn or incomplete', () => {
    const query = load(
      CLIPART_FILES,
      bundle('for-books', CLIPART_FILES, { productKeyGlobs: ['PB_*'] }),
      bundle('for-all', CLIPART_FILES, { categories: ['NATURE'] }),
      bundle('withdrawn', CLIPART_FILES, { status: 'SOFT_DELETED' }),
      bundle('incomplete', { preview: 'PreviewImage' }),
    );
    const category = signal<string | undefined>(undefined);
    const productKey = signal<string | undefined>('PB_A4');
    const offered = query.clipartSignal.allBundlesIncludingNotDownloaded(category, productKey);
    expect(idsOf(offered())).toEqual(['for-all', 'for-books']);
    productKey.set('CAL_A3');
    expect(idsOf(offered())).toEqual(['for-all']);
    category.set('TRAVEL');
    expect(offered()).toEqual([]);

    expect(query.clipart.requireBundle('withdrawn').value).toMatchObject({
      fileIds: { clipartSvgId: 'drawing' },
    });
    expect(() => query.background.requireBundle('for-all').value).toThrow(
      'required bundle of type Background but got Clipart',
    );
  });
});
