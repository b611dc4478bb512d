import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NEVER } from 'rxjs';
import { newBook } from '@/analysis/layout/testing/layout-products';
import { PX } from '@/core/geometry/units';
import { ImageTag } from '@/model/image-placement';
import { pageTagOf, toSelectedLibraryPhoto } from '@/model/project/library';
import type { PhotoBookProject } from '@/model/project/project';
import { TemporaryAddOnsPersistor } from '@/products/add-ons/temporary-add-ons';
import type { ProjectRequest } from '@/products/creation/project-creator';
import { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { ProjectDesignSettingsQuery } from '../design-settings/project-design-settings-query';
import { book, createBook, currentBook, newBookDevice, styles } from '../testing/book-device';
import { ApplyPhotobookProjectLayoutQuery } from '../project/photobook-layout';
import { PhotobookProjectCreator } from './photobook-project-creator';

const design = () => TestBed.inject(PhotobookPersistedDesignSettingsQuery).settings();
const photoIdsOf = (ids: readonly string[]) => {
  const library = new Map(currentBook().library.map((entry) => [entry.id, entry]));
  return ids.map((id) => library.get(id)?.resource.id);
};

async function create(request: Partial<ProjectRequest>) {
  const resources = newPhotos(14);
  const chosen = { product: book, addons: [], resources, withAi: false, ...request };
  await TestBed.inject(PhotobookProjectCreator).createProject(chosen);
  return currentBook().sections.map(({ items }) => photoIdsOf(items));
}

beforeEach(async () => {
  await newBookDevice().start();
});

describe('the chapters of a new book', () => {
  const first = newPhotos(14).map(({ id }) => id);

  it('are the days of the photos, in the chosen direction', async () => {
    expect(await create({})).toEqual([first.slice(0, 7), first.slice(7)]);
    expect(await create({ sortOrder: SortOrder.DESC })).toEqual([
      first.slice(7).reverse(),
      first.slice(0, 7).reverse(),
    ]);
  });

  /** The book takes only favourites. */
  function createWithFavorites(dayCount: number, isFavorite: (index: number) => boolean) {
    const resources = newPhotos(dayCount * 7).map((photo, index) => ({
      ...photo,
      exif: { ...photo.exif, isFavorite: isFavorite(index) },
    }));
    const maxNumberOfImages = resources.filter(({ exif }) => exif.isFavorite).length;
    const product = newBook({ pageCounts: [8], attributes: { maxNumberOfImages } });
    return create({ resources, product, withAi: true });
  }

  it('take in the days of which no photo is selected', async () => {
    const chapters = await createWithFavorites(4, (index) => Math.floor(index / 7) % 2 === 1);
    expect(chapters.map((chapter) => chapter.length)).toEqual([21, 7]);
  });

  it('leave a page for every photo, however many days there are', async () => {
    expect(await createWithFavorites(12, (index) => index % 7 === 0)).toHaveLength(8);
    const { layout, library } = currentBook();
    const items = layout.pages.flatMap(({ resources }) => resources);
    const placed = new Set(items.map(({ placeableResourceId }) => placeableResourceId));
    expect(library.filter(({ id, selected }) => selected && !placed.has(id))).toEqual([]);
  });

  it('are a single one for photos sorted by name', async () => {
    expect(await create({ sortBy: ResourceSortBy.FILENAME })).toEqual([first]);
  });
});

it('a book of all photos keeps those for which it has no room', async () => {
  const product = newBook({ pageCounts: [8], attributes: { maxNumberOfImages: 10 } });
  const selectedCount = () => {
    const selected = currentBook().library.filter((entry) => entry.selected);
    return new Set(selected.map(({ resource }) => resource.id)).size;
  };
  await create({ product });
  expect(selectedCount()).toBe(14);
  await create({ product, withAi: true });
  expect(selectedCount()).toBe(10);
});

describe('the design of a new book', () => {
  it('is the first one that suits the photos', async () => {
    await createBook(newPhotos(20));
    expect(design().style.picturesPerPage).toBe(styles.airy.style.picturesPerPage);
    await createBook(newPhotos(90));
    expect(design().style.picturesPerPage).toBe(styles.dense.style.picturesPerPage);
  });

  it('is what the customer has chosen while the photos were analysed', async () => {
    const actions = TestBed.inject(ProjectDesignSettingsActions);
    TestBed.inject(PhotobookProjectCreator).initializeAnalysisDesignSettings();
    actions.loadDataFromStore(true);
    actions.setStyle(styles.dense.style);
    actions.setCover('front', 'gallery-4');
    actions.persistIfNotInAnalysisMode();
    await createBook();
    expect(design().style.picturesPerPage).toBe(styles.dense.style.picturesPerPage);
    expect(photoIdsOf(design().frontCoverResourceIds)).toEqual(['gallery-4']);
    // Leaving the screen, which the customer still sees, must not design the new book once more.
    expect(TestBed.inject(ProjectDesignSettingsQuery).hasChanges()).toBe(false);
  });

  it.each<[string, (actions: ProjectDesignSettingsActions) => void, keyof typeof styles]>([
    ['suits the photos when only a title was typed', (actions) => actions.setTitle('Oma'), 'dense'],
    [
      'is the first one when that was tapped',
      (actions) => actions.setStyle(styles.airy.style),
      'airy',
    ],
  ])('has a style that %s', async (_when, choose, style) => {
    TestBed.inject(PhotobookProjectCreator).initializeAnalysisDesignSettings();
    const actions = TestBed.inject(ProjectDesignSettingsActions);
    actions.loadDataFromStore(true);
    choose(actions);
    await createBook(newPhotos(90));
    expect(design().style.picturesPerPage).toBe(styles[style].style.picturesPerPage);
  });

  it.each([
    ['was lost on the way', () => Promise.reject(new Error('offline')), () => undefined],
    ['is given up', () => NEVER, (router: Router) => router.currentNavigation()?.abort()],
    ['gives way', () => NEVER, (router: Router, to: number) => router.navigate(['photos', to])],
  ])('is there for the next try where the designer %s', async (_, loadChildren, leave) => {
    const router = TestBed.inject(Router);
    router.resetConfig([
      { path: 'photobook', loadChildren },
      { path: '**', children: [] },
    ]);
    TestBed.inject(PhotobookProjectCreator).initializeAnalysisDesignSettings();
    const actions = TestBed.inject(ProjectDesignSettingsActions);
    actions.loadDataFromStore(true);
    actions.setTitle('Für Oma');
    actions.setCover('front', 'gallery-4');
    for (let tries = 0; tries < 3; tries++) {
      await createBook();
      expect(design().title).toBe('Für Oma');
      expect(photoIdsOf(design().frontCoverResourceIds)).toEqual(['gallery-4']);
      const arrival = router.navigate(['photobook']).catch(() => false);
      await leave(router, tries);
      expect(await arrival).toBe(false);
    }
  });

  it('takes over the add-ons of a screen that is still open', async () => {
    const gold = newAddOnOption('GOLD');
    TestBed.inject(ProjectDesignSettingsActions).loadDataFromStore(true);
    TestBed.inject(TemporaryAddOnsPersistor).setSelectedAddOns([gold]);
    await createBook();
    expect(currentBook().selectedAddOns).toEqual([gold]);
  });

  it('lets some of few photos cover whole spreads, until there are more', async () => {
    const size = { width: PX(8000), height: PX(6000) };
    await createBook(newPhotos(6).map((each) => ({ ...each, exif: { ...each.exif, ...size } })));
    const spreads = ({ library }: Pick<PhotoBookProject, 'library'>) =>
      library.filter((entry) => pageTagOf(entry) === ImageTag.DOUBLE_PAGE_IMAGE).length;
    const small = currentBook();
    expect(spreads(small)).toBeGreaterThan(0);

    const added = newPhotos(20).map(toSelectedLibraryPhoto);
    const chapter = { id: 'more', items: added.map(({ id }) => id), selected: true };
    const large = TestBed.inject(ApplyPhotobookProjectLayoutQuery).calculateLayout(
      { ...small, library: [...small.library, ...added], sections: [...small.sections, chapter] },
      book,
    );
    expect(spreads(large)).toBe(0);
  });
});

it.each([
  ['cannot be laid out', { product: newBook({ pageCounts: [] }) }],
  ['nobody waits for any more', { signal: AbortSignal.abort() }],
])('a book that %s leaves the open one alone', async (_why, request) => {
  const before = await createBook();
  await expect(create(request)).rejects.toThrow();
  expect(currentBook()).toEqual(before);
});
