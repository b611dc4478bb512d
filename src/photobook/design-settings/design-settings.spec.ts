import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { DEFAULT_DESIGN_COLORS } from '@/model/design-settings';
import { ImagePlacement } from '@/model/image-placement';
import { toSelectedLibraryPhoto } from '@/model/project/library';
import type { LoadedPhoto } from '@/model/project/photo';
import type { AddOnOption } from '@/model/project/project';
import type { BookProjectModel } from '@/model/project/stored-project';
import { ImageSelectionPersistor } from '@/photos/choosing/image-selection-store';
import { SectionPersistor } from '@/photos/library/section-store';
import { TemporaryAddOnsPersistor } from '@/products/add-ons/temporary-add-ons';
import { PredefinedDesignSettingsDownloadHook } from '@/products/designs/predefined-designs';
import { ProjectPriceDetailsService } from '@/products/project-price/project-price-details-service';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { UnfinishedWorkHolder } from '@/projects/current-project/unfinished-work';
import { goneTo, openDesignOf } from '@/projects/testing/design-screen';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { StaticResourceService } from '@/resources/static-resource-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ApplyChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { PhotobookHistory } from '../project/photobook-history';
import { PhotobookRegistration } from '../project/photobook-registration';
import { createBook, currentBook, newBookDevice } from '../testing/book-device';
import { designSettingsRoutes } from './design-settings-routes';
import { ProjectDesignSettingsActions } from './project-design-settings-actions';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';
import { SectionDesignOverrideDialog } from './section-design-override-dialog';

const device = newBookDevice();
const raisedPrint = {
  productKey: 'GOLD',
  status: 'Active',
  localizedName: 'Gold',
  conversionKey: 'gold',
} as const;
const button = (name: string) => page.getByRole('button', { name });
const tile = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
const design = () => currentBook().layoutSettings.layoutSettings;

const designed = {
  path: 'photobook',
  designRoutes: designSettingsRoutes,
  create: createBook,
};
const openDesignSettings = (section: string) => openDesignOf(designed, device, section);

beforeAll(() => page.viewport(390, 844));
afterAll(() => page.viewport(1440, 900));

/** The first step back closes the opened colour, the second leaves the colours. */
async function leaveOwnColors(): Promise<void> {
  const backService = TestBed.inject(DeviceBackService);
  backService.send();
  await expect.element(page.getByRole('textbox')).not.toBeInTheDocument();
  backService.send();
}

describe('the design settings of a book', () => {
  it('make a style that was put together the own one, and come back to where it was begun', async () => {
    await openDesignSettings('Style');
    await button('STYLES.MY_STYLE.NAME').click();
    await button('LAYOUT.NOF_IMGS_PER_PAGE.1').click();
    await button('COMMON.FINISHED').click();
    await expect.element(tile('STYLES.MY_STYLE.TITLE')).toHaveAttribute('aria-pressed', 'true');
    await tile('DENSE').click();
    await tile('STYLES.MY_STYLE.TITLE').click();
    await button('COMMON.FINISHED').click();
    await goneTo('/photobook');
    expect(design()).toMatchObject({ maxImagesPerPage: 1, isCustomStyle: true });
  });

  it('say what the book costs with the pages that a style needs', async () => {
    await openDesignSettings('Style');
    const prices = vi.spyOn(
      TestBed.inject(ProjectPriceDetailsService),
      'computeProjectPriceDetails',
    );
    prices.mockImplementation(async ([line]) => ({
      totalPrice: line?.variantKey === 'BOOK_8' ? 34 : 39,
      priceLines: [{ priceUnit: 'PIECE', validFrom: new Date(0) }] as never,
    }));
    await tile('DENSE').click();
    await expect.element(page.getByText(/34/)).toBeVisible();
    await tile('AIRY').click();
    await expect.element(page.getByText(/39/)).toBeVisible();
  });

  it('keep for the autosave what leaving them would give', async () => {
    await openDesignSettings('Style');
    const held = () => TestBed.inject(UnfinishedWorkHolder).toStored();
    expect(await held()).toBeUndefined();
    TestBed.inject(ProjectDesignSettingsActions).setTitle('Am See');
    TestBed.inject(TemporaryAddOnsPersistor).setSelectedAddOns([raisedPrint]);
    await button('STYLES.MY_STYLE.NAME').click();
    await button('LAYOUT.NOF_IMGS_PER_PAGE.1').click();
    const { name, layoutSettings, selectedAddOns, pages } = (await held()) as BookProjectModel;
    expect([name, currentBook().name]).toEqual(['Am See', '']);
    expect(layoutSettings).toMatchObject({ maxImagesPerPage: 1 });
    await TestBed.inject(Router).navigateByUrl('/photobook');
    const stored = (await TestBed.inject(PhotobookRegistration).toStored()) as BookProjectModel;
    expect(stored).toMatchObject({ name, layoutSettings, selectedAddOns });
    expect(stored.pages).toHaveLength(pages.length);
    expect(await held()).toBeUndefined();
  });

  it('forget a choice that was taken back', async () => {
    await openDesignSettings('Color');
    await button('COLORS.MY_COLORS.NAME').click();
    await button('COLORS.FRAME').click();
    await page.getByRole('textbox').fill('#AA0000');
    await page.getByRole('textbox').fill('#000000');
    await leaveOwnColors();
    await button('COLORS.MY_COLORS.NAME').click();
    await button('COLORS.FRAME').click();
    await page.getByRole('textbox').fill('#AA0000');
    device.dialogs.expect(ApplyChangesDialog, () => DialogResult.Deny);
    await leaveOwnColors();
    await expect.element(button('COLORS.MY_COLORS.NAME')).toBeVisible();
    const { layout } = currentBook();
    await button('COMMON.CANCEL').click();
    await goneTo('/photobook');
    expect(currentBook().layout).toBe(layout);
  });

  it('name each choice of colours, for all of them show the same words', async () => {
    await openDesignSettings('Color');
    const offers = ['SAND', 'SKY'].map((languageTag) => ({
      languageTag,
      colors: DEFAULT_DESIGN_COLORS,
    }));
    vi.spyOn(TestBed.inject(StaticResourceService), 'getJsonResourceContent')
      .mockResolvedValueOnce([])
      .mockResolvedValueOnce(offers);
    await TestBed.inject(PredefinedDesignSettingsDownloadHook).onPostResourceDownload();
    await expect.element(button('SAND')).toBeVisible();
    await expect.element(button('SKY')).toBeVisible();
  });

  it('ask whether chapters with a design of their own go along, but only to a new look', async () => {
    await openDesignSettings('Title');
    const [section] = currentBook().sections;
    const own = { ...design(), title: 'Day 1', fontColor: '#aa0000' };
    TestBed.inject(SectionPersistor).setSectionLayout(section?.id ?? '', own as never);
    const finish = async () => {
      await button('COMMON.FINISHED').click();
      await goneTo('/photobook');
      return currentBook().sections[0]?.layoutSettings;
    };
    await page.getByRole('textbox').fill('Am See');
    expect(await finish()).toEqual(own);

    await TestBed.inject(Router).navigateByUrl('/photobook/design-settings?section=Style');
    await tile('DENSE').click();
    device.dialogs.expect(SectionDesignOverrideDialog, () => DialogResult.Confirm);
    expect(await finish()).toEqual({ ...design(), title: 'Day 1' });
  });

  it('leave alone what an undo has brought back', async () => {
    await device.start();
    await createBook();
    const actions = TestBed.inject(ProjectDesignSettingsActions);
    const visitWith = (choose: () => void) => {
      actions.loadDataFromStore(false);
      choose();
      actions.persistIfNotInAnalysisMode();
    };
    const choose = (addOns: readonly AddOnOption[]) => () =>
      TestBed.inject(TemporaryAddOnsPersistor).setSelectedAddOns(addOns);
    for (const addOns of [[raisedPrint], [], []]) visitWith(choose(addOns));
    TestBed.inject(PhotobookHistory).project.undo();
    visitWith(() => actions.setTitle('Am See'));
    expect(currentBook().selectedAddOns).toEqual([raisedPrint]);
  });

  it('keep the spaces of a title while it is typed', async () => {
    await openDesignSettings('Title');
    const field = page.getByRole('textbox');
    await field.fill('Am See');
    await field.fill('Am ');
    await expect.element(field).toHaveValue('Am ');
    await button('COMMON.FINISHED').click();
    await goneTo('/photobook');
    expect(currentBook().name).toBe('Am');
  });

  it.each(['Title', 'Cover', 'Style', 'Color'])('can be used by everybody: %s', async (section) => {
    const screen = await openDesignSettings(section);
    await expect.element(page.getByRole('tab', { selected: true })).toBeVisible();
    expect(await accessibilityFaultsIn(screen)).toEqual([]);
  });
});

describe('a title photo that was cropped during the analysis', () => {
  const photos = newPhotos(20);
  const frameAspectRatio = new AspectRatio(1);
  const actions = () => TestBed.inject(ProjectDesignSettingsActions);
  const front = () => TestBed.inject(ProjectDesignSettingsQuery).covers.front;

  function openAnalysisOf(chosen: readonly LoadedPhoto[]): void {
    const selection = TestBed.inject(ImageSelectionPersistor);
    selection.setChosenPhotos({ photos, errors: [] });
    selection.setSelectedPhotos(chosen.map(({ id }) => id));
    actions().loadDataFromStore(true);
  }

  async function createBookWithCover(chosen: readonly LoadedPhoto[]) {
    const { layoutSettings, library } = await createBook([...chosen]);
    return library.find(({ id }) => id === layoutSettings.frontCoverResourceIds[0]);
  }

  beforeEach(async () => {
    await device.start();
    openAnalysisOf(photos);
    const [photo] = photos.map(toSelectedLibraryPhoto);
    if (!photo) throw new Error('There is no photo');
    const imagePlacement = new ImagePlacement({ ...photo.imagePlacement, frameAspectRatio });
    actions().setCoverPhoto('front', { ...photo, imagePlacement });
    TestBed.inject(TemporaryAddOnsPersistor).setSelectedAddOns([raisedPrint]);
    actions().persistIfNotInAnalysisMode();
  });

  it('comes into the book with all that was chosen, and stays on offer there', async () => {
    expect(TestBed.inject(SelectedProductQuery).selectedAddOns()).toEqual([raisedPrint]);
    openAnalysisOf(photos);
    const cover = await createBookWithCover(photos);
    expect(cover?.resource.id).toBe(photos[0]?.id);
    expect(cover?.imagePlacement.frameAspectRatio).toEqual(frameAspectRatio);
    const other = front()
      .candidates()
      .find(({ id }) => id !== front().chosenId());
    actions().setCover('front', other?.id);
    expect(front().candidates()).toContain(cover);
  });

  it('makes room when the customer has gone back for other photos', async () => {
    const others = photos.slice(1);
    openAnalysisOf(others);
    expect(front().chosenId()).toBeUndefined();
    expect(front().candidates()).toHaveLength(3);
    const cover = await createBookWithCover(others);
    expect(others.map(({ id }) => id)).toContain(cover?.resource.id);
  });
});
