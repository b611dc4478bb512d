import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CartVisits } from '@/backend/navigation/cart-visits';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import { UserStore } from '@/backend/session/user-store';
import { CacheDomain } from '@/core/cache-domains';
import { UploadCancelledException } from '@/core/errors';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { ok } from '@/core/result';
import { setAppTenantAndLocale } from '@/core/tenant';
import { toJson } from '@/core/values';
import type { ProjectModel } from '@/model/project/stored-project';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { NoInternetDialog } from '@/ui/dialogs/offline-dialogs';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { LocalSavedProjectsListActions } from '../device/local-saved-projects-list';
import { ProjectSaveStatus } from '../contracts/storage-place';
import { ProjectOpenService } from '../opening/project-open-service';
import { ProjectCrudService } from '../saving/project-crud-service';
import { refusal } from '../testing/memory-cloud';
import { newStoredNotebook, NotebookStore, textOf } from '../testing/notebook';
import {
  newOrderingDevice,
  order,
  putIntoCart,
  shop,
  showCart,
  startOrdering,
  upload,
} from '../testing/notebook-orders';
import type { ProjectDevice } from '../testing/project-device';
import { CartEvents } from './cart-events';
import { CartResumption } from './cart-resumption';
import {
  AlreadyOrderedDialog,
  CartNotShownDialog,
  EarlierVersionDialog,
  ImageUploadAuthenticationDialog,
} from './checkout-dialogs';
import { UnfinishedOrders } from './unfinished-orders';

let device: ProjectDevice;
const diary = newStoredNotebook('diary', 'first');

beforeEach(async () => {
  device = await newOrderingDevice();
  await reopen(diary);
});

/** After a new start of the application. */
async function reopen(project: ProjectModel, fromAutosave = false): Promise<void> {
  await startOrdering(device);
  await TestBed.inject(ProjectOpenService).openProject(project, fromAutosave);
  await TestBed.inject(Router).navigateByUrl('/notebook');
}

/** The shop has done its work, and the customer goes back to the project. */
async function loseAnswer(): Promise<void> {
  shop.addToShoppingCart.mockImplementationOnce(async (id: string) => {
    await putIntoCart(id);
    throw refusal(0);
  });
  device.dialogs.expect(NoInternetDialog, () => DialogResult.Cancel);
  await order();
}

/** The shop's page stays away, and the customer looks at it later. */
async function orderWithoutSeeingCart(): Promise<void> {
  showCart.mockResolvedValueOnce(false);
  device.dialogs.expect(CartNotShownDialog, () => DialogResult.Cancel);
  await order();
}

const change = () => TestBed.inject(NotebookStore).jot('second');

it('knows the copies of any number of projects', async () => {
  const diaries = ['A', 'B', 'C'].map((id) => newStoredNotebook(id, id));
  for (const project of [...diaries, ...diaries]) {
    await reopen(project);
    await loseAnswer();
  }
  for (const project of diaries) {
    await reopen(project);
    await order();
  }
  expect(shop.cart).toEqual(['copy-1', 'copy-2', 'copy-3']);
});

it('lies once in the cart of each customer, also of one who signs in during the order', async () => {
  const signIn = (userId: string) => TestBed.inject(UserStore).update({ user: { userId } });
  await loseAnswer();
  await reopen(diary);
  signIn('jan');
  await loseAnswer();
  expect(shop.cart).toEqual(['copy-1', 'copy-2']);

  await reopen(diary);
  signIn('jan');
  shop.addToShoppingCart.mockImplementationOnce(async () => {
    signIn('mara');
    throw refusal(404);
  });
  await order();
  expect(shop.addToShoppingCart).toHaveBeenLastCalledWith('copy-1', 1);
  await reopen(diary);
  signIn('jan');
  await order();
  expect(shop.addToShoppingCart).toHaveBeenLastCalledWith('copy-2', 1);
});

it('lies once in the cart of each country', async () => {
  await loseAnswer();
  await reopen(diary);
  setAppTenantAndLocale('DE', 'de_AT');
  await loseAnswer();
  await reopen(diary);
  await order();
  expect(shop.cart).toEqual(['copy-1', 'copy-2']);
});

it.each([
  ['is taken out', DialogResult.Confirm, ['copy-2']],
  ['stays, when the customer wants to order all the same', DialogResult.Deny, ['copy-1', 'copy-2']],
  ['is taken out later', DialogResult.Cancel, ['copy-1']],
])('after a lost answer of the cart, its earlier version %s', async (_what, answer, cart) => {
  await loseAnswer();
  change();
  shop.deleteProject.mockRejectedValueOnce(refusal(500));
  device.dialogs.expect(EarlierVersionDialog, () => answer);
  await order();
  expect(shop.cart).toEqual(cart);
});

it.each([
  ['its page was not shown', orderWithoutSeeingCart],
  [
    'its answer was lost, once it was seen from the menu',
    async () => {
      await loseAnswer();
      await TestBed.inject(CartVisits).cartIsShown();
    },
  ],
])('lies in the cart once though %s, but beside a later version', async (_what, orderBadly) => {
  vi.spyOn(TestBed.inject(PlatformInformationService), 'isWeb').mockReturnValue(true);
  await orderBadly();
  await orderBadly();
  expect(shop.cart).toEqual(['copy-1']);
  await loseAnswer();
  change();
  await order();
  expect(shop.cart).toEqual(['copy-1', 'copy-2']);
});

it('is counted once for each copy in the cart', async () => {
  vi.spyOn(TestBed.inject(PlatformInformationService), 'isWeb').mockReturnValue(true);
  const trackAdded = vi.spyOn(TestBed.inject(CartEvents), 'trackAdded');
  await loseAnswer();
  expect(trackAdded).not.toHaveBeenCalled();
  await orderWithoutSeeingCart();
  await order();
  expect(trackAdded).toHaveBeenCalledOnce();
  change();
  await order();
  expect(trackAdded).toHaveBeenCalledTimes(2);
});

/** The page goes before the cart has answered. */
async function interruptOrder(): Promise<void> {
  shop.addToShoppingCart.mockReturnValueOnce(new Promise(() => undefined));
  void order();
  await vi.waitFor(() => expect(shop.addToShoppingCart).toHaveBeenCalledWith('copy-1', 1));
  await startOrdering(device);
}

it('uses the same copy when the page went before the cart has answered', async () => {
  await interruptOrder();
  await reopen(
    (await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap() as ProjectModel,
  );
  await order();
  expect(shop.cart).toEqual(['copy-1']);
});

it('still counts as saved when the page went during its order', async () => {
  await TestBed.inject(ProjectCrudService).saveProject(diary);
  await interruptOrder();
  const autosaves = TestBed.inject(AutosavePersistenceApi);
  const autosave = (await autosaves.getAutosave()).unwrap() as ProjectModel;
  await TestBed.inject(ProjectOpenService).openProject(autosave, true);
  expect(TestBed.inject(NotebookStore).getValue().isChanged).toBe(false);

  await TestBed.inject(ProjectOpenService).openProject(newStoredNotebook('other', 'text'), false);
  await autosaves.createAutosave(newStoredNotebook('other', 'text'));
  const saved = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
  expect(saved.map(({ name }) => name)).toEqual(['diary']);
});

it('goes on with its last change when the page went while it was saved for its order', async () => {
  change();
  const save = vi.spyOn(TestBed.inject(ProjectCrudService), 'saveProject');
  save.mockReturnValue(new Promise(() => undefined));
  void order();
  await vi.waitFor(() => expect(save).toHaveBeenCalled());
  window.dispatchEvent(new Event('beforeunload'));
  const findAutosave = async () =>
    (await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap() as ProjectModel;
  await vi.waitFor(async () => expect(await findAutosave()).toBeDefined());
  await startOrdering(device);
  expect(await TestBed.inject(UnfinishedOrders).isUnderWay(diary.id)).toBe(true);
  const autosave = await findAutosave();
  await reopen(autosave, true);
  await TestBed.inject(CartResumption).resume(autosave);
  expect([shop.cart, shop.copies.map(textOf)]).toEqual([['copy-1'], ['second']]);
  expect(await TestBed.inject(UnfinishedOrders).isUnderWay(diary.id)).toBe(false);
});

it('takes an earlier version out that the cart did not have when its customer saw it', async () => {
  upload.mockRejectedValueOnce(new UploadCancelledException());
  await order();
  await TestBed.inject(CartVisits).cartIsShown();
  await loseAnswer();
  expect(shop.cart).toEqual(['copy-1']);
  change();
  await order();
  expect(shop.cart).toEqual(['copy-2']);
});

it('uses the same copy when the project has left the account since, and is kept here', async () => {
  await reopen({ ...diary, contentVersion: 3 });
  await interruptOrder();
  await TestBed.inject(AutosavePersistenceApi).moveToSavedProjects(diary.id);
  const [kept] = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
  await reopen({ ...diary, id: kept?.id ?? '' });
  await order();
  expect([kept?.name, shop.cart]).toEqual(['diary', ['copy-1']]);
});

it('uses the same copy when its customer is known only after another sign-in', async () => {
  await interruptOrder();
  await reopen(diary);
  TestBed.inject(UserStore).reset();
  device.dialogs.expect(ImageUploadAuthenticationDialog, () => DialogResult.Confirm);
  vi.spyOn(TestBed.inject(UserLoginActions), 'login').mockImplementation(async () => {
    TestBed.inject(UserStore).update({ user: { userId: 'mara' } });
    return { userId: 'mara' };
  });
  await TestBed.inject(CartResumption).resume(diary);
  expect(shop.cart).toEqual(['copy-1']);
});

it('is no longer under way once it was opened to go on with it', async () => {
  await interruptOrder();
  expect(await TestBed.inject(UnfinishedOrders).isUnderWay(diary.id)).toBe(true);
  await reopen(diary);
  expect(await TestBed.inject(UnfinishedOrders).isUnderWay(diary.id)).toBe(false);
});

it('is no longer under way once another customer has ordered it', async () => {
  await interruptOrder();
  await reopen(diary, true);
  TestBed.inject(UserStore).update({ user: { userId: 'jan' } });
  await order();
  expect(await TestBed.inject(UnfinishedOrders).isUnderWay(diary.id)).toBe(false);
});

it.each([
  ['takes the place of the old one, whose answer was lost', false, ['copy-2']],
  ['lies beside the old one, once the customer knows of that', true, ['copy-1', 'copy-2']],
])('in a new format %s', async (_what, isOldOrdered, cart) => {
  await loseAnswer();
  await TestBed.inject(UnfinishedOrders).follow(diary.id, 'larger');
  if (isOldOrdered) await orderWithoutSeeingCart();
  await reopen(newStoredNotebook('larger', 'with larger pages'));
  await order();
  expect(shop.cart).toEqual(cart);
});

it('is the same piece after the first save to the cloud', async () => {
  await loseAnswer();
  const savedProject = { ...diary, id: 'in-the-cloud', name: 'Journal', contentVersion: 2 };
  const result = ok({ status: ProjectSaveStatus.Saved, savedProject } as const);
  await TestBed.inject(ProjectCrudService).finishSave(diary, result);
  await reopen(savedProject);
  await order();
  expect(shop.cart).toEqual(['copy-1']);
});

it('reads the note of an earlier build, which does not say whose it is', async () => {
  const project = { ...diary, clientVersion: '1.15.1', productDataVersion: 7 };
  const note = toJson([{ project, cartProjectId: 'copy-0', isInCart: true }]);
  await device.cache.setValue(CacheDomain.UNFINISHED_ORDERS, diary.id, note);
  await reopen(diary);
  await loseAnswer();
  await reopen(diary);
  await order();
  expect(shop.cart).toEqual(['copy-0']);
});

it('says that it has been paid for, and is ordered anew by the next tap', async () => {
  await loseAnswer();
  shop.addToShoppingCart.mockRejectedValueOnce(refusal(409, 'hub.projectOrdered'));
  device.dialogs.expect(AlreadyOrderedDialog, () => DialogResult.Confirm);
  await order();
  expect(shop.copies).toHaveLength(1);
  await order();
  expect(shop.addToShoppingCart).toHaveBeenLastCalledWith('copy-2', 1);
});

it('gets a new copy without a question, but once, where the shop does not know the old one', async () => {
  await loseAnswer();
  shop.addToShoppingCart.mockRejectedValueOnce(refusal(404));
  await order();
  expect(shop.addToShoppingCart).toHaveBeenLastCalledWith('copy-2', 1);

  await reopen(diary);
  shop.addToShoppingCart.mockRejectedValueOnce(refusal(404)).mockRejectedValueOnce(refusal(404));
  device.dialogs.expect(ErrorConfirmDialogComponent, () => DialogResult.Cancel);
  await order();
  expect(shop.copies).toHaveLength(4);
});
