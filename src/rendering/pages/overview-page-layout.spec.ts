import { MM } from '@/core/geometry/units';
import type { PageLayout } from '@/model/project/layout';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import type { ContentArea, ContentLayout } from '@/products/catalogue/page-geometry';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { assignPageResourcesToDesignRegions } from './overview-page-layout';

const photo = newPhotoEntry('photo');

function pageOf(id: string, placeableResourceId: string): PageLayout {
  const placement = { width: MM(40), height: MM(30), centerX: MM(20), centerY: MM(15) };
  return {
    id,
    resources: [{ placeableResourceId, placement }],
    layoutRegionSetId: 'set',
    backgroundColors: ['#ffffff'],
  };
}

describe('the pages of a book by cover and spread', () => {
  const layoutOf = (id: string, ...regions: readonly string[]) =>
    ({ id, designRegions: regions.map((region) => ({ id: region })) }) as unknown as ContentLayout;
  const contentLayouts = [layoutOf('cover', 'cover'), layoutOf('spread', 'left', 'right')];
  const areas = ['cover', 'spread', 'spread'].map((id) => ({ contentLayout: id }) as ContentArea);

  const assign = (pages: readonly PageLayout[], firstPage = 'left', starts: number[] = []) =>
    assignPageResourcesToDesignRegions(
      { pages },
      newProductData(newProduct('BOOK', { firstPage }), { contentLayouts }),
      areas,
      new Map([['photo', photo]]),
      starts.map((startPage) => ({ startPage })),
    );

  it('take their regions in order; a page without one holds up all that follow', () => {
    const idsOf = (spreads: ReturnType<typeof assign>) =>
      spreads.map(({ designRegions }) => designRegions.map(({ images }) => images.length));
    const right = pageOf('right', 'photo');
    expect(idsOf(assign([pageOf('cover', 'photo'), right, right]))).toEqual([[1], [0, 1], [0, 1]]);
    expect(idsOf(assign([pageOf('back', 'photo'), right]))).toEqual([[0], [0, 0], [0, 0]]);
    const [cover] = assign([pageOf('cover', 'photo')]);
    expect(cover?.designRegions[0]?.resources.get('photo')).toBe(photo);
    expect(cover?.background).toEqual({ left: '#ffffff', right: '#ffffff' });
  });

  it.each([
    ['left', [{}, { left: 1, right: 2 }, { left: 3 }]],
    ['right', [{}, { right: 1 }, { left: 2, right: 3 }]],
  ])('mark where sections start, with the first page on the %s', (side, markers) => {
    expect(assign([], side, [1, 2, 3]).map(({ sectionMarkers }) => sectionMarkers)).toEqual(
      markers,
    );
  });
});
