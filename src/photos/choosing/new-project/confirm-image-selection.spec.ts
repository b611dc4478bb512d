import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { Subject } from 'rxjs';
import { Err, Ok } from '@/core/result';
import { setAppTenantAndLocale } from '@/core/tenant';
import type { LoadedPhoto } from '@/model/project/photo';
import { ProjectCreatorService } from '@/products/creation/project-creator-service';
import { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { newPhoto } from '../../testing/photo-fixture';
import { ImageSelectionPersistor, ImageSelectionQuery } from '../image-selection-store';
import {
  type PostImageSelectionFinalizer,
  PostImageSelectionConfigurationFinalizers,
} from '../post-image-selection-finalizer';
import { ConfirmImageSelectionAction } from './confirm-image-selection-action';
import {
  ImageSelectionTab,
  MobileImageSelectionPersistor,
  MobileImageSelectionQuery,
} from './mobile-image-selection-store';

const photos = [3, 1, 2].map((day) =>
  newPhoto(`day ${day}`, { creationDate: day, exif: { dateTaken: day } }),
);
const resources = { photos, errors: [] };
const idsOf = (list: readonly LoadedPhoto[]) => list.map(({ id }) => id);

const leavesOutFirst: PostImageSelectionFinalizer = {
  supportsProduct: () => true,
  postImageSelection: (chosen) =>
    Promise.resolve(
      new Ok({ type: 'continue', value: { ...chosen, photos: chosen.photos.slice(1) } }),
    ),
};
const copiesFirst: PostImageSelectionFinalizer = {
  supportsProduct: () => true,
  postImageSelection: ({ photos: [first], errors }) => {
    const copies = first ? [first, { ...first, id: 'copy' }] : [];
    return Promise.resolve(new Ok({ type: 'continue', value: { photos: copies, errors } }));
  },
};
const answering = (
  result: Awaited<ReturnType<PostImageSelectionFinalizer['postImageSelection']>>,
): PostImageSelectionFinalizer => ({
  supportsProduct: () => true,
  postImageSelection: () => Promise.resolve(result),
});

function start(...finalizers: readonly PostImageSelectionFinalizer[]) {
  setAppTenantAndLocale('AT', 'de_AT');
  const createProject = vi.fn<ProjectCreatorService['createProject']>(() =>
    Promise.resolve(['photobook']),
  );
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      { provide: ProjectCreatorService, useValue: { createProject } },
      { provide: PostImageSelectionConfigurationFinalizers, useValue: finalizers },
    ],
  });
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(newProductData(newProduct('BOOK')));
  TestBed.inject(MobileImageSelectionPersistor).setSelectedTab(ImageSelectionTab.MANUAL);
  const { confirm } = TestBed.inject(ConfirmImageSelectionAction);
  return {
    confirm: confirm.bind(TestBed.inject(ConfirmImageSelectionAction)),
    selected: () => idsOf(TestBed.inject(ImageSelectionQuery).selectedPhotos()),
    created: () => createProject.mock.calls.map(([request]) => idsOf(request.resources)),
    address: () => TestBed.inject(Router).url,
    tab: () => TestBed.inject(MobileImageSelectionQuery).selectedTab$.value,
  };
}

describe('confirmed photos', () => {
  it('become a project', async () => {
    const { confirm, created, address } = start(leavesOutFirst, leavesOutFirst);
    await confirm({ type: 'new', resources, withAi: false });
    expect(created()).toEqual([['day 2']]);
    expect(address()).toBe('/photobook');
  });

  it('are analysed first, sorted as they came, and can still be chosen anew', async () => {
    const { confirm, created, selected, address, tab } = start();
    const [sortBy, sortOrder] = [ResourceSortBy.DATE, SortOrder.DESC];
    await confirm({ type: 'new', resources, withAi: true, sortBy, sortOrder });
    expect(selected()).toEqual(['day 3', 'day 2', 'day 1']);
    expect([created(), address(), tab()]).toEqual([
      [],
      '/image-analysis',
      ImageSelectionTab.MANUAL,
    ]);
  });

  it.each([true, false])(
    'lead nowhere once nobody waits any more, analysed: %s',
    async (withAi) => {
      const { confirm, address } = start();
      const code = new Subject<Routes>();
      TestBed.inject(Router).resetConfig([{ path: '**', loadChildren: () => code }]);
      const departure = new AbortController();
      const end = confirm({ type: 'new', resources, withAi }, departure.signal);
      await vi.waitFor(() => expect(code.observed).toBe(true));
      departure.abort();
      await end;
      code.next([{ path: '**', children: [] }]);
      await TestBed.inject(ApplicationRef).whenStable();
      expect(address()).toBe('/');
    },
  );

  it('may be some of those that are already there', async () => {
    const { confirm, created } = start();
    TestBed.inject(ImageSelectionPersistor).setChosenPhotos(resources);
    await confirm({ type: 'loaded', ids: ['day 2', 'gone', 'day 3'], withAi: false });
    expect(created()).toEqual([['day 3', 'day 2']]);
  });

  it('become a project with all copies that the last question made of them', async () => {
    const { confirm, created } = start(copiesFirst);
    TestBed.inject(ImageSelectionPersistor).setChosenPhotos(resources);
    await confirm({ type: 'loaded', ids: ['day 1', 'day 2'], withAi: false });
    expect(created()).toEqual([['day 1', 'copy']]);
    expect(idsOf(TestBed.inject(ImageSelectionQuery).photos())).toEqual([...idsOf(photos), 'copy']);
  });

  it('stay unused when the customer steps back from the last question or it fails', async () => {
    const refused = start(answering(new Ok({ type: 'cancel' })), leavesOutFirst);
    await refused.confirm({ type: 'new', resources, withAi: false });
    expect([refused.selected(), refused.created(), refused.address()]).toEqual([[], [], '/']);

    TestBed.resetTestingModule();
    const failed = start(answering(new Err('no months')));
    await expect(failed.confirm({ type: 'new', resources, withAi: false })).rejects.toThrow();
    expect(failed.selected()).toEqual([]);
  });
});
