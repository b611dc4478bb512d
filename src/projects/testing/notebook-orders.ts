import { Component, inject, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { ProjectService } from '@/backend/rest/project-service';
import { AuthService } from '@/backend/session/auth-service';
import { UserStore } from '@/backend/session/user-store';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { ProjectWarning } from '@/model/project-warnings';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { AddOnType } from '@/products/add-ons/add-on-option-store';
import { newProduct, newProductData, newVariant } from '@/products/testing/catalogue-fixture';
import { ProductShoppingCartService } from '../checkout/product-shopping-cart-service';
import { hasActiveProjectGuard, unsavedChangesGuard } from '../current-project/project-guards';
import { ShoppingCartPreviewUpload } from '../upload/cart-preview/shopping-cart-preview-upload';
import { MobileUploadService } from '../upload/device/mobile-upload-service';
import { ShownUpload } from '../upload/shown-upload';
import { NotebookRegistration, NotebookStore, provideNotebook } from './notebook';
import { ProjectDevice } from './project-device';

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
  { productVariants: [newVariant('NOTEBOOK_20', { pages: 20 })] },
);

export const validate = vi.fn(async (): Promise<readonly ProjectWarning[]> => []);

@Injectable({ providedIn: 'root' })
class NotebookCart extends ProductShoppingCartService<FrontendProject> {
  protected override validate = validate;
}

@Component({ template: '' })
class Screen {}

/** The shop's side of an order, whose steps can fail. */
export const shop = {
  copies: [] as ProjectModel[],
  cart: [] as string[],
  createProjectForShoppingCart: vi.fn(),
  addToShoppingCart: vi.fn(),
  deleteProject: vi.fn(),
};
const takeOutOfCart = async (id: string): Promise<void> => {
  shop.cart = shop.cart.filter((entry) => entry !== id);
};
export const putIntoCart = async (id: string): Promise<void> => {
  shop.cart = [...new Set([...shop.cart, id])];
};
export const upload = vi.fn();
export const sendPicture = vi.fn();
export const showCart = vi.fn();

export const openNotebook = () =>
  TestBed.inject(NotebookStore).getValue().project as FrontendProject;
export const order = () => TestBed.inject(NotebookCart).gotoUploadWithValidation(openNotebook());

/** A device with a new notebook, at a shop that has no orders yet. */
export async function newOrderingDevice(): Promise<ProjectDevice> {
  [validate, upload, sendPicture, showCart].forEach((step) => step.mockReset());
  validate.mockResolvedValue([]);
  showCart.mockResolvedValue(true);
  shop.copies = [];
  shop.cart = [];
  shop.createProjectForShoppingCart.mockReset().mockImplementation(async (body: ProjectModel) => {
    shop.copies.push(body);
    return { ...body, id: `copy-${shop.copies.length}` };
  });
  shop.addToShoppingCart.mockReset().mockImplementation(putIntoCart);
  shop.deleteProject.mockReset().mockImplementation(takeOutOfCart);
  const device = new ProjectDevice({ products: [notebook], providers: provideNotebook() });
  await startOrdering(device);
  TestBed.inject(NotebookStore).jot('first');
  await TestBed.inject(Router).navigateByUrl('/notebook');
  return device;
}

/** Starts the application anew, with nothing open. */
export async function startOrdering(device: ProjectDevice): Promise<void> {
  const registerNotebook = () => {
    inject(NotebookRegistration).setProjectStore();
    return true;
  };
  await device.start(
    provideRouter([
      { path: 'dashboard', component: Screen },
      {
        path: 'notebook',
        canActivate: [registerNotebook, hasActiveProjectGuard],
        canDeactivate: [unsavedChangesGuard],
        component: Screen,
      },
    ]),
    { provide: AuthService, useValue: {} },
    { provide: ProjectService, useValue: shop },
    { provide: MobileUploadService, useValue: { getMissingResources: async () => [] } },
    { provide: ShownUpload, useValue: { upload } },
    { provide: ShoppingCartPreviewUpload, useValue: { uploadPreview: sendPicture } },
    { provide: NavigationService, useValue: { redirectToCheckoutWithLoginDialog: showCart } },
    { provide: AnalyticsService, useValue: { trackAndLogEvent: () => undefined } },
  );
  TestBed.inject(UserStore).update({ user: { userId: 'mara' } });
}
