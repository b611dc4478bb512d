import { MM } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import {
  toLayoutSettings,
  DEFAULT_DESIGN_SETTINGS,
  type LayoutSettings,
} from '@/model/design-settings';
import { BorderType, ImageTag, placementForPhoto } from '@/model/image-placement';
import type { PageLayout, Section } from '@/model/project/layout';
import { NO_FILTERS, type PlaceableResource } from '@/model/project/library';
import type { PageResource } from '@/model/project/stored-project';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { layoutSettingsToBackend, layoutSettingsToFrontend } from './layout-settings-mapping';
import {
  libraryFromBackendProject,
  libraryToBackendResources,
  placedImageToFrontend,
} from './library-mapping';
import { pagesToBackend, pagesToFrontend } from './pages-mapping';
import { PageResourceToFrontendMapper } from './resource-mappers';
import { sectionsToBackend, sectionsToFrontend } from './sections-mapping';

const asFile = <Stored>(stored: Stored) => JSON.parse(JSON.stringify(stored)) as Stored;

const product = newProductData(newProduct('BOOK', { layoutStyleResizeFactor: 0.5 }));
const photo = newPhotoEntry(
  'photo',
  { size: 0, dateAdded: 1 },
  { tags: [ImageTag.DOUBLE_PAGE_IMAGE] },
);
const copy = { ...photo, id: 'copy', selected: false, tags: [], fillsSpread: true };
const title: PlaceableResource = {
  id: 'title',
  resource: {
    id: 'text',
    type: ResourceType.SIMPLE_TEXT_RESOURCE,
    text: 'By the sea',
    fontColor: '#123456',
    fontFamily: 'lv-Lora',
    rotation: 0 as never,
    isRaisedPrint: true,
  },
  imagePlacement: placementForPhoto({ exif: { width: 4, height: 3 } }),
  selected: true,
  tags: [],
};

function pageOf(id: string, ...entries: readonly string[]): PageLayout {
  const placement = { width: MM(40), height: MM(30), centerX: MM(20), centerY: MM(15) };
  return {
    id,
    resources: entries.map((placeableResourceId) => ({ placeableResourceId, placement })),
    layoutRegionSetId: 'set',
    backgroundColors: ['#ffffff'],
  };
}

describe('an automatic project', () => {
  const library = [copy, photo, title];
  const pages = [pageOf('cover', 'title'), pageOf('page', 'photo')];

  it('comes back from its file, with what lies on no page at the end', () => {
    const stored = asFile({
      ...pagesToBackend(library, { layout: { pages } }),
      resources: libraryToBackendResources(library),
    });
    expect(stored.resources).toHaveLength(2);
    const resourceOf = (pageResource: PageResource) => {
      const resource = stored.resources.find(({ id }) => id === pageResource.resourceId);
      return PageResourceToFrontendMapper.map(resource as never, pageResource);
    };
    const resources = new Map(
      stored.pageResources.map((each) => [each.resourceId, resourceOf(each)]),
    );

    expect(libraryFromBackendProject(stored, resources)).toEqual([title, photo, copy]);
    expect(pagesToFrontend(stored.pages, stored.pageResources)).toEqual(pages);
  });

  it('that lacks something it refers to is told apart from other failures', () => {
    expect(() => pagesToBackend([], { layout: { pages } })).toThrow(/corrupted: referenced image/);
    const stored = pagesToBackend(library, { layout: { pages } });
    expect(() => pagesToFrontend(stored.pages, [])).toThrow(/corrupted: Referenced page resource/);
    expect(() => libraryFromBackendProject(stored, new Map())).toThrow(/corrupted/);
  });

  it('forgets the tags of backgrounds and has one list for no filters', () => {
    const [stored] = pagesToBackend([photo], {}).pageResources as [PageResource];
    const tags = ['BACKGROUND_IMAGE_FULL', 'DOUBLE_PAGE_IMAGE'] as const;
    const read = placedImageToFrontend({ ...asFile(stored), tags }, photo.resource);
    expect(read.tags).toEqual([ImageTag.DOUBLE_PAGE_IMAGE]);
    expect(read.filters).toBe(NO_FILTERS);
  });
});

describe('the sections of an automatic project', () => {
  const colors = { borderColor: '#000000', fontColor: '#111111', backgroundColor: '#eeeeee' };
  const layoutSettings: LayoutSettings = {
    ...toLayoutSettings(DEFAULT_DESIGN_SETTINGS, 0.5),
    ...colors,
    title: 'Day one',
    isCustomStyle: true,
  };
  const section: Section = {
    id: 's',
    items: ['b', 'a'],
    selected: true,
    startPage: 4,
    layoutSettings,
  };
  const plain: Section = { id: 't', items: [], selected: false };

  it('come back under new ids, with the looks of their own', () => {
    const stored = asFile(sectionsToBackend([section, plain], [], product));
    const read = sectionsToFrontend(stored);
    const isCustomColorCombination = false;
    expect(read).toEqual([
      {
        ...section,
        id: read[0]?.id,
        layoutSettings: { ...layoutSettings, isCustomColorCombination },
      },
      { ...plain, id: read[1]?.id },
    ]);
    expect(read[0]?.id).not.toBe('s');
  });

  it('tell the shop which look was chosen', () => {
    const styles = [{ name: 'SUMMER', style: DEFAULT_DESIGN_SETTINGS }];
    const [, plainStatistics] = sectionsToBackend([section, plain], styles, product);
    const nameWith = (known: typeof styles) =>
      sectionsToBackend([section], known, product)[0]?.statistics;
    expect(nameWith(styles)).toEqual({
      predefinedStyleName: 'SUMMER',
      borderThickness: 'THIN',
      spaceBetweenPhotos: 'SMALL',
      photosPerPage: 'MORE',
    });
    expect(nameWith([])?.predefinedStyleName).toBe('CUSTOM');
    expect(plainStatistics?.statistics).toEqual({});
  });

  it('have no designed borders', () => {
    const stored = layoutSettingsToBackend(layoutSettings);
    const borderStyle = { type: 'COMPLEX', width: 2, color: '#aa0000' } as const;
    expect(layoutSettingsToFrontend({ ...stored, borderStyle })).toMatchObject({
      borderStyle: BorderType.NONE,
      borderSize: 2,
      borderColor: '#aa0000',
    });
  });
});
