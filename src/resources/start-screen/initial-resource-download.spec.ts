import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { VersionedResourcesService } from '@/backend/rest/versioned-resources-service';
import { CancellationToken } from '@/core/async/cancellation-token';
import { VersionApi } from '@/core/platform-services/version-api';
import { AppVersion } from '@/core/app-version';
import { setAppTenantAndLocale } from '@/core/tenant';
import { OnDemandResourceInfoService } from '../on-demand/on-demand-resource-info-service';
import { NativeAvailableVersionedResourceMetadataRepository } from '../storage/native-available-resources';
import { ChangingShop } from '../testing/changing-shop';
import { MortalDevice } from '../testing/mortal-device';
import { InitialResourceDownload } from './initial-resource-download';

const IDS = ['i18n-de_AT', 'products-selection-json-1.0-de_AT', 'first', 'second', 'third'];

describe('a catalogue that is renewed while a device downloads it', () => {
  let shop: ChangingShop;
  let download: InitialResourceDownload;
  const percents: number[] = [];

  beforeEach(async () => {
    setAppTenantAndLocale('AT', 'de_AT');
    percents.length = 0;
    shop = new ChangingShop();
    for (const id of IDS) shop.offer(id, 1);
    await new MortalDevice(shop).start(
      { provide: VersionApi, useValue: { appVersion: new AppVersion('1.0.0') } },
      {
        provide: VersionedResourcesService,
        useValue: { getAllLatestResourceVersionInfo: async () => shop.tree() },
      },
      {
        provide: OnDemandResourceInfoService,
        useValue: {
          getAllOnDemandResources: async () => ({ bundles: [], files: [], categories: [] }),
        },
      },
    );
    download = TestBed.inject(InitialResourceDownload);
  });

  /** The shop knows the files of its list, but none of an earlier one. */
  function renewAfter(requestCount: number, renewals: number): void {
    const { download: answer } = shop;
    vi.spyOn(shop, 'download').mockImplementation((url) => {
      if (shop.requests.length >= requestCount && renewals-- > 0) {
        for (const id of IDS.slice(2)) shop.offer(id, Number(shop.offers.get(id)?.version) + 1);
      }
      const isKnown = shop.tree().children.some((leaf) => leaf.url === url);
      if (!isKnown) throw new HttpErrorResponse({ status: 404 });
      return answer.call(shop, url);
    });
  }

  const run = async () =>
    download.downloadLatest(
      await download.findChanges(() => undefined),
      new CancellationToken(),
      (percent) => percents.push(percent),
    );

  it('goes on with the new one, and the progress with it', async () => {
    renewAfter(3, 1);
    await run();
    const versions = TestBed.inject(NativeAvailableVersionedResourceMetadataRepository)
      .getAll()
      .map(({ id, version }) => `${id} ${version}`);
    expect(versions).toEqual(expect.arrayContaining(['first 2', 'second 2', 'third 2']));
    expect(percents).toEqual(percents.toSorted((a, b) => a - b));
    expect(percents.at(-1)).toBe(100);
  });

  it('asks for the new list only once', async () => {
    renewAfter(0, Infinity);
    await expect(run()).rejects.toMatchObject({ status: 404 });
  });
});
