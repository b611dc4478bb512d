import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { VersionedResourcesService } from '@/backend/rest/versioned-resources-service';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import { UserStore } from '@/backend/session/user-store';
import { AuthenticationCancelledException, UploadCancelledException } from '@/core/errors';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductPricePersistor } from '@/products/prices/product-price-persistor';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { LoadingOverlayComponent } from '@/ui/dialogs/loading-overlay';
import { NoInternetDialog, WeakConnectionDialog } from '@/ui/dialogs/offline-dialogs';
import { ProjectValidationErrorsDialog } from '@/ui/dialogs/project-validation-errors-dialog';
import { SaveProjectOptionalDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { LocalSavedProjectsListActions } from '../device/local-saved-projects-list';
import { ProjectAutosaver } from '../current-project/project-autosaver';
import { ProjectCrudService } from '../saving/project-crud-service';
import { ProjectTitleDialogComponent } from '../saving/project-title-dialog';
import { refusal } from '../testing/memory-cloud';
import { NotebookRegistration, NotebookStore, textOf } from '../testing/notebook';
import {
  newOrderingDevice,
  openNotebook,
  order,
  sendPicture,
  shop,
  showCart,
  upload,
  validate,
} from '../testing/notebook-orders';
import type { ProjectDevice } from '../testing/project-device';
import { WarningList } from '../warnings/warning-list';
import { CartResumption } from './cart-resumption';
import {
  AddOnWithdrawnDialog,
  CartNotShownDialog,
  ImageUploadAuthenticationDialog,
  PriceRiseDialog,
  ProjectValidationWarningsDialog,
} from './checkout-dialogs';
import { CommonShoppingCartService, ValidationDialogResult } from './common-shopping-cart-service';

const MARA = { userId: 'mara' };

let device: ProjectDevice;
const store = () => TestBed.inject(NotebookStore);
const autosave = () => TestBed.inject(AutosavePersistenceApi);
const place = () => TestBed.inject(Router).url;
const hasClosed = () => vi.waitFor(() => expect(place()).toContain('/dashboard'));

beforeEach(async () => void (device = await newOrderingDevice()));

const nameIt = () => device.dialogs.expect(ProjectTitleDialogComponent, () => 'Diary');

describe('an order', () => {
  beforeEach(nameIt);

  it('saves the project, puts it into the cart once, named as on its cover, and closes it', async () => {
    await Promise.all([order(), order()]);
    expect(shop.cart).toEqual(['copy-1']);
    expect(shop.copies).toMatchObject([{ name: 'first' }]);
    expect(upload).toHaveBeenCalledWith(
      expect.objectContaining({
        uploadForProjectId: 'copy-1',
        resumeToProjectId: shop.copies[0]?.id,
      }),
    );
    await hasClosed();
    expect(openNotebook()).toBeUndefined();
    await vi.waitFor(async () => expect(await autosave().hasAutosave()).toBe(false));
    const list = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
    expect(list.map(({ name }) => name)).toEqual(['Diary']);
  });

  it.each([
    ['the copy', shop.createProjectForShoppingCart, refusal(500), ErrorConfirmDialogComponent],
    ['the upload', upload, refusal(0), NoInternetDialog],
    ['the cart', shop.addToShoppingCart, refusal(400, 'unknown'), ErrorConfirmDialogComponent],
    ['the page of the cart', showCart, refusal(500), CartNotShownDialog],
  ])('repeats only what failed, such as %s', async (_step, failing, failure, dialog) => {
    failing.mockRejectedValueOnce(failure);
    device.dialogs.expect<unknown>(dialog, () => DialogResult.Confirm);
    await order();
    expect(shop.copies).toHaveLength(1);
    expect(shop.cart).toEqual(['copy-1']);
    expect(failing).toHaveBeenCalledTimes(2);
    await hasClosed();
  });

  it('blames a weak connection only where there is one', async () => {
    vi.spyOn(TestBed.inject(NetworkConnectionApi), 'hasInternetConnection').mockReturnValue(true);
    shop.addToShoppingCart.mockRejectedValueOnce(refusal(0));
    device.dialogs.expect(WeakConnectionDialog, () => DialogResult.Confirm);
    await order();
    expect(shop.cart).toEqual(['copy-1']);
  });

  it('names an add-on that was withdrawn meanwhile, not the product', async () => {
    shop.createProjectForShoppingCart.mockRejectedValue(refusal(400, 'addOn.notAvailable'));
    device.dialogs.expect(AddOnWithdrawnDialog, () => DialogResult.Confirm);
    await order();
    expect(place()).toBe('/notebook');
  });

  it('goes on where the customer has given up, unless the project has changed', async () => {
    shop.addToShoppingCart.mockRejectedValue(refusal(0));
    for (const copies of [1, 1, 2]) {
      if (copies > 1) store().jot('second');
      device.dialogs.expect(NoInternetDialog, () => DialogResult.Cancel);
      await order();
      expect(shop.copies).toHaveLength(copies);
    }
  });

  it('sends the picture for the cart until it has arrived, once more after the photos', async () => {
    sendPicture.mockRejectedValueOnce(refusal(500));
    shop.addToShoppingCart.mockImplementationOnce(async () => {
      expect(sendPicture).toHaveBeenCalledTimes(2);
      throw refusal(0);
    });
    device.dialogs.expect(NoInternetDialog, () => DialogResult.Confirm);
    await order();
    expect(sendPicture).toHaveBeenCalledTimes(2);
  });

  it('ends when the customer does not want to sign in for the picture either', async () => {
    sendPicture.mockRejectedValueOnce(new AuthenticationCancelledException());
    await order();
    expect(upload).not.toHaveBeenCalled();
  });

  it('can go on after a reload until it is in the cart', async () => {
    upload.mockImplementation(async () => {
      const stored = (await autosave().getAutosave()).unwrap();
      expect([stored?.id, textOf(stored)]).toEqual([shop.copies[0]?.id, 'first']);
      throw new UploadCancelledException();
    });
    await order();
    expect(shop.cart).toEqual([]);
    expect(place()).toBe('/notebook');
    await vi.waitFor(async () => expect(await autosave().hasAutosave()).toBe(false));
    store().jot('second');
    await vi.waitFor(async () => expect(await autosave().hasAutosave()).toBe(true));
  });

  it('leaves out raised print without a title, which the saved project keeps', async () => {
    store().jot('');
    const save = vi.spyOn(TestBed.inject(ProjectCrudService), 'saveProject');
    const selectedAddOns = [newAddOnOption('RAISED')];
    store().update({ project: { ...openNotebook(), text: '', selectedAddOns } });
    await order();
    expect(shop.copies[0]?.selectedAddOns).toEqual([]);
    expect(save.mock.lastCall?.[0].selectedAddOns).toHaveLength(1);
  });

  it('leaves the project open when something has come into it during the upload', async () => {
    upload.mockImplementation(async () => store().jot('dropped on the window'));
    await order();
    expect(shop.copies.map(textOf)).toEqual(['first']);
    const autosaved = async () => textOf((await autosave().getAutosave()).unwrap());
    await vi.waitFor(async () => expect(await autosaved()).toBe('dropped on the window'));
    expect(place()).toBe('/notebook');
  });

  it('ends before the screen is left, whose guards may wait for it', async () => {
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate');
    navigate.mockReturnValue(new Promise(() => undefined));
    await order();
    expect(navigate).toHaveBeenCalledOnce();
  });
});

it('covers the screen while it checks, or later changes would not be ordered', async () => {
  const openDialog = vi.spyOn(device.dialogs, 'openDialog');
  validate.mockImplementation(async () => {
    expect(openDialog.mock.lastCall?.[0]).toBe(LoadingOverlayComponent);
    return [];
  });
  nameIt();
  await order();
  expect(shop.cart).toHaveLength(1);
});

it.each([
  ['closes', () => undefined, '/dashboard'],
  ['stays open with what has come meanwhile,', () => store().jot('second'), '/notebook'],
])('a project %s when its customer did not want to save it', async (_what, meanwhile, url) => {
  device.dialogs.expect(SaveProjectOptionalDialog, () => DialogResult.Deny);
  upload.mockImplementation(async () => meanwhile());
  const start = vi.spyOn(TestBed.inject(ProjectAutosaver), 'start');
  const stored = await TestBed.inject(NotebookRegistration).toStored();
  await TestBed.inject(CommonShoppingCartService).startUpload(stored, 'OPTIONAL');
  await vi.waitFor(() => expect(start.mock.calls.length > 0 || place() !== '/notebook').toBe(true));
  expect(place()).toContain(url);
});

it('goes on after a reload, with what is new in it saved, and is joined by another tap', async () => {
  nameIt();
  const stored = await TestBed.inject(NotebookRegistration).toStored();
  await Promise.all([
    TestBed.inject(CartResumption).resume(stored),
    TestBed.inject(CommonShoppingCartService).startUpload(stored, 'SKIP'),
  ]);
  expect(shop.cart).toEqual(['copy-1']);
  const saved = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
  expect(saved.map(({ name }) => name)).toEqual(['Diary']);
});

it('asks after a reload whether prints shall be saved, which their customer need not', async () => {
  device.dialogs.expect(SaveProjectOptionalDialog, () => DialogResult.Deny);
  const stored = await TestBed.inject(NotebookRegistration).toStored();
  await TestBed.inject(CartResumption).resume({ ...stored, type: 'photos' } as ProjectModel);
  expect(shop.cart).toEqual(['copy-1']);
});

const pricesOf = (price: number) => ({
  products: [
    {
      productKey: 'NOTEBOOK_20',
      prices: [{ price, validFrom: '2020-01-01T00:00:00Z', priceUnit: 'PIECE' }],
    },
  ],
});

describe('a price', () => {
  it.each([
    ['has risen', 29.9, DialogResult.Confirm, 1],
    ['has risen too much', 29.9, DialogResult.Cancel, 0],
    ['has fallen', 9.9, undefined, 1],
  ])('that %s while the project was open', async (_what, price, answer, count) => {
    const resources = TestBed.inject(VersionedResourcesService);
    vi.spyOn(resources, 'getLatestResource').mockResolvedValue(pricesOf(price));
    TestBed.inject(ProductPricePersistor).loadProductPriceData(pricesOf(19.9));
    const openDialog = vi.spyOn(device.dialogs, 'openDialog');
    if (answer) device.dialogs.expect(PriceRiseDialog, () => answer);
    if (count > 0) nameIt();
    await order();
    expect(shop.cart).toHaveLength(count);
    const told = { price: '29,90\u00a0€', earlier: '19,90\u00a0€' };
    const rise = openDialog.mock.calls.find(([dialog]) => dialog === PriceRiseDialog)?.[1];
    expect(rise).toEqual(answer && told);
  });
});

it('asks about a price that has risen while an order was interrupted', async () => {
  const latest = vi.spyOn(TestBed.inject(VersionedResourcesService), 'getLatestResource');
  latest.mockResolvedValueOnce(pricesOf(19.9)).mockResolvedValue(pricesOf(29.9));
  nameIt();
  upload.mockRejectedValueOnce(new UploadCancelledException());
  await order();
  const stored = await TestBed.inject(NotebookRegistration).toStored();
  for (const [count, answer] of [DialogResult.Cancel, DialogResult.Confirm].entries()) {
    device.dialogs.expect(PriceRiseDialog, () => answer);
    await TestBed.inject(CartResumption).resume(stored);
    expect(shop.cart).toHaveLength(count);
  }
});

describe('while the customer signs in', () => {
  const stored = () => TestBed.inject(NotebookRegistration).toStored();

  beforeEach(() => {
    TestBed.inject(UserStore).reset();
    device.dialogs.expect(ImageUploadAuthenticationDialog, () => DialogResult.Confirm);
  });

  const signIn = (meanwhile: () => unknown) =>
    vi.spyOn(TestBed.inject(UserLoginActions), 'login').mockImplementation(async () => {
      await meanwhile();
      TestBed.inject(UserStore).update({ user: MARA });
      return MARA;
    });

  it('the project may change, and is ordered as it is then', async () => {
    nameIt();
    signIn(() => store().jot('second'));
    await order();
    expect(shop.copies.map(textOf)).toEqual(['second']);
  });

  it('another project may open, which is not ordered', async () => {
    const left = await stored();
    signIn(async () => {
      store().reset();
      store().jot('another');
    });
    const answer = await TestBed.inject(CommonShoppingCartService).startUpload(left, 'MANDATORY');
    expect(answer).toBe(ValidationDialogResult.Cancel);
    expect(shop.copies).toEqual([]);
  });
});

describe('warnings', () => {
  const warningOf = (warning: WarningType): ProjectWarning => ({
    type: WarningKind.Page,
    warning,
    pageIndex: 0,
  });
  const unsharp = warningOf(WarningType.RESOLUTION_TOO_LOW);
  const missing = warningOf(WarningType.IMAGE_NOT_FOUND);

  it.each([
    [[unsharp, missing], ProjectValidationErrorsDialog, undefined, 0],
    [[unsharp], ProjectValidationWarningsDialog, DialogResult.Cancel, 0],
    [[unsharp], ProjectValidationWarningsDialog, DialogResult.Confirm, 1],
  ])('stop an order, or the customer decides (%#)', async (warnings, dialog, answer, count) => {
    validate.mockResolvedValue(warnings);
    device.dialogs.expect<unknown>(dialog, () => answer);
    if (count > 0) nameIt();
    expect(await order()).toBe(count === 0);
    expect(shop.cart).toHaveLength(count);
    expect(TestBed.inject(WarningList).isOpen()).toBe(answer === DialogResult.Cancel);
  });

  it('say how many places for photos are empty, that pages are, and that texts are cut off', async () => {
    const openDialog = vi.spyOn(device.dialogs, 'openDialog');
    const empty = warningOf(WarningType.IMAGE_PLACEHOLDER_EMPTY);
    const others = [WarningType.EMPTY_PAGE, WarningType.RICH_TEXT_OVERFLOW].map(warningOf);
    validate.mockResolvedValue([empty, unsharp, empty, ...others]);
    device.dialogs.expect(ProjectValidationWarningsDialog, () => DialogResult.Cancel);
    await order();
    expect(openDialog).toHaveBeenLastCalledWith(
      ProjectValidationWarningsDialog,
      expect.objectContaining({ emptyPlaceCount: 2, hasEmptyPages: true, hasCutOffTexts: true }),
    );
  });
});
