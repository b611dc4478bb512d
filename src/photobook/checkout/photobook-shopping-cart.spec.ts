import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { UserLoginActions } from '@/backend/session/user-login-actions';
import type { ProjectModel } from '@/model/project/stored-project';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { newAddOnOption } from '@/products/testing/catalogue-fixture';
import { ProjectValidationWarningsDialog } from '@/projects/checkout/checkout-dialogs';
import {
  CommonShoppingCartService,
  ValidationDialogResult,
} from '@/projects/checkout/common-shopping-cart-service';
import { ShoppingCartProjectUploadService } from '@/projects/checkout/shopping-cart-project-upload-service';
import {
  NoTitleConfirmation,
  NoTitleConfirmationDialog,
} from '@/projects/paged-projects/no-title-confirmation-dialog';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { CutoffAction, ImageCutoffActionDialog } from '../overview/image-cutoff-action-dialog';
import { book, createBook, newBookDevice } from '../testing/book-device';
import { PhotobookShoppingCartService } from './photobook-shopping-cart-service';

const gold = newAddOnOption('GOLD');
const raisedPrint = {
  type: 'RaisedPrintAddOn',
  options: [{ productKey: 'GOLD', type: 'RaisedPrintAddOn' }],
};

/** Takes a book without a title to the cart. */
async function order(answer: NoTitleConfirmation) {
  const orders: ProjectModel[] = [];
  const checkout = {
    beforeAddingToShoppingCart: () => undefined,
    afterAddingToShoppingCart: () => Promise.resolve(),
    handleValidationWarnings: () => Promise.resolve(ValidationDialogResult.Continue),
    startUpload: async (project: ProjectModel) => void orders.push(project),
  };
  const device = newBookDevice([{ ...book, addOns: [raisedPrint] }]);
  await device.start(
    provideRouter([{ path: '**', children: [] }]),
    { provide: ImageProviders, useClass: DrawnPhotos, multi: true },
    { provide: CommonShoppingCartService, useValue: checkout },
  );
  device.dialogs.expect(NoTitleConfirmationDialog, () => answer);
  const project = await createBook(undefined, [gold]);
  await TestBed.inject(PhotobookShoppingCartService).gotoUploadWithValidation(project);
  return orders;
}

it('asks before it orders a book without room for all chosen photos, and leads to them', async () => {
  const device = newBookDevice();
  await device.start(
    provideRouter([{ path: '**', children: [] }]),
    { provide: ImageProviders, useClass: DrawnPhotos, multi: true },
    { provide: ShoppingCartProjectUploadService, useValue: {} },
    { provide: UserLoginActions, useValue: {} },
  );
  device.dialogs.expect(NoTitleConfirmationDialog, () => NoTitleConfirmation.Confirm);
  device.dialogs.expect(ProjectValidationWarningsDialog, () => DialogResult.Cancel);
  device.dialogs.expect(ImageCutoffActionDialog, () => CutoffAction.Organize);
  const project = await createBook(newPhotos(300));
  const cart = TestBed.inject(PhotobookShoppingCartService);
  expect(await cart.gotoUploadWithValidation(project)).toBe(true);
  expect(TestBed.inject(Router).url).toContain('/photobook/structure-editor');
});

describe('a book without a title', () => {
  it('is ordered if the customer wants it like this', async () => {
    expect(await order(NoTitleConfirmation.Confirm)).toHaveLength(1);
  });

  it('can still get one', async () => {
    expect(await order(NoTitleConfirmation.Edit)).toEqual([]);
    expect(TestBed.inject(Router).url).toBe('/photobook/design-settings?section=Title');
  });
});
