import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { AppEntryPointService } from '@/backend/navigation/app-entry-point-service';
import {
  type EntryPoint,
  EntryPointType,
  SavePurpose,
} from '@/core/platform-services/redirect-to-screen-api';
import type { ProjectModel } from '@/model/project/stored-project';
import { FILE_UPLOAD_PLUGIN } from '@/platform/upload/file-upload-plugin';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { newProduct } from '@/products/testing/catalogue-fixture';
import {
  AutosavedProjectMissingProductDialog,
  AutosavedProjectTemporarilyUnavailableProductDialog,
} from '@/ui/dialogs/autosaved-product-dialogs';
import { ContinueAutosavedProjectDialog } from '@/ui/dialogs/continue-autosaved-project-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { DesignerMissingDialog } from '@/ui/dialogs/project-error-dialogs';
import { ProjectUnsavedChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { UnfinishedOrders } from '../checkout/unfinished-orders';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { LocalSavedProjectsListActions } from '../device/local-saved-projects-list';
import { unsavedChangesGuard } from '../current-project/project-guards';
import { ProjectSaveHandlerService } from '../saving/project-save-handler-service';
import { newStoredNotebook, NotebookRegistration, NotebookStore } from '../testing/notebook';
import { ProjectDevice } from '../testing/project-device';

@Component({ template: '' })
class Screen {}

const uploadOf = (projectId: string): EntryPoint => ({
  type: EntryPointType.IMAGE_UPLOAD,
  projectId,
  purpose: SavePurpose.SHOPPINGCART,
});

let device: ProjectDevice;
let entryPoint: EntryPoint;

beforeEach(async () => {
  entryPoint = { ...uploadOf(''), type: EntryPointType.EMPTY };
  device = new ProjectDevice();
  await device.start(
    provideRouter([
      { path: 'dashboard', component: Screen },
      { path: 'photobook', component: Screen, canDeactivate: [unsavedChangesGuard] },
    ]),
    { provide: FILE_UPLOAD_PLUGIN, useValue: { getEntryPoint: async () => entryPoint } },
  );
  await TestBed.inject(AutosavePersistenceApi).createAutosave(newStoredNotebook('A', 'unsaved'));
  await TestBed.inject(ProjectSaveHandlerService).saveProject(newStoredNotebook('B', 'saved'));
});

/** Where a start leads, with what, and whether the autosave is still there. */
async function start() {
  const isHandled = await TestBed.inject(AppEntryPointService).tryNavigateByEntryPoint();
  return {
    isHandled,
    url: TestBed.inject(Router).url,
    open: TestBed.inject(NotebookStore).getValue().project?.id,
    isAutosaved: await TestBed.inject(AutosavePersistenceApi).hasAutosave(),
  };
}

describe('an autosave', () => {
  const offer = { isHandled: false, url: '/', open: undefined };

  it('is continued', async () => {
    device.dialogs.expect(ContinueAutosavedProjectDialog, () => DialogResult.Confirm);
    expect(await start()).toEqual({
      isHandled: true,
      url: '/photobook',
      open: 'A',
      isAutosaved: true,
    });
  });

  it('is declined', async () => {
    device.dialogs.expect(ContinueAutosavedProjectDialog, () => DialogResult.Cancel);
    expect(await start()).toEqual({ ...offer, isAutosaved: false });
  });

  describe('that was on its way into the cart', () => {
    beforeEach(async () => {
      const autosave = (await TestBed.inject(AutosavePersistenceApi).getAutosave()).unwrap();
      await TestBed.inject(UnfinishedOrders).keep(autosave as ProjectModel, 'copy');
    });

    it.each([
      [DialogResult.Confirm, '/photobook?forwardTo=SHOPPINGCART'],
      [DialogResult.Cancel, '/photobook'],
    ])('stays, and gets there if its customer likes (%s)', async (answer, url) => {
      const openDialog = vi.spyOn(device.dialogs, 'openDialog');
      device.dialogs.expect(ContinueAutosavedProjectDialog, () => answer);
      expect(await start()).toEqual({ isHandled: true, url, open: 'A', isAutosaved: true });
      expect(openDialog.mock.calls).toContainEqual([
        ContinueAutosavedProjectDialog,
        expect.objectContaining({ isOrderUnderWay: true }),
      ]);
    });

    it('is offered like any other once the order was given up', async () => {
      await TestBed.inject(UnfinishedOrders).rest('A');
      device.dialogs.expect(ContinueAutosavedProjectDialog, () => DialogResult.Cancel);
      expect(await start()).toEqual({ ...offer, isAutosaved: false });
    });
  });

  it.each([
    [
      'waits for a product that is out for a while',
      AutosavedProjectTemporarilyUnavailableProductDialog,
      true,
    ],
    [
      'goes among the saved projects when its product is gone',
      AutosavedProjectMissingProductDialog,
      false,
    ],
  ])('%s', async (_, dialog, isAutosaved) => {
    const products = isAutosaved ? [newProduct('NOTEBOOK', {}, { status: 'Inactive' })] : [];
    TestBed.inject(ProductMetadataRepository).setProductsMetadata(8, products);
    device.dialogs.expect(dialog, () => DialogResult.Confirm);
    expect(await start()).toEqual({ ...offer, isAutosaved });
    const saved = await TestBed.inject(LocalSavedProjectsListActions).loadProjectList();
    expect(saved.some(({ id }) => id === 'A')).toBe(!isAutosaved);
  });
});

it('an order of prints is offered while any of its products is left', async () => {
  const print = { resource: { isSelected: true }, isSelected: false, productVariantKey: '' };
  const photos = ['NOTEBOOK', 'GONE'].map((productKey) => ({ ...print, productKey }));
  const order = newStoredNotebook('A', '', { type: 'photos', productKey: 'GONE', photos });
  await TestBed.inject(AutosavePersistenceApi).createAutosave(order);
  device.dialogs.expect(DesignerMissingDialog, () => undefined);
  expect(await start()).toMatchObject({ isHandled: false, isAutosaved: true });
});

describe('a notification', () => {
  const forwarded = '/photobook?forwardTo=SHOPPINGCART';

  it.each(['A', 'B'])('leads into project %s, wherever that is', async (id) => {
    entryPoint = uploadOf(id);
    expect(await start()).toEqual({ isHandled: true, url: forwarded, open: id, isAutosaved: true });
  });

  it('of a project that is gone leaves the start its usual way', async () => {
    entryPoint = uploadOf('GONE');
    device.dialogs.expect(ContinueAutosavedProjectDialog, () => DialogResult.Confirm);
    expect(await start()).toMatchObject({ url: '/photobook', open: 'A' });
  });

  it('leads away from another project only if its customer agrees', async () => {
    TestBed.inject(NotebookStore).jot('open');
    TestBed.inject(NotebookRegistration).setProjectStore();
    await TestBed.inject(Router).navigate(['photobook']);
    const service = TestBed.inject(AppEntryPointService);

    device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Cancel);
    expect(await service.handleForwarding(uploadOf('B'))).toBe(false);
    expect(TestBed.inject(NotebookStore).getValue().project?.id).not.toBe('B');

    device.dialogs.expect(ProjectUnsavedChangesDialog, () => DialogResult.Deny);
    expect(await service.handleForwarding(uploadOf('B'))).toBe(true);
    expect(TestBed.inject(NotebookStore).getValue().project?.id).toBe('B');
  });
});
