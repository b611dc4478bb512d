import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import { at, newDocument } from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { frameSlot, newPageLayout } from '../../testing/page-layouts';
import { PageLayoutGalleryQuery } from './page-layout-gallery-query';

it('leaves out layouts that cannot be read, and shows the others', async () => {
  const good = newPageLayout([frameSlot('frame', at(50, 50))], { contentLayoutIds: ['cover'] });
  const contents: Record<string, unknown> = {
    unfitting: { ...good, contentLayoutIds: undefined },
    good,
    empty: null,
    placeless: { ...good, pageResources: [{ id: 'frame' }] },
  };
  const bundles = Object.keys(contents).map((id) => ({
    bundleId: id,
    fileIds: { predefinedLayoutId: id, previewImageId: id },
  }));
  openDocument(newDocument(book), [
    {
      provide: OnDemandBundlesQuery,
      useValue: { pageLayoutsSignal: { downloadedBundles: () => signal(bundles) } },
    },
    {
      provide: StaticResourceService,
      useValue: { getJsonResourceContent: async (id: string) => contents[id] },
    },
  ]);
  const query = TestBed.inject(PageLayoutGalleryQuery);
  const shown = () => query.pageAwarePredefinedLayouts().map(({ id }) => id);
  await vi.waitFor(() => expect(shown()).toEqual(['good']));
});
