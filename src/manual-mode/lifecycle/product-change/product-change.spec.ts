import { TestBed } from '@angular/core/testing';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { KEEP_ASPECT_RATIO, SMART_LAYOUTING } from '@/products/features/feature-names';
import { provideFeatureHandlers } from '@/products/features/provide-feature-handlers';
import { newVariant } from '@/products/testing/catalogue-fixture';
import { CommonShoppingCartService } from '@/projects/checkout/common-shopping-cart-service';
import { newPagedProjectDevice } from '@/projects/testing/paged-project-device';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { sampleFont } from '@/resources/testing/sample-font';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeHistory } from '../../document/history';
import { ProjectPhotosStore } from '../../document/project-photos';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { provideManualMode } from '../../provide-manual-mode';
import { newSmartLayoutSetting } from '../../smart-layout/smart-layout-settings';
import { at, newDocument, photoNode, textNode } from '../../testing/documents';
import { book, halfAsWide } from '../../testing/hand-made-products';
import { galleryPhotos } from '../../testing/open-document';
import { ChangeProductAction } from './change-product-action';

/** Half as wide, and with one spread less where it is smallest. */
const slimBook = {
  ...halfAsWide(book),
  key: 'SLIM',
  allowedFeatures: [KEEP_ASPECT_RATIO],
  productVariants: [
    { ...newVariant('SLIM_2', { pages: 2 }), contentAreas: book.contentAreas.slice(0, 2) },
  ],
  contentAreas: book.contentAreas.slice(0, 2),
};

const device = newPagedProjectDevice({
  products: [book, slimBook],
  otherResources: {},
  providers: [
    provideManualMode(),
    provideFeatureHandlers(),
    { provide: CommonShoppingCartService, useValue: {} },
  ],
});

const font = sampleFont('serif');

const query = () => TestBed.inject(ManualModeQuery);
const changeTo = (key: string) =>
  TestBed.inject(UserActionRunner).run(
    TestBed.inject(ChangeProductAction),
    { source: AnalyticsEventSource.SIDEBAR },
    { data: { key } },
  );

beforeEach(async () => {
  await device.start({ provide: FontMetadataQuery, useClass: FontMetadataQuery });
  TestBed.inject(FontMetadataStore).update({ fonts: [font], defaultFont: font, loading: false });
  await TestBed.inject(ProductDataRepository).getProduct(book.key);
  TestBed.inject(ProjectPhotosStore).set(galleryPhotos);
  const { app, ...pages } = newDocument(book, [[], [photoNode('photo', 'lake')], []]);
  const metadata = { ...app.metadata, productVariantKey: 'BOOK_4' };
  TestBed.inject(ManualModePersistor).setState({ ...pages, app: { ...app, metadata } });
});

describe('a design that changes to another product', () => {
  it('takes its pages along, and is back with one step', async () => {
    const gallery = TestBed.inject(ProjectPhotosStore);
    const photoIds = () => [...gallery.getValue().entities.keys()].toSorted();
    // The same file, added once more.
    gallery.upsert(galleryPhotos.slice(0, 1).map((photo) => ({ ...photo, id: 'twin' })));
    const photoIdsBefore = photoIds();
    const before = query().persistedData();
    const readNews = vi.fn(() => ConfirmDialogResult.CONFIRMED);
    device.dialogs.expect(ConfirmDialogComponent, () => ConfirmDialogResult.CONFIRMED);
    device.dialogs.expect(ConfirmDialogComponent, readNews);
    await changeTo(slimBook.key);
    expect(readNews).toHaveBeenCalledOnce();
    const { productKey, productVariantKey } = query().metadata();
    expect([productKey, productVariantKey]).toEqual(['SLIM', 'SLIM_2']);
    expect(query().persistedData().app.pages).toHaveLength(2);
    const photo = [...query().nodes().values()].find(isFramePhotoNode);
    expect(photo?.common.position).toMatchObject({ centerX: 50, width: 30, height: 20 });
    TestBed.inject(ManualModeHistory).undo();
    expect(query().persistedData().app.pages).toEqual(before.app.pages);
    expect(query().metadata().productKey).toBe(book.key);
    expect(photoIds()).toEqual(photoIdsBefore);
  });

  it('shows its texts whole where their boxes become lower', async () => {
    const look = 'font-family: serif; font-size: 90px; line-height: 1.2';
    const content = `<p style="${look}"><span style="${look}">2027</span></p>`;
    const { custom, ...node } = textNode('text', '', { position: at(100, 50, 80, 16) });
    const text = { ...node, custom: { ...custom, content } };
    const persistor = TestBed.inject(ManualModePersistor);
    const { app } = query().data();
    persistor.setState({ ...newDocument(book, [[text], [], []]), app });
    device.dialogs.expect(ConfirmDialogComponent, () => ConfirmDialogResult.CONFIRMED);
    device.dialogs.expect(ConfirmDialogComponent, () => ConfirmDialogResult.CONFIRMED);
    await changeTo(slimBook.key);
    expect(query().nodes().get('text')?.common.position.height).toBeGreaterThan(16);
  });

  it('stays as it is when its customer wants to keep the last pages', async () => {
    const featureData = { smartLayout: { 'page-1': [newSmartLayoutSetting('Left', true)] } };
    const { app, ...pages } = query().data();
    const metadata = { ...app.metadata, enabledFeatures: [SMART_LAYOUTING], featureData };
    TestBed.inject(ManualModePersistor).setState({ ...pages, app: { ...app, metadata } });
    const before = query().persistedData();
    device.dialogs.expect(ConfirmDialogComponent, () => ConfirmDialogResult.DENIED);
    await changeTo(slimBook.key);
    expect(query().persistedData()).toBe(before);
  });
});
