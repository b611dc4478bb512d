import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RichTextEditorDialog } from '@/canvas/rich-text/editing/rich-text-editor-dialog';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ImageEditorComponent } from '@/photos/editor/image-editor';
import { allExist, generatedImage } from '@/photos/images/generated-image';
import {
  type ImageProvider,
  ImageProviders,
  type ThumbnailRequest,
} from '@/photos/images/image-provider';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import * as featureNames from '@/products/features/feature-names';
import { provideFeatureHandlers } from '@/products/features/provide-feature-handlers';
import { ProductPricePersistor } from '@/products/prices/product-price-persistor';
import { CommonShoppingCartService } from '@/projects/checkout/common-shopping-cart-service';
import { newPagedProjectDevice } from '@/projects/testing/paged-project-device';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { OnDemandBundlesPersistor } from '@/resources/on-demand/on-demand-bundles-persistor';
import { StaticResourceService } from '@/resources/static-resource-service';
import { sampleFont } from '@/resources/testing/sample-font';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import type { ManualModeMetadata } from '../document/metadata';
import { ProjectPhotosStore } from '../document/project-photos';
import type { ManualModeData } from '../document/state';
import { ManualModePersistor } from '../document/store';
import { StoredManualProject } from '../document/stored-manual-project';
import { ManualModeInitializationActions } from '../lifecycle/manual-mode-initialization-actions';
import { provideManualMode } from '../provide-manual-mode';
import { book, calendar, halfAsWide, poster, singlePageBook } from './hand-made-products';
import { galleryPhotos } from './open-document';

const NOT_FOR_ALL: readonly string[] = [
  featureNames.AUTO_FULL_SIZE_IMAGE_PLACEMENT,
  featureNames.CUSTOM_DESIGNS,
];
const allowedFeatures = Object.values(featureNames).filter((name) => !NOT_FOR_ALL.includes(name));

/** Each of them can do all that there is, and can change to one that is half as wide. */
export const designedProducts = [book, calendar, poster]
  .flatMap((product) => [product, halfAsWide(product)])
  .concat(singlePageBook)
  .map((product) => ({ ...product, allowedFeatures }));

const prices = designedProducts
  .flatMap(({ key, productVariants }) => [key, ...productVariants.map((variant) => variant.key)])
  .map((productKey) => ({
    productKey,
    prices: [{ price: 10, validFrom: '2026-01-01', priceUnit: 'PIECE' }],
  }));

const drawing = `data:image/svg+xml,${encodeURIComponent(
  "<svg xmlns='http://www.w3.org/2000/svg' width='80' height='40'><rect class='lv-color-1' width='80' height='40'/></svg>",
)}`;

/** Shows the same for all photos and grids. */
const pictures: ImageProvider = {
  supportsImage: () => true,
  imagesExist: allExist,
  loadThumbnail: async ({ image, dimensions }: ThumbnailRequest) =>
    generatedImage(image, drawing, dimensions, dimensions),
};

const device = newPagedProjectDevice({
  products: designedProducts,
  otherResources: {
    'holidays.AT.de_AT': { HOLIDAY: {} },
    'holidays-AT': [],
    BackgroundMetadata: { width: 300, height: 200 },
    ClipartMetadata: {
      width: 80,
      height: 40,
      defaultColors: ['#ff0000'],
      numberOfSelectableColors: 1,
    },
  },
  providers: [
    provideManualMode(),
    provideFeatureHandlers(),
    { provide: CommonShoppingCartService, useValue: {} },
    { provide: ImageProviders, useValue: pictures, multi: true },
  ],
});

const font = sampleFont('serif', { name: 'Serif' });

/** The designs `clipart` and `background`; their files have the names of their roles. */
function deliverDesigns(): void {
  const designs = {
    Clipart: ['PreviewImage', 'ClipartMetadata', 'ClipartSVG'],
    Background: ['PreviewImage', 'BackgroundMetadata', 'BackgroundSVG'],
  } as const;
  const bundles = Object.entries(designs).map(([type, filesIds]) => ({
    id: type.toLowerCase(),
    type: type as keyof typeof designs,
    filesIds,
    status: 'ACTIVE' as const,
    categories: [],
    mandatory: true,
    assetFileName: type,
    productKeyGlobs: [],
  }));
  const files = [...new Set(Object.values(designs).flat())].map((type) => ({
    id: type,
    type,
    url: '',
    size: 1,
    version: 1,
    mimeType: '',
  }));
  TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload({
    bundles,
    files,
    categories: [],
  });
}

/** For who agrees and who does not. */
const ANSWERS = new Map<Type<unknown>, readonly [unknown, unknown]>([
  [ConfirmDialogComponent, [ConfirmDialogResult.CONFIRMED, ConfirmDialogResult.DENIED]],
  [RichTextEditorDialog, [{ content: '<p>Sommer</p>' }, undefined]],
  [ImageEditorComponent, [undefined, undefined]],
]);

/** Opens a document as a stored project of the customer, who agrees to what dialogs ask or not. */
export async function openAsStored(
  { app, ...pages }: ManualModeData,
  changed: Partial<ManualModeMetadata>,
  agrees: () => boolean,
): Promise<void> {
  let isOpen = false;
  const answer = (dialog: Type<unknown>): unknown => {
    const [agreed, refused] = ANSWERS.get(dialog) ?? [DialogResult.Confirm, DialogResult.Cancel];
    return !isOpen || agrees() ? agreed : refused;
  };
  const openDialog = async (dialog: Type<unknown>, input?: { waitFor?: () => Promise<unknown> }) =>
    input?.waitFor ? input.waitFor() : answer(dialog);
  const platform = {
    isDesktop: () => true,
    isDesktopNative: () => false,
    isSafariMobile: () => false,
    isWeb: () => true,
  };
  await device.start(
    { provide: FontMetadataQuery, useClass: FontMetadataQuery },
    { provide: PortalService, useValue: { openDialog } },
    { provide: PlatformInformationService, useValue: platform },
  );
  vi.spyOn(TestBed.inject(StaticResourceService), 'getResourceUrl').mockResolvedValue(drawing);
  TestBed.inject(FontMetadataStore).update({ fonts: [font], defaultFont: font, loading: false });
  deliverDesigns();
  TestBed.inject(ProductPricePersistor).loadProductPriceData({ products: prices });

  const metadata = { ...app.metadata, ...changed, enabledFeatures: allowedFeatures };
  const product = await TestBed.inject(ProductDataRepository).getProduct(metadata.productKey);
  TestBed.inject(ProjectPhotosStore).set(galleryPhotos);
  TestBed.inject(ManualModePersistor).setState({ ...pages, app: { ...app, metadata } });
  const stored = await TestBed.inject(StoredManualProject).current();
  const actions = TestBed.inject(ManualModeInitializationActions);
  const prepared = await actions.prepare(stored, product);
  if (prepared) actions.fillStores(prepared, false);
  isOpen = true;
}
