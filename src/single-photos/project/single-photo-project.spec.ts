import { TestBed } from '@angular/core/testing';
import { MM } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { PhotoFormatType } from '@/model/photo-formats';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import { ProductAvailability } from '@/model/project/product';
import type { ProjectModel } from '@/model/project/stored-project';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { SortOrder } from '@/products/creation/sort-resources';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import {
  newGroup,
  newProduct,
  newProductData,
  newVariant,
} from '@/products/testing/catalogue-fixture';
import { CommonShoppingCartService } from '@/projects/checkout/common-shopping-cart-service';
import { ProjectPreviewHandlerService } from '@/projects/mapping/project-preview-handler-service';
import { ProjectOpenService } from '@/projects/opening/project-open-service';
import { ProjectsListProductInfoQuery } from '@/projects/saved-projects/projects-list-product-info-query';
import { PostSaveEventHandlerService } from '@/projects/saving/post-save-event-handler-service';
import { ProjectDevice } from '@/projects/testing/project-device';
import { SinglePhotoShoppingCartService } from '../checkout/single-photo-shopping-cart-service';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { findProductVariant, ProductSpecificationFactory } from '../model/product-specification';
import { SinglePhotoFactory } from '../model/single-photo';
import { newSinglePhotoProjectInfo } from '../model/single-photo-project';
import { SinglePhotoSortBy } from '../model/single-photo-sorting';
import { provideSinglePhotos } from '../provide-single-photos';
import { SinglePhotoValidationQuery } from '../validation/single-photo-validation-query';
import { SinglePhotoProjectPersistor, SinglePhotoProjectQuery } from './single-photo-project-store';
import { SinglePhotoRegistration } from './single-photo-registration';

const contentArea = { width: { from: MM(130), to: MM(150) }, height: MM(100) };
const product = newProductData(
  newProduct('PRINT', { paperFormat: '10x15', printFinish: 'gloss' }, { type: 'photos' }),
  {
    productVariants: Object.values(PhotoFormatType).map((printCutType) => ({
      ...newVariant(`PRINT-${printCutType}`, { printCutType }),
      contentArea,
    })),
  },
);
const group = newGroup('PRINTS', [product.key]);

/** The gates that all products share. */
const commonCart = {
  beforeAddingToShoppingCart: vi.fn(),
  afterAddingToShoppingCart: vi.fn(),
  handleValidationWarnings: vi.fn(),
  startUpload: vi.fn(),
};
const device = new ProjectDevice({
  products: [product],
  providers: [provideSinglePhotos(), { provide: CommonShoppingCartService, useValue: commonCart }],
});

function newPrint(id: string, format: PhotoFormatType, quantity: number) {
  const variant = findProductVariant(product, format);
  if (!variant) throw new Error(`There are no ${format} prints`);
  const productSpecification = ProductSpecificationFactory.fromProduct(product, variant);
  return SinglePhotoFactory.create({ photo: newPhotoEntry(id), productSpecification, quantity });
}

const store = () => TestBed.inject(SinglePhotoRegistration).toStored();
const open = async (stored: ProjectModel, fromAutosave = false) =>
  (await TestBed.inject(ProjectOpenService).openProject(stored, fromAutosave)).unwrap();
const query = () => TestBed.inject(SinglePhotoProjectQuery);
const prints = () =>
  TestBed.inject(SinglePhotoLibraryQuery)
    .allSinglePhotos()
    .map(({ photo: { id, imagePlacement, selected }, quantity, productSpecification }) => ({
      photo: { id, imagePlacement, selected },
      quantity,
      productSpecification,
    }));

beforeEach(async () => {
  await device.start();
  TestBed.inject(ProductGroupRepository).setProductGroups([group], [group]);
  TestBed.inject(SinglePhotoProjectPersistor).setCurrentProject(newSinglePhotoProjectInfo(group));
  TestBed.inject(SinglePhotoLibraryActions).addSinglePhotos([
    newPrint('lake', PhotoFormatType.IDEAL, 2),
    newPrint('town', PhotoFormatType.CLASSIC, 3),
  ]);
});

describe('a stored order of prints', () => {
  it('opens as it was', async () => {
    const before = prints();
    await open(await store());
    expect(prints()).toEqual(before);
    expect(query().hasUnsavedChanges()).toBe(false);
    expect(query().info()?.lastSavedDate).toBeInstanceOf(Date);
  });

  it('still knows in which order its photos were added', async () => {
    const [actions, library] = [
      TestBed.inject(SinglePhotoLibraryActions),
      TestBed.inject(SinglePhotoLibraryQuery),
    ];
    const [early, late] = [1000, 2000].map((addedTimestamp) => ({
      ...newPrint(`added ${addedTimestamp}`, PhotoFormatType.IDEAL, 1),
      addedTimestamp,
    }));
    assertDefined(early);
    assertDefined(late);
    actions.addSinglePhotos([late, early]);
    await open(await store());
    actions.setSorting({ by: SinglePhotoSortBy.ADDED_DATE, order: SortOrder.ASC });
    const added = library.allSinglePhotos().map(({ photo }) => photo.id);
    expect(added.slice(0, 2)).toEqual([early.photo.id, late.photo.id]);
  });

  it('leaves a format for the next order of its kind', async () => {
    await open(await store());
    const variant = TestBed.inject(SelectedProductQuery).getValue().productVariant;
    expect(variant?.key).toBe('PRINT-ideal');
  });

  it('is unsaved if it comes from an autosave', async () => {
    await open(await store(), true);
    expect(query().hasUnsavedChanges()).toBe(true);
    expect(query().info()?.lastSavedDate).toBeUndefined();
  });

  it('has unsaved changes only if something came while it was being saved', async () => {
    const sent = await store();
    await TestBed.inject(PostSaveEventHandlerService).postSave(sent);
    expect(query().hasUnsavedChanges()).toBe(false);
    const late = newPrint('late', PhotoFormatType.IDEAL, 1);
    TestBed.inject(SinglePhotoLibraryActions).addSinglePhotos([late]);
    await TestBed.inject(PostSaveEventHandlerService).postSave(sent);
    expect(query().hasUnsavedChanges()).toBe(true);
  });

  it('is no longer on its way to the cloud once it is saved', async () => {
    await open(markAsTempCloudProject(await store()));
    await TestBed.inject(PostSaveEventHandlerService).postSave(await store());
    expect(isTempCloudProject(await store())).toBe(false);
  });
});

it.each([
  { contentVersion: 0, mode: 'SKIP' },
  { contentVersion: 3, mode: 'OPTIONAL' },
])('version $contentVersion of the cloud is ordered with $mode saving', async (saved) => {
  await open({ ...(await store()), contentVersion: saved.contentVersion }, true);
  const validation = TestBed.inject(SinglePhotoValidationQuery);
  vi.spyOn(validation, 'getErrorsWithFileChangeCheck').mockResolvedValue([]);
  const project = query().project();
  assertDefined(project);
  await TestBed.inject(SinglePhotoShoppingCartService).gotoUploadWithValidation(project);
  expect(commonCart.startUpload.mock.lastCall?.[1]).toBe(saved.mode);
});

it.each([
  { groups: [newGroup('PRINTS', ['OTHER'])], availability: ProductAvailability.AVAILABLE },
  { groups: [], availability: ProductAvailability.PERMANENTLY_NOT_AVAILABLE },
])('an order whose paper is gone is listed as $availability with $groups', async (shop) => {
  const previews = TestBed.inject(ProjectPreviewHandlerService);
  const stored = await store();
  const before = await previews.generatePreview(stored);
  const otherPaper = newProduct('OTHER', {}, { type: 'photos' });
  TestBed.inject(ProductMetadataRepository).setProductsMetadata(8, [otherPaper]);
  TestBed.inject(ProductGroupRepository).setProductGroups(shop.groups, shop.groups);
  for (const preview of [before, await previews.generatePreview(stored)]) {
    const item = TestBed.inject(ProjectsListProductInfoQuery).describe(preview);
    expect(item.availability).toBe(shop.availability);
  }
});

it('what is sold out since is named instead of being ordered', async () => {
  const repository = TestBed.inject(ProductMetadataRepository);
  vi.spyOn(repository, 'getProductAvailability').mockReturnValue(
    ProductAvailability.TEMPORARILY_NOT_AVAILABLE,
  );
  commonCart.startUpload.mockClear();
  const project = query().project();
  assertDefined(project);
  await TestBed.inject(SinglePhotoShoppingCartService).gotoUploadWithValidation(project);
  expect(commonCart.startUpload).not.toHaveBeenCalled();
  expect(device.toasts).toEqual(['SINGLE_PHOTOS.SOLD_OUT']);
});
