import { Component, inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { ProjectService } from '@/backend/rest/project-service';
import { AuthService } from '@/backend/session/auth-service';
import { UserStore } from '@/backend/session/user-store';
import { UploadCancelledException } from '@/core/errors';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import { AddOnType } from '@/products/add-ons/add-on-option-store';
import { newAddOnOption, newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { loadingOverlay } from '@/ui/dialogs/loading-overlay';
import { NoInternetDialog } from '@/ui/dialogs/offline-dialogs';
import { ProjectValidationErrorsDialog } from '@/ui/dialogs/project-validation-errors-dialog';
import { SaveProjectOptionalDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { ResourceUploadService } from '../contracts/resource-upload-service';
import { LOCAL_SAVED_PROJECTS_LIST_ACTIONS } from '../contracts/saved-projects-list';
import { hasActiveProjectGuard, unsavedChangesGuard } from '../current-project/project-guards';
import { ProjectOpenService } from '../opening/project-open-service';
import { ProjectCrudService } from '../saving/project-crud-service';
import { ProjectTitleDialogComponent } from '../saving/project-title-dialog';
import { refusal } from '../testing/memory-cloud';
import {
  newStoredNotebook,
  NotebookRegistration,
  NotebookStore,
  provideNotebook,
  textOf,
} from '../testing/notebook';
import { ProjectDevice } from '../testing/project-device';
import { ShoppingCartPreviewUpload } from '../upload/cart-preview/shopping-cart-preview-upload';
import { ShownUpload } from '../upload/shown-upload';
import { WarningList } from '../warnings/warning-list';
import { CartResumption } from './cart-resumption';
import {
  CartNotShownDialog,
  EarlierVersionDialog,
  ProjectValidationWarningsDialog,
} from './checkout-dialogs';
import { CommonShoppingCartService } from './common-shopping-cart-service';
import { ProductShoppingCartService } from './product-shopping-cart-service';
import { UnfinishedOrder } from './unfinished-order';

const raisedPrint = { productKey: 'RAISED', type: AddOnType.RaisedPrintAddOn };
const notebook = newProductData(
  newProduct(
    'NOTEBOOK',
    {},
    {
      type: 'book',
      addOns: [{ type: AddOnType.RaisedPrintAddOn, options: [raisedPrint] }],
    },
  ),
);

const validate = vi.fn(async (): Promise<readonly ProjectWarning[]> => []);

@Injectable({ providedIn: 'root' })
class NotebookCart extends ProductShoppingCartService<FrontendProject> {
  protected override validate = validate;
}

@Component({ template: '' })
class Screen {}

/** The shop's side of an order, whose steps can fail. */
const shop = {
  copies: [] as ProjectModel[],
  cart: [] as string[],
  createProjectForShoppingCart: vi.fn(),
  addToShoppingCart: vi.fn(),
  deleteProject: vi.fn(),
};
const takeOutOfCart = async (id: string): Promise<void> => {
  shop.cart = shop.cart.filter((entry) => entry !== id);
};
const putIntoCart = async (id: string): Promise<void> => {
  shop.cart = [...new Set([...shop.cart, id])];
};
const upload = vi.fn();
const sendPicture = vi.fn();
const showCart = vi.fn();

let device: ProjectDevice;
const store = () => TestBed.inject(NotebookStore);
const openNotebook = () => store().getValue().project as FrontendProject;
const order = () => TestBed.inject(NotebookCart).gotoUploadWithValidation(openNotebook());
const autosave = () => TestBed.inject(AutosavePersistenceApi);
const place = () => TestBed.inject(Router).url;
const hasClosed = () => vi.waitFor(() => expect(place()).toContain('/dashboard'));

beforeEach(async () => {
  validate.mockReset().mockResolvedValue([]);
  upload.mockReset();
  sendPicture.mockReset();
  showCart.mockReset();
  shop.copies = [];
  shop.cart = [];
  shop.createProjectForShoppingCart.mockReset().mockImplementation(async (body: ProjectModel) => {
    shop.copies.push(body);
    return { ...body, id: `copy-${shop.copies.length}` };
  });
  shop.addToShoppingCart.mockReset().mockImplementation(putIntoCart);
  shop.deleteProject.mockReset().mockImplementation(takeOutOfCart);
  device = new ProjectDevice({ products: [notebook], providers: provideNotebook() });
  await start();
  store().jot('first');
  await TestBed.inject(Router).navigateByUrl('/notebook');
});

async function start(): Promise<void> {
  await device.start(
    provideRouter([
      { path: 'dashboard', component: Screen },
      {
        path: 'notebook',
        canActivate: [
          () => {
            inject(NotebookRegistration).setProjectStore();
            return true;
          },
          hasActiveProjectGuard,
        ],
        canDeactivate: [unsavedChangesGuard],
        component: Screen,
      },
    ]),
    { provide: AuthService, useValue: {} },
    { provide: ProjectService, useValue: shop },
    { provide: ResourceUploadService, useValue: { getMissingResources: async () => [] } },
    { provide: ShownUpload, useValue: { upload } },
    { provide: ShoppingCartPreviewUpload, useValue: { uploadPreview: sendPicture } },
    { provide: NavigationService, useValue: { redirectToCheckoutWithLoginDialog: showCart } },
    { provide: AnalyticsService, useValue: { trackAndLogEvent: () => undefined } },
  );
  TestBed.inject(UserStore).update({ user: { userId: 'mara' } });
}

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
    const list = await TestBed.inject(LOCAL_SAVED_PROJECTS_LIST_ACTIONS).loadProjectList();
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

  it('goes on where the customer has given up, unless the project has changed', async () => {
    shop.addToShoppingCart.mockRejectedValue(refusal(0));
    for (const copies of [1, 1, 2]) {
      if (copies > 1) store().jot('second');
      device.dialogs.expect(NoInternetDialog, () => DialogResult.Cancel);
      await order();
      expect(shop.copies).toHaveLength(copies);
    }
  });

  it.each([
    ['is taken out', DialogResult.Confirm, ['copy-2']],
    [
      'stays, when the customer wants to order all the same',
      DialogResult.Deny,
      ['copy-1', 'copy-2'],
    ],
    ['is taken out later', DialogResult.Cancel, ['copy-1']],
  ])('after a lost answer of the cart, its earlier version %s', async (_what, answer, cart) => {
    shop.addToShoppingCart.mockImplementationOnce(async (id: string) => {
      await putIntoCart(id);
      throw refusal(0);
    });
    device.dialogs.expect(NoInternetDialog, () => DialogResult.Cancel);
    await order();
    expect(shop.cart).toEqual(['copy-1']);
    store().jot('second');
    shop.deleteProject.mockRejectedValueOnce(refusal(500));
    device.dialogs.expect(EarlierVersionDialog, () => answer);
    await order();
    expect(shop.cart).toEqual(cart);
  });

  it('lies in the cart once though its page was not shown, but beside a later version', async () => {
    vi.spyOn(TestBed.inject(PlatformInformationService), 'isWeb').mockReturnValue(true);
    showCart.mockRejectedValueOnce(refusal(500));
    device.dialogs.expect(CartNotShownDialog, () => DialogResult.Cancel);
    await order();
    showCart.mockRejectedValueOnce(refusal(500));
    device.dialogs.expect(CartNotShownDialog, () => DialogResult.Cancel);
    await order();
    expect(shop.cart).toEqual(['copy-1']);
    store().jot('second');
    await order();
    expect(shop.cart).toEqual(['copy-1', 'copy-2']);
  });

  it('sends the picture for the cart again only until it has arrived', async () => {
    sendPicture.mockRejectedValueOnce(refusal(500));
    upload.mockRejectedValueOnce(refusal(0)).mockRejectedValueOnce(refusal(0));
    for (const answer of [DialogResult.Confirm, DialogResult.Confirm]) {
      device.dialogs.expect(NoInternetDialog, () => answer);
    }
    await order();
    expect(sendPicture).toHaveBeenCalledTimes(2);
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
    await vi.waitFor(async () => expect(await autosave().hasAutosave()).toBe(true), 5000);
  });

  it('uses the same copy when the page went before the cart has answered', async () => {
    const answer = new Promise(() => undefined);
    shop.addToShoppingCart.mockReturnValueOnce(answer);
    void order();
    await vi.waitFor(() => expect(shop.addToShoppingCart).toHaveBeenCalledWith('copy-1', 1));

    await start();
    const stored = (await autosave().getAutosave()).unwrap() as ProjectModel;
    await TestBed.inject(ProjectOpenService).openProject(stored, false);
    await TestBed.inject(Router).navigateByUrl('/notebook');
    await order();
    expect(shop.cart).toEqual(['copy-1']);
  });

  it('is known again after a reload by its content, in whatever order and version', async () => {
    const [sea, hill] = ['sea', 'hill'].map((id) => ({ id }) as StoredResource);
    const project = newStoredNotebook('diary', 'first', { resources: [sea, hill] });
    await TestBed.inject(UnfinishedOrder).keep(project, 'copy-1');
    await start();
    const isCurrent = async (more: object) => {
      const copy = await TestBed.inject(UnfinishedOrder).copyOf({
        ...project,
        ...more,
      } as ProjectModel);
      return copy?.isCurrent;
    };
    const savedAgain = { lastModifiedDate: 'later', contentVersion: 3 };
    expect(await isCurrent({ resources: [hill, sea], ...savedAgain })).toBe(true);
    expect(await isCurrent({ resources: [hill] })).toBe(false);
    expect(await isCurrent({ name: 'Journal' })).toBe(false);
    expect(await isCurrent({ id: 'journal' })).toBeUndefined();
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
    expect(openDialog.mock.lastCall?.[0]).toBe(loadingOverlay());
    return [];
  });
  nameIt();
  await order();
  expect(shop.cart).toHaveLength(1);
});

it('joins an order that goes on after a reload', async () => {
  device.dialogs.expect(SaveProjectOptionalDialog, () => DialogResult.Deny);
  const stored = await TestBed.inject(NotebookRegistration).toStored();
  await Promise.all([
    TestBed.inject(CartResumption).resume(stored),
    TestBed.inject(CommonShoppingCartService).startUpload(stored, 'SKIP'),
  ]);
  expect(shop.cart).toEqual(['copy-1']);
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
});
