import { TestBed } from '@angular/core/testing';
import { newBook } from '@/analysis/layout/testing/layout-products';
import { isPhotoEntry } from '@/model/project/library';
import { LibraryPersistor } from '@/photos/library/library-store';
import { ProductPricePersistor } from '@/products/prices/product-price-persistor';
import { UnfinishedOrders } from '@/projects/checkout/unfinished-orders';
import { ProjectCrudService } from '@/projects/saving/project-crud-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoDiskSpaceDialog } from '@/ui/dialogs/offline-dialogs';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { PhotobookRegistration } from '../project/photobook-registration';
import { SectionDesignSettingsActions } from '../section-design/section-design-settings-actions';
import { book, createBook, currentBook, newBookDevice } from '../testing/book-device';
import { PhotobookProductConverter } from './photobook-product-converter';

const large = { ...newBook({ attributes: { layoutStyleResizeFactor: 2 } }), key: 'LARGE' };
const thick = {
  ...newBook({ pageCounts: [24, 28], attributes: { minimumResolution: 150 } }),
  key: 'THICK',
};
const device = newBookDevice([book, large, thick]);
const designOf = () => TestBed.inject(PhotobookPersistedDesignSettingsQuery).settings();
const photoIdsOf = ({ library }: ReturnType<typeof currentBook>) =>
  library.filter(isPhotoEntry).map(({ id }) => id);
const spreads = () =>
  currentBook()
    .library.filter(({ fillsSpread }) => fillsSpread)
    .map(({ id }) => id);
const convert = (target = large) =>
  TestBed.inject(PhotobookProductConverter).convertProjectTo(target);

beforeEach(async () => {
  await device.start();
  await createBook();
  TestBed.inject(ProjectDesignSettingsActions).setTitle('Sea');
  TestBed.inject(ProjectDesignSettingsActions).forcePersist();
  const sectionDesign = TestBed.inject(SectionDesignSettingsActions);
  sectionDesign.loadDataFromStore(currentBook().sections[0]?.id ?? '');
  sectionDesign.setTitle('Day 1');
  sectionDesign.persist();
  TestBed.inject(PhotobookRegistration).setProjectStore();
});

describe('a book in another format', () => {
  it('looks the same, and the old one stays among the saved projects', async () => {
    const before = currentBook();
    const design = designOf();
    await convert();
    const after = currentBook();
    expect([after.productKey, after.name, after.contentVersion]).toEqual(['LARGE', 'Sea', 0]);
    expect(designOf()).toEqual(design);
    const margins = [after.layoutSettings, after.sections[0]].map(
      (each) => each?.layoutSettings?.outerWhitespace,
    );
    expect(margins).toEqual([10, 10]);
    expect(photoIdsOf(after)).toEqual(photoIdsOf(before));
    expect(after.id).not.toBe(before.id);
    const isSaved = TestBed.inject(ProjectCrudService).hasExistingSave(before.id, true);
    expect(await isSaved).toBe(true);
  });

  it('knows what the shop has of the old one, which may lie in the cart', async () => {
    const orders = TestBed.inject(UnfinishedOrders);
    await orders.keep(await TestBed.inject(PhotobookRegistration).toStored(), 'copy');
    await convert();
    expect(await orders.orderOf(currentBook().id)).toMatchObject({ cartProjectId: 'copy' });
  });

  it('costs what was said before', async () => {
    TestBed.inject(ProductPricePersistor).loadProductPriceData({
      products: large.productVariants.map(({ key }, index) => ({
        productKey: key,
        prices: [{ price: 30 + index, validFrom: '2026-01-01', priceUnit: 'PIECE' }],
      })),
    });
    const price = await TestBed.inject(PhotobookProductConverter).priceIn(large);
    expect(price?.totalPrice).toBeGreaterThan(30);
    await convert();
    expect(price?.priceLines).toMatchObject([{ variantKey: currentBook().productVariantKey }]);
  });

  it('has photos across both pages where it needs them, but none that was taken back', async () => {
    await convert(thick);
    const [takenBack = ''] = spreads();
    expect(spreads()).toHaveLength(4);
    TestBed.inject(LibraryPersistor).placePhotoOnNormalPage(takenBack);
    await convert();
    expect(spreads()).toEqual([]);
    await convert(thick);
    expect(spreads()).toHaveLength(4);
    expect(spreads()).not.toContain(takenBack);
  });

  it('comes only after the old one was saved', async () => {
    const makeRoom = device.fillDisk();
    const before = currentBook();
    device.dialogs.expect(NoDiskSpaceDialog, () => DialogResult.Cancel);
    await convert();
    makeRoom();
    expect(currentBook()).toEqual(before);
  });
});
