import { HttpErrorResponse } from '@angular/common/http';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { vi } from 'vitest';
import { AppEntryPointService } from '@/backend/navigation/app-entry-point-service';
import { SilentLine } from '@/backend/http/silent-line';
import { VersionCheckService } from '@/backend/rest/version-check-service';
import { AppVersion } from '@/core/app-version';
import { CacheDomain } from '@/core/cache-domains';
import {
  InternetConnectionDeclineException,
  NoDiskSpaceException,
  SilentLineException,
  UnusableAnswerException,
} from '@/core/errors';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { VersionApi } from '@/core/platform-services/version-api';
import { UserSupportFlags } from '@/core/user-support';
import { NativeAnalyticsPermissionService } from '@/platform/consent/native-analytics-permission-service';
import { MigrationService } from '@/platform/migrations/migration-service';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import {
  NewerVersionDialog,
  NoDiskSpaceDialog,
  NoInternetDialog,
  UnknownErrorRetryDialog,
} from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { OnDemandBundlesQuery } from '../on-demand/on-demand-bundles-query';
import { PostResourceDownloadService } from '../post-resource-download';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { NativeConfigService } from '../tenants/native-config-service';
import { StaticResourceUpdateService } from '../update/static-resource-update-service';
import { InitialResourceDownload } from './initial-resource-download';
import { ResourceDownloadCancelDialog, ResourceDownloadDialog } from './resource-download-dialogs';
import { StartSequence } from './start-sequence';

const FIVE_MEBIBYTES = 5 * 1024 * 1024;

function prepare() {
  const cacheApi = new MemoryCacheApi();
  const setTenantAndStage = vi.fn(async () => undefined);
  const navigate = vi.fn(async () => true);
  const init = vi.fn(async () => undefined);
  const refreshApp = vi.fn();
  const openDialog = vi.fn(async (_type: Type<unknown>, _input?: unknown) => DialogResult.Cancel);
  const device = {
    isOnline: true,
    resources: [{ id: 'prices' }],
    categories: [] as readonly never[] | undefined,
    isIncomplete: false,
    size: 0,
  };
  const download = {
    findChanges: vi.fn(async () => ({
      changes: [{ type: 'upsert', downloadSize: device.size }],
    })),
    downloadLatest: vi.fn(async (pending: unknown) => pending),
    rememberBundles: vi.fn(async () => undefined),
  };
  const provide = (token: unknown, useValue: unknown) => ({ provide: token, useValue });
  TestBed.configureTestingModule({
    providers: [
      StartSequence,
      provide(AppInfoApi, { refreshApp }),
      provide(CacheApi, cacheApi),
      provide(NativeConfigService, { setTenantAndStage }),
      provide(Router, { navigate }),
      provide(PostResourceDownloadService, { init }),
      provide(PortalService, { openDialog }),
      provide(InitialResourceDownload, download),
      provide(NetworkConnectionApi, { hasInternetConnection: () => device.isOnline }),
      provide(VersionApi, { appDataVersion: new AppVersion('1.0.0') }),
      provide(TranslateService, { reloadLang: () => of({}) }),
      provide(NativeAnalyticsPermissionService, { showPermissionDialogIfNeeded: async () => {} }),
      provide(MigrationService, { migrate: async function* () {} }),
      provide(VersionCheckService, { checkVersion: async () => undefined }),
      provide(AppEntryPointService, { tryNavigateByEntryPoint: async () => false }),
      provide(StaticResourceUpdateService, {
        isForceResourceUpdateSet: async () => device.isIncomplete,
      }),
      provide(OnDemandBundlesQuery, { categoryConfigs: () => device.categories }),
      provide(NativeAvailableVersionedResourceMetadataRepository, {
        getAll: () => device.resources,
      }),
    ],
  });
  const sequence = TestBed.inject(StartSequence);
  const dialogs = () => openDialog.mock.calls.map(([type]) => type);
  return {
    sequence,
    device,
    download,
    cacheApi,
    setTenantAndStage,
    navigate,
    init,
    refreshApp,
    openDialog,
    dialogs,
  };
}

it('asks from 5 MiB on', async () => {
  const { sequence, device, dialogs } = prepare();
  device.size = FIVE_MEBIBYTES - 1;
  await sequence.start();
  expect(dialogs()).toEqual([]);

  device.size = FIVE_MEBIBYTES;
  await sequence.start();
  expect(dialogs()).toEqual([ResourceDownloadDialog]);
});

describe.each([
  { what: 'opens the old catalogue', isUpdate: true },
  { what: 'gives the country up once', isUpdate: false },
])('$what where the old one is whole: $isUpdate', ({ isUpdate }) => {
  const expectOutcome = ({ navigate, setTenantAndStage }: ReturnType<typeof prepare>) => {
    expect(navigate).toHaveBeenCalledTimes(isUpdate ? 1 : 0);
    expect(setTenantAndStage).toHaveBeenCalledTimes(isUpdate ? 0 : 1);
  };

  it('when a download is declined', async () => {
    const start = prepare();
    Object.assign(start.device, { size: FIVE_MEBIBYTES, isIncomplete: !isUpdate });
    await start.sequence.start();
    const question = { resourceDownloadSizeMB: 5, isUpdate };
    expect(start.openDialog).toHaveBeenCalledExactlyOnceWith(ResourceDownloadDialog, question);
    expectOutcome(start);
  });

  it.each(['in time', 'too late'])('when a download is cancelled %s', async (time) => {
    const start = prepare();
    const { sequence, device, openDialog } = start;
    device.isIncomplete = !isUpdate;
    openDialog.mockResolvedValue(DialogResult.Confirm);
    start.download.downloadLatest.mockImplementation(async (pending) => {
      expect(sequence.cancelButtonVisible()).toBe(true);
      await sequence.cancelDownload();
      if (time === 'in time') throw new Error('The download stopped');
      device.isIncomplete = false;
      return pending;
    });
    await sequence.start();
    expect(openDialog).toHaveBeenCalledExactlyOnceWith(ResourceDownloadCancelDialog, { isUpdate });
    expect(sequence.cancelButtonVisible()).toBe(false);
    expectOutcome(start);
  });
});

it.each([
  { what: 'complete resources', change: {}, opensShop: true },
  { what: 'no resources', change: { resources: [] }, opensShop: false },
  { what: 'an interrupted update', change: { isIncomplete: true }, opensShop: false },
  { what: 'no list of designs', change: { categories: undefined }, opensShop: false },
])('starts without a connection only where it can: $what', async ({ change, opensShop }) => {
  const { sequence, device, dialogs, init, setTenantAndStage } = prepare();
  Object.assign(device, { isOnline: false }, change);
  await sequence.start();
  expect(dialogs()).toEqual(opensShop ? [] : [NoInternetDialog]);
  expect(init).toHaveBeenCalledTimes(opensShop ? 1 : 0);
  expect(setTenantAndStage).toHaveBeenCalledTimes(opensShop ? 0 : 1);
});

it.each([
  ['answers with an error', new HttpErrorResponse({ status: 503 })],
  ['answers nonsense', new UnusableAnswerException()],
  ['says nothing', new SilentLineException()],
  ['is lost, and the customer tries no more', new InternetConnectionDeclineException()],
])('goes on with what is there when the shop %s', async (_, error) => {
  const { sequence, download, dialogs, navigate } = prepare();
  download.findChanges.mockRejectedValue(error);
  await sequence.start();
  expect(dialogs()).toEqual([]);
  expect(navigate).toHaveBeenCalledOnce();
});

it.each([
  { what: 'soon gives a silent line up where it', isIncomplete: false },
  { what: 'waits for a silent line unless it', isIncomplete: true },
])('$what has all it needs', async ({ isIncomplete }) => {
  const { sequence, device, download } = prepare();
  device.isIncomplete = isIncomplete;
  const line = TestBed.inject(SilentLine);
  download.findChanges.mockImplementation(async () => {
    expect(line.patience === undefined).toBe(isIncomplete);
    return { changes: [] };
  });
  download.downloadLatest.mockImplementation(async (pending) => {
    expect(line.patience).toBeUndefined();
    return pending;
  });
  await sequence.start();
  expect(download.downloadLatest).toHaveBeenCalledOnce();
});

it.each([
  ['a full disk', new NoDiskSpaceException(1, ''), NoDiskSpaceDialog],
  ['an unknown error', new Error('unknown'), UnknownErrorRetryDialog],
])('tries again after %s, and opens the shop once', async (_, error, dialog) => {
  const { sequence, download, openDialog, dialogs, init, navigate } = prepare();
  download.downloadLatest.mockRejectedValueOnce(error);
  openDialog.mockResolvedValue(DialogResult.Confirm);
  await sequence.start();
  expect(dialogs()).toEqual([dialog]);
  expect(init).toHaveBeenCalledOnce();
  expect(navigate).toHaveBeenCalledOnce();
});

it('looks for the version that the shop asks for with a new start, unless all is there', async () => {
  const { sequence, device, download, openDialog, dialogs, navigate, refreshApp } = prepare();
  const error = { globalErrors: [{ code: 'client.VersionNotSupported' }] };
  download.findChanges.mockRejectedValue(new HttpErrorResponse({ status: 400, error }));
  openDialog.mockResolvedValue(DialogResult.Confirm);
  await sequence.start();
  expect(dialogs()).toEqual([]);
  expect(navigate).toHaveBeenCalledOnce();

  device.resources = [];
  await sequence.start();
  expect(dialogs()).toEqual([NewerVersionDialog]);
  expect(refreshApp).toHaveBeenCalledOnce();
  expect(navigate).toHaveBeenCalledOnce();
});

it.each([
  { what: 'opens the old catalogue', isIncomplete: false },
  { what: 'gives the country up', isIncomplete: true },
])('$what when a new one finds no room and the customer makes none', async ({ isIncomplete }) => {
  const { sequence, device, download, dialogs, navigate, setTenantAndStage } = prepare();
  device.isIncomplete = isIncomplete;
  download.downloadLatest.mockRejectedValue(new NoDiskSpaceException(1, ''));
  await sequence.start();
  expect(dialogs()).toEqual([NoDiskSpaceDialog]);
  expect(navigate).toHaveBeenCalledTimes(isIncomplete ? 0 : 1);
  expect(setTenantAndStage).toHaveBeenCalledTimes(isIncomplete ? 1 : 0);
});

it('lets those in who have no room left for the notes of a start', async () => {
  const { sequence, cacheApi, download, dialogs, navigate } = prepare();
  const fullDisk = new NoDiskSpaceException(1, '');
  vi.spyOn(cacheApi, 'setValue').mockRejectedValue(fullDisk);
  download.rememberBundles.mockRejectedValue(fullDisk);
  await sequence.start();
  expect(dialogs()).toEqual([]);
  expect(navigate).toHaveBeenCalledOnce();
});

it('asks again while the disk is too full even to give the country up', async () => {
  const { sequence, device, download, dialogs, setTenantAndStage } = prepare();
  device.isIncomplete = true;
  const fullDisk = new NoDiskSpaceException(1, '');
  download.downloadLatest.mockRejectedValue(fullDisk);
  setTenantAndStage.mockRejectedValueOnce(fullDisk).mockRejectedValueOnce(fullDisk);
  await sequence.start();
  expect(dialogs()).toEqual(Array(3).fill(NoDiskSpaceDialog));
  expect(setTenantAndStage).toHaveBeenCalledTimes(3);
});

it.each([
  ['1.0.0', 'true'],
  ['1.5.0', 'false'],
])('with data of version %s remembers a first start: %s', async (version, isFirst) => {
  const { sequence, cacheApi } = prepare();
  Object.assign(TestBed.inject(VersionApi), { appDataVersion: new AppVersion(version) });
  await sequence.start();
  const stored = await cacheApi.getValue(CacheDomain.APP_INFO, UserSupportFlags.FIRST_APP_OPEN);
  expect(stored).toBe(isFirst);
});

describe('a part of the program that is lost', () => {
  const lost = new TypeError('Failed to fetch dynamically imported module: /part.js');
  const { Confirm, Cancel } = DialogResult;

  it.each([
    ['comes with a new start', Confirm, { refreshed: 1, givenUp: 0 }],
    ['ends a first start', Cancel, { refreshed: 0, givenUp: 1 }],
  ])('%s', async (_, answer, outcome) => {
    const { sequence, device, download, openDialog, dialogs, ...calls } = prepare();
    device.categories = undefined;
    openDialog.mockResolvedValue(answer);
    download.findChanges.mockRejectedValue(lost);
    await sequence.start();
    expect(dialogs()).toEqual([NoInternetDialog]);
    expect(calls.refreshApp).toHaveBeenCalledTimes(outcome.refreshed);
    expect(calls.setTenantAndStage).toHaveBeenCalledTimes(outcome.givenUp);
  });
});

it('starts anew, and keeps the country, when the whole catalogue can not be read', async () => {
  const { sequence, init, dialogs, refreshApp, setTenantAndStage } = prepare();
  init.mockRejectedValue(new Error('unreadable'));
  await sequence.start();
  expect(dialogs()).toEqual([UnknownErrorRetryDialog]);
  expect(refreshApp).toHaveBeenCalledOnce();
  expect(setTenantAndStage).not.toHaveBeenCalled();
});
