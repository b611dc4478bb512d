import { TestBed } from '@angular/core/testing';
import { layoutSettings } from '@/analysis/layout/testing/layout-fixture';
import { isRaisedTextNode } from '@/canvas/document/node-kinds';
import { TextOverflow } from '@/canvas/rich-text/pictures/text-overflow';
import { get2dContext } from '@/core/dom/canvas';
import type { XywhRect } from '@/core/geometry/geometry';
import { Degree, MM, PPI } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { ok } from '@/core/result';
import type { NonEmptyArray } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { BorderType, ImagePlacement } from '@/model/image-placement';
import type { PageLayout } from '@/model/project/layout';
import type { PlaceablePhoto, PlaceableResource } from '@/model/project/library';
import { newPhotoBookProject, type PhotoBookProject } from '@/model/project/project';
import { providePhotobook } from '@/photobook/provide-photobook';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { RAISED_PRINT_TEXT, TEXT } from '@/products/features/feature-names';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import type { ResourcePlacementArea } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { CommonShoppingCartService } from '@/projects/checkout/common-shopping-cart-service';
import { AutomaticModeToManualModeActions } from '@/projects/contracts/automatic-mode-to-manual-mode-actions';
import { LocalSavedProjectsListActions } from '@/projects/device/local-saved-projects-list';
import { ProjectTitleDialogComponent } from '@/projects/saving/project-title-dialog';
import { newPagedProjectDevice } from '@/projects/testing/paged-project-device';
import { assignPageResourcesToDesignRegions } from '@/rendering/pages/overview-page-layout';
import { PageRenderer } from '@/rendering/pages/page-renderer';
import { provideRendering } from '@/rendering/provide-rendering';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { ShownFonts } from '@/resources/fonts/shown-fonts';
import { sampleFont } from '@/resources/testing/sample-font';
import { DialogOutcome, DialogResult } from '@/ui/dialogs/dialog-result';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { ManualModeQuery } from '../../document/query';
import { provideManualMode, provideManualModeOpening } from '../../provide-manual-mode';
import { book } from '../../testing/hand-made-products';
import { seenPage } from '../../testing/seen-page';
import { UnsupportedFontStylesDialog } from '../../texts/unsupported-font-styles-dialog';
import { ManualModeInitializationDialogComponent } from './initialization-dialog';

/** A small picture of a spread of 400 × 200 mm. */
const SIZE = { width: 200, height: 100 };
const FULL_SIZE = { width: 800, height: 400 };

function pixelsOf(picture: CanvasImageSource, { width, height } = SIZE): Uint8ClampedArray {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = get2dContext(canvas);
  context.drawImage(picture, 0, 0, width, height);
  return context.getImageData(0, 0, width, height).data;
}

/** The first and the last row and column in which there is white. */
function letterBounds(picture: CanvasImageSource): readonly number[] {
  const { width } = FULL_SIZE;
  const pixels = pixelsOf(picture, FULL_SIZE);
  const places = Array.from({ length: pixels.length / 4 }, (_, index) => index).filter(
    (index) => (pixels[4 * index] ?? 0) > 128,
  );
  const rows = places.map((index) => Math.floor(index / width));
  const columns = places.map((index) => index % width);
  return [rows, columns].flatMap((list) => [
    list.reduce((a, b) => Math.min(a, b)),
    list.reduce((a, b) => Math.max(a, b)),
  ]);
}

const placed = (id: string, frameRotation: number, imagePlacement = {}): PlaceablePhoto => {
  const photo = newPhotoEntry(id);
  const border = { type: BorderType.SIMPLE, width: 4, color: '#ffffff' } as const;
  return {
    ...photo,
    imagePlacement: new ImagePlacement({
      ...photo.imagePlacement,
      border,
      frameRotation: Degree(frameRotation),
      ...imagePlacement,
    }),
  };
};

const mirrored = { a: -1.5, b: 0, c: 0, d: 1.5, e: 300, f: -90 };
const photos = [
  placed('upright', 0, { imageTransformation: mirrored }),
  placed('turned', 90, { imageTransformation: mirrored }),
  placed('upside-down', 180),
  placed('turned-back', -90),
];

const pageOf = (
  id: string,
  backgroundColors: NonEmptyArray<string>,
  ids: readonly string[] = [],
): PageLayout => ({
  id,
  layoutRegionSetId: 'page-regions',
  backgroundColors,
  resources: ids.map((placeableResourceId, index) => ({
    placeableResourceId,
    placement: { centerX: MM(50 + 95 * index), centerY: MM(100), width: MM(88), height: MM(68) },
  })),
});

const title: PlaceableResource = {
  id: 'title',
  resource: {
    id: 'title',
    type: ResourceType.SIMPLE_TEXT_RESOURCE,
    text: 'Hoher Fjord',
    fontColor: '#ffffff',
    fontFamily: 'serif',
    isRaisedPrint: false,
  },
  imagePlacement: ImagePlacement.forFullImage({ width: 300, height: 60 }),
  selected: true,
  tags: [],
};
const titledPage: PageLayout = {
  ...pageOf('page', ['#0000ff']),
  resources: [
    {
      placeableResourceId: title.id,
      placement: { centerX: MM(200), centerY: MM(100), width: MM(300), height: MM(60) },
    },
  ],
};

const project: PhotoBookProject = {
  ...newPhotoBookProject(book.key, []),
  name: 'Fjord',
  productVariantKey: 'BOOK_4',
  library: [...photos, title, newPhotoEntry('left-out')],
  layoutSettings: {
    frontCoverResourceIds: [],
    backCoverResourceIds: [],
    layoutSettings: { ...layoutSettings, fontFamily: 'serif' },
  },
  layout: {
    staticResources: [],
    pages: [
      pageOf('cover', ['#aa0000']),
      pageOf('page', ['#00FF00', '#ffff00'], ['upright', 'turned', 'upside-down', 'turned-back']),
      titledPage,
    ],
  },
};

const raisedTitle = { ...title, resource: { ...title.resource, isRaisedPrint: true } };
const gold = newAddOnOption('GOLD');
const withRaisedTitle = {
  ...project,
  selectedAddOns: [gold],
  library: [raisedTitle],
  layout: { staticResources: [], pages: [{ ...titledPage, id: 'cover' }] },
};

function bookPrintedRaisedIn(area: XywhRect<MM>, minFontSize?: number): ProductData {
  const printed: ResourcePlacementArea = {
    area,
    scope: 'Validation',
    resourceTypeFilter: [{ type: 'richTextProjectResource' }],
    addonFilter: [{ type: 'RaisedPrintAddOn' }],
    requiredOverlapRatio: 1,
    message: { type: 'ErrorMessage', message: '' },
  };
  const contentLayouts = book.contentLayouts.map((layout) => ({
    ...layout,
    designRegions: layout.designRegions.map((region) => ({
      ...region,
      resourcePlacementAreas: [...(region.resourcePlacementAreas ?? []), printed],
    })),
  }));
  const options = [{ productKey: gold.productKey, type: 'RaisedPrintAddOn', minFontSize }];
  const allowedFeatures = [TEXT, RAISED_PRINT_TEXT];
  const addOns = [{ type: 'RaisedPrintAddOn', options }];
  return { ...book, contentLayouts, addOns, allowedFeatures };
}

const device = newPagedProjectDevice({
  products: [book],
  otherResources: { 'predefined-colors': ['#FFFF00'] },
  providers: [
    providePhotobook(),
    provideManualMode(),
    provideManualModeOpening(),
    provideRendering(),
    { provide: CommonShoppingCartService, useValue: {} },
    { provide: ImageProviders, useFactory: () => new DrawnPhotos(), multi: true },
  ],
});

const query = () => TestBed.inject(ManualModeQuery);
const convert = (asksForBackup = false, opened = { project, product: book }) =>
  TestBed.inject(AutomaticModeToManualModeActions).initializeFromAutomaticMode(
    opened.project,
    opened.product,
    asksForBackup,
  );

const font = sampleFont('serif');

beforeEach(async () => {
  await device.start({ provide: FontMetadataQuery, useClass: FontMetadataQuery });
  TestBed.inject(FontMetadataStore).update({ fonts: [font], defaultFont: font, loading: false });
});

async function automaticPage(index: number): Promise<CanvasImageSource> {
  const areas = contentAreasOfVariant(book, 'BOOK_4');
  const library = new Map(project.library.map((entry) => [entry.id, entry]));
  const pages = assignPageResourcesToDesignRegions(
    { pages: project.layout?.pages ?? [] },
    book,
    areas,
    library,
  );
  const page = pages[index];
  if (!page) throw new Error(`The book has no page ${index}`);
  const drawn = TestBed.inject(PageRenderer).open(page, book.layoutRegions);
  await drawn.sharpen(2);
  const canvas = Object.assign(document.createElement('canvas'), FULL_SIZE);
  const context = get2dContext(canvas);
  context.scale(2, 2);
  drawn.draw(context);
  drawn.free();
  return canvas;
}

const manualPage = (index: number) => seenPage(index, FULL_SIZE);

describe('a book that leaves the automatic mode', () => {
  it.each([0, 1])('looks as before on sheet %i', async (index) => {
    expect(await convert()).toEqual(ok(DialogOutcome.Success));
    const before = pixelsOf(await automaticPage(index));
    const after = pixelsOf(await manualPage(index));
    const differences = before.map((value, place) => Math.abs(value - (after[place] ?? 0)));
    expect(Math.max(...differences)).toBeLessThan(12);
  });

  it('keeps its titles where they are', async () => {
    await convert();
    const before = letterBounds(await automaticPage(2));
    const after = letterBounds(await manualPage(2));
    const moved = before.map((place, index) => Math.abs(place - (after[index] ?? 0)));
    expect(Math.max(...moved)).toBeLessThanOrEqual(2);
  });

  it('keeps a raised title in its place, as far from the edges as its print has to stay', async () => {
    TestBed.inject(ProductAddOnOptionsActions).setup([gold]);
    const reach = { x: MM(70), y: MM(40), width: MM(260), height: MM(120) };
    await convert(false, { project: withRaisedTitle, product: bookPrintedRaisedIn(reach) });
    const [raised] = [...query().nodes().values()].filter(isRaisedTextNode);
    const { centerX, width = 0 } = raised?.common.position ?? {};
    expect(centerX).toBe(200);
    expect(width).toBeGreaterThan(250);
    expect(width).toBeLessThanOrEqual(260);
  });

  it('breaks a raised title whose letters have to become larger', async () => {
    TestBed.inject(ProductAddOnOptionsActions).setup([gold]);
    device.dialogs.expect(UnsupportedFontStylesDialog, () => DialogResult.Confirm);
    const reach = { x: MM(70), y: MM(10), width: MM(260), height: MM(180) };
    await convert(false, { project: withRaisedTitle, product: bookPrintedRaisedIn(reach, 190) });
    const [raised] = [...query().nodes().values()].filter(isRaisedTextNode);
    assertDefined(raised);
    expect(raised.custom.content).toContain('font-size: 190px');
    expect(
      await TestBed.inject(TextOverflow).validateTextOverflow(raised, PPI(72)),
    ).toBeUndefined();
  });

  it('brings along the colours of its pages and the photos that are on them', async () => {
    await convert();
    const { customColors, enabledFeatures, lastSavedDate } = query().metadata();
    expect(customColors).toEqual(['#aa0000', '#00ff00', '#0000ff']);
    expect(enabledFeatures).not.toContain('CALENDARIUM');
    expect(lastSavedDate).toBeUndefined();
    const gallery = TestBed.inject(ProjectPhotosQuery).allResources();
    expect(gallery.map(({ id }) => id)).toEqual(photos.map(({ resource }) => resource.id));
    expect(query().hasUnsavedChanges()).toBe(true);
  });

  it('stays what it is until a wanted copy of it is there', async () => {
    const answers = [true, true].map((saveAutomaticModeProject) => () => ({
      type: 'confirmed' as const,
      saveAutomaticModeProject,
    }));
    const names = [undefined, 'Fjord, automatisch'];
    for (const [index, answer] of answers.entries()) {
      device.dialogs.expect(ManualModeInitializationDialogComponent, answer);
      device.dialogs.expect(ProjectTitleDialogComponent, () => {
        expect(query().projectId()).toBe('');
        return names[index];
      });
    }
    expect(await convert(true)).toEqual(ok(DialogOutcome.Success));
    expect(query().projectId()).toBe(project.id);
    const saved = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
    expect(saved.map(({ name }) => name)).toEqual(['Fjord, automatisch']);
  });

  it('is not touched when the font of its title is lost on the way', async () => {
    vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'));
    TestBed.inject(FontLoadingService).registerShippedFamilies();
    const resource = { ...title.resource, fontFamily: 'lv-Lora' };
    const titled = { ...project, library: [...photos, { ...title, resource }] };
    const opened = { project: titled, product: book };
    await expect(convert(false, opened)).rejects.toMatchObject({ status: 0 });
    expect(query().projectId()).toBe('');
  });

  it('is not touched where its title would be measured in another font', async () => {
    vi.spyOn(TestBed.inject(ShownFonts), 'require').mockResolvedValue(false);
    const titled = { ...project, library: [...photos, title] };
    expect(await convert(true, { project: titled, product: book })).toEqual(
      ok(DialogOutcome.Cancel),
    );
    expect(query().projectId()).toBe('');
  });

  it('is not touched when its customer changes their mind', async () => {
    device.dialogs.expect(ManualModeInitializationDialogComponent, () => ({ type: 'canceled' }));
    expect(await convert(true)).toEqual(ok(DialogOutcome.Cancel));
    expect(query().projectId()).toBe('');
  });
});
