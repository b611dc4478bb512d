import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { CancellationToken } from '@/core/async/cancellation-token';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { CalendarSettingId } from '@/model/calendar-tables';
import { MissingProductHandlerAction } from '@/model/missing-product-handler';
import { isChangedByOpening } from '@/model/project/changed-by-opening';
import type {
  PageBasedCapableModel,
  PageBasedProjectModel,
  PageResource,
  ProjectModel,
} from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { OnDemandBundlesPersistor } from '@/resources/on-demand/on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { NativeAvailableVersionedResourceMetadataRepository } from '@/resources/storage/native-available-resources';
import { ChangingShop } from '@/resources/testing/changing-shop';
import { DesignShop } from '@/resources/testing/design-shop';
import { lastOf, MortalDevice } from '@/resources/testing/mortal-device';
import { StaticResourceUpdateService } from '@/resources/update/static-resource-update-service';
import { VersionedResourceChangeService } from '@/resources/update/versioned-resource-change-service';
import { Portal } from '@/ui/portal/portal';
import {
  CustomDesignResourceAvailabilityService,
  CustomDesignResourceCheck,
} from './custom-design-resource-availability-service';
import { NativeMissingOnDemandResourcesHandlerService } from './missing-resources-handler-service';
import { HardDeleteAction, ProjectHardDeleteService } from './project-hard-delete-service';

const { None, CancelProjectOpen } = MissingProductHandlerAction;
const buttonOf = (name: RegExp) => page.getByRole('button', { name });

const poster = newProductData(newProduct('POSTER', {}, { type: 'pageBased' }));

async function start(shop: DesignShop, product: ProductData = poster) {
  await new MortalDevice(new ChangingShop()).start(
    shop.provide(),
    provideTranslateService(),
    { provide: NetworkConnectionApi, useValue: { hasInternetConnection: () => shop.isReachable } },
    { provide: ProductDataRepository, useValue: { getProduct: async () => product } },
  );
  await TestBed.createComponent(Portal).whenStable();
  const info = await shop.getAllOnDemandResources();
  TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload(info);
}

/** Without noting that the bundles are complete, as if the application had been closed meanwhile. */
async function fetchFiles(shop: DesignShop) {
  const { files } = await shop.getAllOnDemandResources();
  const changes = TestBed.inject(VersionedResourceChangeService).createUpsertsForOnDemandFiles(
    files,
  );
  await lastOf(
    TestBed.inject(StaticResourceUpdateService).update(changes, new CancellationToken()),
  );
}

async function fetchAll(shop: DesignShop) {
  await fetchFiles(shop);
  const { files, bundles } = await shop.getAllOnDemandResources();
  TestBed.inject(OnDemandBundlesPersistor).markBundlesAsDownloaded(files, bundles);
}

const isDownloaded = (id: string) =>
  TestBed.inject(OnDemandBundlesQuery).allIncludingNotDownloadedMap().get(id)?.downloaded;

const clipart = (bundleId: string) =>
  ({ id: bundleId, type: 'clipartProjectResource', bundleId }) as StoredResource;
const placed = (resourceId: string, more: object = {}) =>
  ({
    id: `placed ${resourceId}`,
    resourceId,
    imageStyle: { filters: [] },
    ...more,
  }) as unknown as PageResource;

function newProject(
  resources: readonly StoredResource[],
  fileVersions: Record<string, number> = {},
  more: object = {},
): PageBasedProjectModel {
  const pageResources = resources.map(({ id }) => placed(id));
  const pages = pageResources.map(({ id }) => ({ resources: [id] }));
  const type = 'page-based';
  return { type, resources, pageResources, pages, fileVersions, featureData: {}, ...more } as never;
}

const open = (project: ProjectModel) =>
  TestBed.inject(NativeMissingOnDemandResourcesHandlerService).checkForMissingProducts(project);

describe('a project with designs of the shop', () => {
  it('gets what the device lacks, if the customer wants that', async () => {
    const shop = new DesignShop().offer('balloon');
    await start(shop);
    const project = newProject([clipart('balloon')]);
    const declined = open(project);
    await buttonOf(/DIALOG.CLOSE/).click();
    expect(await declined).toEqual({ action: CancelProjectOpen });

    const opened = open(project);
    await buttonOf(/START_DOWNLOAD.CONFIRM/).click();
    expect(await opened).toEqual({
      action: None,
      modifiedProject: { ...project, fileVersions: { 'balloon.png': 1 } },
    });
    expect(isDownloaded('balloon')).toBe(true);
  });

  it('opens when only the note is missing that all is there', async () => {
    const shop = new DesignShop().offer('balloon');
    await start(shop);
    await fetchFiles(shop);
    expect(await open(newProject([clipart('balloon')]))).toMatchObject({ action: None });
    expect(isDownloaded('balloon')).toBe(true);
  });

  it('opens without a connection when it is complete, whatever it was stored with', async () => {
    const shop = new DesignShop().offer('balloon').offer('kite');
    await start(shop);
    await fetchAll(new DesignShop().offer('balloon'));
    shop.isReachable = false;
    expect(await open(newProject([clipart('balloon')]))).toMatchObject({ action: None });
    await expect(open(newProject([clipart('kite')]))).rejects.toThrow('cannot be reached');
  });

  it('opens at once when it has none, even without a product of its own', async () => {
    const shop = new DesignShop();
    await start(shop);
    const getProduct = vi.spyOn(TestBed.inject(ProductDataRepository), 'getProduct');
    shop.isReachable = false;
    const project = newProject([], { 'removed.png': 3 });
    expect(await open(project)).toMatchObject({
      action: None,
      modifiedProject: { fileVersions: {} },
    });
    expect(getProduct).not.toHaveBeenCalled();
  });

  it('gets newer files than the device has, while older ones are no reason to ask', async () => {
    const shop = new DesignShop().offer('balloon', {}, 2);
    await start(shop);
    await fetchAll(shop);
    const getInfo = vi.spyOn(shop, 'getAllOnDemandResources');
    await open(newProject([clipart('balloon')], { 'balloon.png': 1 }));
    expect(getInfo).not.toHaveBeenCalled();

    shop.offer('balloon', {}, 3);
    const opened = open(newProject([clipart('balloon')], { 'balloon.png': 3 }));
    await buttonOf(/START_DOWNLOAD.CONFIRM/).click();
    expect(await opened).toMatchObject({ modifiedProject: { fileVersions: { 'balloon.png': 3 } } });
  });

  it('loses what the shop has withdrawn, if the customer agrees', async () => {
    const shop = new DesignShop().offer('balloon').offer('gone').offer('frame');
    await start(shop);
    await fetchAll(shop);
    shop.withdraw('gone');
    shop.withdraw('frame');
    const border = { borderStyle: { type: 'COMPLEX', bundleId: 'frame' }, filters: [] };
    const resources = [clipart('gone'), clipart('balloon')];
    const project = newProject(
      resources,
      {},
      {
        pageResources: [placed('gone'), placed('balloon', { imageStyle: border })],
        featureData: { wings: 2, projectTemplate: { projectTemplateBundleId: 'gone' } },
      },
    );

    const declined = open(project);
    await buttonOf(/DIALOG.CLOSE/).click();
    expect(await declined).toEqual({ action: CancelProjectOpen });
    const opened = open(project);
    await expect.element(page.getByText(/HARD_DELETE.DESCRIPTION.PAGES/)).toBeVisible();
    await buttonOf(/HARD_DELETE.CONFIRM/).click();
    const { modifiedProject } = await opened;
    expect(modifiedProject && isChangedByOpening(modifiedProject)).toBe(true);
    expect(modifiedProject).toMatchObject({
      resources: [clipart('balloon')],
      pageResources: [{ id: 'placed balloon', imageStyle: { borderStyle: undefined } }],
      pages: [{ resources: [] }, { resources: ['placed balloon'] }],
      featureData: { wings: 2, projectTemplate: {} },
      fileVersions: { 'balloon.png': 1 },
    });
  });

  it('keeps a calendar grid in the place of a withdrawn one', async () => {
    const svgPosition = { centerX: 1, centerY: 2, width: 3, height: 4, rotation: 5 };
    const model = {
      id: 'classic',
      svgTemplateId: 'classic.svg',
      specialDaysMaxCharsPerLine: 9,
      svgPosition,
    };
    const calendar = newProductData(newProduct('CALENDAR'), { calendariums: [model as never] });
    const shop = new DesignShop().offer('grid');
    await start(shop, calendar);
    await TestBed.inject(NativeAvailableVersionedResourceMetadataRepository).upsertResources([
      { id: 'classic.svg', version: '7', mimeType: 'image/svg+xml' },
    ]);
    shop.withdraw('grid');
    const grid = {
      type: 'calendariumV2ProjectResource',
      bundleId: 'grid',
      year: 2026,
      month: 4,
      userSpecificSettings: [{ id: CalendarSettingId.TextColor, value: '#123456' }, 'damaged'],
    };
    const opened = open(newProject([{ id: 'may', ...grid } as unknown as StoredResource]));
    await buttonOf(/HARD_DELETE.CONFIRM/).click();
    const { resources, pageResources, pages } = (await opened)
      .modifiedProject as PageBasedCapableModel;
    expect(resources).toMatchObject([
      {
        type: 'calendariumProjectResource',
        calendariumModelId: 'classic',
        year: 2026,
        month: 4,
        calendariumSettings: { fontColor: '#123456', backgroundColor: '#FFFFFF' },
      },
    ]);
    expect(pageResources).toMatchObject([
      {
        resourceId: resources[0]?.id,
        framePlacement: { centerX: 1, centerY: 2, width: 3, height: 4 },
        frameRotation: 5,
      },
    ]);
    expect(pages[0]?.resources).toEqual(['placed may']);
  });
});

describe('a check for withdrawn designs before an order', () => {
  it('does not take new mandatory designs for downloaded', async () => {
    const shop = new DesignShop().offer('balloon');
    await start(shop);
    await fetchAll(shop);
    shop.offer('new', { mandatory: true });
    const project = newProject([clipart('balloon')]);
    const result = await TestBed.inject(ProjectHardDeleteService).hardDeleteOnline(project, poster);
    expect(result.action).toBe(HardDeleteAction.NoAction);
    expect([isDownloaded('balloon'), isDownloaded('new')]).toEqual([true, undefined]);
  });
});

describe('a customer’s own design', () => {
  it('loses what the shop has withdrawn without a question', async () => {
    const shop = new DesignShop().offer('balloon').offer('gone');
    await start(shop);
    await fetchAll(new DesignShop().offer('balloon'));
    const designOf = (...ids: string[]) => ({
      name: 'mine',
      layout: { resources: ids.map(clipart), pageResources: ids.map((id) => placed(id)) },
      usedBundlesWithVersion: { 'balloon.png': 1 },
    });
    const validate = (design: ReturnType<typeof designOf>) =>
      TestBed.inject(CustomDesignResourceAvailabilityService).validateResources(design, poster);

    const whole = designOf('balloon');
    expect(await validate(whole)).toEqual({
      status: CustomDesignResourceCheck.NO_ACTION,
      customDesign: whole,
    });
    shop.withdraw('gone');
    expect(await validate(designOf('balloon', 'gone'))).toEqual({
      status: CustomDesignResourceCheck.MISSING_RESOURCES,
      customDesign: whole,
    });
  });
});
