import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DialogResult } from '@/core/enums';
import { ProductAvailability } from '@/core/project-model/product';
import { PortalService } from '@/ui/portal/portal-service';
import { AppEntryPointService, AutosavedProjectAccess } from './app-entry-point-service';

const { AVAILABLE, PERMANENTLY_NOT_AVAILABLE, TEMPORARILY_NOT_AVAILABLE } = ProductAvailability;
const project = { productKey: 'book', designerMode: 'AUTOMATIC', type: 'book', contentVersion: 0 };

async function startWithAutosave(availability: ProductAvailability, answer: DialogResult) {
  const deleteAutosave = vi.fn();
  const navigate = vi.fn(async () => true);
  const access = {
    deleteAutosave,
    hasAutosave: async () => true,
    getAutosave: async () => project,
    getAutosaveAndApplyMigrations: async () => project,
    getProductAvailability: () => availability,
    getProductName: () => 'Book',
    getPreviewImage: async () => undefined,
    openProject: async () => project,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: AutosavedProjectAccess, useValue: access },
      { provide: PortalService, useValue: { openDialog: async () => answer } },
      { provide: Router, useValue: { navigate } },
    ],
  });
  const hasNavigated = await TestBed.inject(AppEntryPointService).tryNavigateByEntryPoint();
  expect(navigate.mock.calls).toEqual(hasNavigated ? [[['photobook']]] : []);
  return { hasNavigated, isDeleted: deleteAutosave.mock.calls.length > 0 };
}

it.each([
  ['is continued', AVAILABLE, DialogResult.Confirm, { hasNavigated: true, isDeleted: false }],
  ['is declined', AVAILABLE, DialogResult.Cancel, { hasNavigated: false, isDeleted: true }],
  [
    'waits for a product that is out for a while',
    TEMPORARILY_NOT_AVAILABLE,
    DialogResult.Confirm,
    { hasNavigated: false, isDeleted: false },
  ],
  [
    'ends with its product',
    PERMANENTLY_NOT_AVAILABLE,
    DialogResult.Confirm,
    { hasNavigated: false, isDeleted: true },
  ],
])('an autosave %s', async (_, availability, answer, outcome) => {
  expect(await startWithAutosave(availability, answer)).toEqual(outcome);
});

it('leads nowhere while no area knows projects', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: Router, useValue: {} }] });
  expect(await TestBed.inject(AppEntryPointService).tryNavigateByEntryPoint()).toBe(false);
});
