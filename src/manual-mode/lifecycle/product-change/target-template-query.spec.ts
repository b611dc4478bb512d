import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InternetConnectionDeclineException } from '@/core/errors';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import type { ProductData } from '@/products/catalogue/product-data';
import { ON_DEMAND_RESOURCE_DOWNLOAD_ACTION } from '@/resources/on-demand-download/download-tokens';
import { OnDemandBundlesAdditionalDownloadQuery } from '@/resources/on-demand/on-demand-bundles-additional-download-query';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { ProjectTemplateQuery } from '../../page-layouts/project-template-query';
import { TargetTemplateQuery } from './target-template-query';

const conversionKeys: Readonly<Record<string, string>> = {
  'summer small': 'summer',
  'winter large': 'winter',
  'summer large': 'summer',
};

function start(onDevice: readonly string[], isOnline: boolean): TargetTemplateQuery {
  const refuse = () => Promise.reject(new InternetConnectionDeclineException());
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ProjectTemplateQuery,
        useValue: {
          fetchProjectTemplate: async (id: string) => ({ conversionKey: conversionKeys[id] }),
        },
      },
      {
        provide: OnDemandBundlesQuery,
        useValue: {
          templateSignal: {
            downloadedBundles: () => signal(onDevice.map((bundleId) => ({ bundleId }))),
          },
        },
      },
      {
        provide: OnDemandBundlesAdditionalDownloadQuery,
        useValue: { fetchCurrentDownloadInformation: refuse },
      },
      { provide: NetworkConnectionApi, useValue: { hasInternetConnection: () => isOnline } },
      { provide: ON_DEMAND_RESOURCE_DOWNLOAD_ACTION, useValue: {} },
    ],
  });
  return TestBed.inject(TargetTemplateQuery);
}

it.each([
  ['with the template that stands for it on the device', ['winter large', 'summer large'], false],
  ['without one when the device has none', ['winter large'], false],
  ['without one when the connection fails meanwhile', [], true],
])('a book with a template changes its format offline, %s', async (_, onDevice, isOnline) => {
  const target = { key: 'LARGE' } as ProductData;
  const { status, templateId } = await start(onDevice, isOnline).findAndDownload(
    'summer small',
    target,
  );
  expect(status).toBe(DialogOutcome.Success);
  expect(templateId).toBe(onDevice.find((id) => id === 'summer large'));
});
