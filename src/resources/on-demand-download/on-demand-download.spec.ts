import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import type { OnDemandBundleType } from '@/backend/rest/models';
import { progressOf } from '@/core/progress';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { Portal } from '@/ui/portal/portal';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { OnDemandBundlesPersistor } from '../on-demand/on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from '../on-demand/on-demand-bundles-query';
import { ChangingShop } from '../testing/changing-shop';
import { DesignShop } from '../testing/design-shop';
import { MortalDevice } from '../testing/mortal-device';
import { formatDownloadSize } from './download-size';
import {
  ADDITIONAL_ON_DEMAND_RESOURCE_DOWNLOAD,
  ON_DEMAND_RESOURCE_DOWNLOAD_ACTION,
} from './download-tokens';
import { NewDesignsNotice } from './new-designs-notice';
import {
  OnDemandResourceDownloadModalComponent,
  ResourceDownloadDialogResult,
} from './resource-download-modal';

it.each([
  [0, '0B'],
  [999, '999B'],
  [1499, '1KB'],
  [1500, '2KB'],
  [999_999, '1000KB'],
  [5 * 1024 * 1024, '5MB'],
  [2.5e12, '2500GB'],
])('%i bytes are shown as %s', (bytes, text) => expect(formatDownloadSize(bytes)).toBe(text));

const displayMessage = vi.fn();
const buttonOf = (name: string | RegExp) => page.getByRole('button', { name });

async function startDevice(shop: DesignShop) {
  displayMessage.mockReset();
  await new MortalDevice(new ChangingShop()).start(
    shop.provide(),
    provideTranslateService({ lang: 'de' }),
    {
      provide: ToastService,
      useValue: { displayMessage },
    },
  );
  const info = await shop.getAllOnDemandResources();
  TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload(info);
  await TestBed.createComponent(Portal).whenStable();
}

const downloaded = () =>
  TestBed.inject(OnDemandBundlesQuery)
    .allDownloaded()
    .map(({ id }) => id);

describe('more designs', () => {
  it('can be chosen again and again, until the customer has enough', async () => {
    const shop = new DesignShop()
      .offer('balloon', { categories: ['PARTY'] })
      .offer('cake', { categories: ['PARTY', 'FOOD'] })
      .offer('gift', { status: 'SOFT_DELETED' });
    await startDevice(shop);
    const names = { 'ON_DEMAND_RESOURCES.NAMES.cake': 'Torte' };
    TestBed.inject(TranslateService).setTranslation('de', names);
    const action = TestBed.inject(ADDITIONAL_ON_DEMAND_RESOURCE_DOWNLOAD);
    const request = { type: 'DownloadAnyResources', bundleType: 'Clipart' } as const;
    const choice = action.startAdditionalResourceDownload(request);
    expect(action.startAdditionalResourceDownload(request)).toBe(choice);

    await buttonOf(/CATEGORIES.FOOD \(1\)/).click();
    await buttonOf('Torte').click();
    await buttonOf(/CONFIRM.CLIPART \(2MB\)/).click();
    await expect.element(buttonOf(/CATEGORIES.ALL \(2\)/)).toBeVisible();
    expect(downloaded()).toEqual(['cake']);
    await expect.element(buttonOf('Torte')).toBeDisabled();

    await page.getByText(/SELECT_ALL/).click();
    await expect.element(buttonOf(/CONFIRM.CLIPART/)).toBeEnabled();
    await page.getByText(/SHOW_DOWNLOADED/).click();
    await expect.element(buttonOf(/ALL 2$/)).not.toBeInTheDocument();
    await buttonOf(/FINISHED/).click();
    await choice;
    expect(downloaded()).toEqual(['cake']);
    expect(displayMessage).toHaveBeenCalledOnce();
  });

  it('of a category come all at once', async () => {
    const shop = new DesignShop().offer('a', { categories: ['SEA'] }).offer('b');
    await startDevice(shop);
    const download = TestBed.inject(ADDITIONAL_ON_DEMAND_RESOURCE_DOWNLOAD);
    const all = download.startAdditionalResourceDownload({
      type: 'DownloadAllResourcesOfCategory',
      bundleType: 'Clipart',
      category: 'SEA',
    });
    await buttonOf(/DOWNLOAD_ALL.CONFIRM/).click();
    await all;
    expect(downloaded()).toEqual(['a']);
  });

  const download = async (type: OnDemandBundleType) => {
    const shop = new DesignShop().offer('a', { type });
    await startDevice(shop);
    const { bundles, files } = await shop.getAllOnDemandResources();
    const information = {
      availableBundles: new Map(bundles.map((bundle) => [bundle.id, bundle])),
      onlineFiles: new Map(files.map((file) => [file.id, file])),
    };
    const again = () =>
      TestBed.inject(ON_DEMAND_RESOURCE_DOWNLOAD_ACTION).openDownloadDialog(
        type,
        new Set(['a', 'unknown']),
        information,
      );
    return { outcome: await again(), again };
  };

  it('whose files are there already are noted without a word', async () => {
    const { outcome, again } = await download('Clipart');
    expect([outcome, await again()]).toEqual([DialogOutcome.Success, DialogOutcome.Success]);
    expect(displayMessage).toHaveBeenCalledOnce();
  });

  it('for all pages are told of once a project has them', async () => {
    await download('Template');
    expect(displayMessage).not.toHaveBeenCalled();
    const notice = TestBed.inject(NewDesignsNotice);
    ['another', 'a', 'a'].forEach((id) => notice.tellUsed(id));
    expect(displayMessage).toHaveBeenCalledOnce();
  });
});

describe('a download', () => {
  const open = async (waitFor: () => AsyncGenerator<ReturnType<typeof progressOf>>) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    await TestBed.createComponent(Portal).whenStable();
    const texts = { titleKey: 'TITLE', descriptionKey: '', downloadProgressKey: 'FILES' };
    const dialog = TestBed.inject(PortalService).openDialog(
      OnDemandResourceDownloadModalComponent,
      {
        ...texts,
        waitFor,
      },
    );
    return { outcome: dialog };
  };

  it('shows how far it is, and nothing more once it was cancelled', async () => {
    let fail: (reason: Error) => void = () => undefined;
    const { outcome } = await open(async function* () {
      yield progressOf(2, 3);
      await new Promise((_, reject) => (fail = reject));
    });
    await expect.element(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '66');
    await buttonOf('COMMON.CANCEL').click();
    expect(await outcome).toEqual({ type: ResourceDownloadDialogResult.CANCELED });
    fail(new Error('connection lost'));
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  });

  it('says that it has failed', async () => {
    const error = new Error('connection lost');
    const { outcome } = await open(async function* () {
      yield progressOf(0, 1);
      throw error;
    });
    await buttonOf('COMMON.ALRIGHT').click();
    expect(await outcome).toEqual({ type: ResourceDownloadDialogResult.ERROR, error });
  });
});
