import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import type { OnDemandBundle, OnDemandFile } from '@/backend/rest/models';
import { ON_DEMAND_RESOURCE_DOWNLOAD_ACTION } from '@/resources/on-demand-download/download-tokens';
import { OnDemandBundlesAdditionalDownloadQuery } from '@/resources/on-demand/on-demand-bundles-additional-download-query';
import { DialogOutcome, DialogResult } from '@/ui/dialogs/dialog-result';
import { Portal } from '@/ui/portal/portal';
import { TemplateSelection } from './template-selection';

const picture = (name: string) => `data:image/svg+xml,<svg xmlns="${name}"/>`;

const file = (id: string, type: OnDemandFile['type'], url: string): OnDemandFile => ({
  id,
  type,
  url,
  size: 1,
  version: 1,
  mimeType: '',
});

/** Each has a picture of its own among its files. */
function information(...names: readonly string[]) {
  const bundles = names.map((id) => ({
    id,
    assetFileName: id,
    categories: [id.toUpperCase()],
    filesIds: [`${id} content`, `${id} preview`, `${id} marketing`],
  }));
  const files = names.flatMap((id) => [
    file(`${id} content`, 'TemplateJSON', id),
    file(`${id} preview`, 'TemplateProjectPreviewImage', picture('preview')),
    file(`${id} marketing`, 'TemplateMarketingImage', picture(id)),
  ]);
  return {
    availableBundles: new Map(bundles.map((each) => [each.id, each as unknown as OnDemandBundle])),
    onlineFiles: new Map(files.map((each) => [each.id, each])),
  };
}

const button = (name: string | RegExp) => page.getByRole('button', { name });

async function choose(download: DialogOutcome) {
  const offer = information('quiet', 'party');
  const openDownloadDialog = vi.fn().mockResolvedValue(download);
  const fetchCurrentDownloadInformation = vi.fn().mockResolvedValue(offer);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: HttpClient,
        useValue: { get: (id: string) => of({ marketingImageFileIds: [`${id} marketing`] }) },
      },
      {
        provide: OnDemandBundlesAdditionalDownloadQuery,
        useValue: { fetchCurrentDownloadInformation },
      },
      { provide: ON_DEMAND_RESOURCE_DOWNLOAD_ACTION, useValue: { openDownloadDialog } },
    ],
  });
  await TestBed.createComponent(Portal).whenStable();
  const chosen = TestBed.inject(TemplateSelection).openTemplateSelectionDialog({ key: 'book' });
  const shownPicture = () => document.querySelector<HTMLImageElement>('lv-carousel-v2 img')?.src;
  await vi.waitFor(() => expect(shownPicture()).toBe(picture('party')));
  return { chosen, shownPicture, openDownloadDialog, offer };
}

it('brings the chosen template to the device', async () => {
  const { chosen, shownPicture, openDownloadDialog, offer } = await choose(DialogOutcome.Success);
  await button(/QUIET/).click();
  await vi.waitFor(() => expect(shownPicture()).toBe(picture('quiet')));
  await button(/CREATE_WITH_TEMPLATE/).click();
  expect(await chosen).toEqual({ result: DialogResult.Confirm, templateId: 'quiet' });
  expect(openDownloadDialog).toHaveBeenCalledWith('Template', new Set(['quiet']), offer);
});

it.each([/CREATE_WITH_TEMPLATE/, 'COMMON.CANCEL'])(
  'answers that nothing was chosen when a download is stopped after %s',
  async (name) => {
    const { chosen } = await choose(DialogOutcome.Cancel);
    await button(name).first().click();
    expect(await chosen).toEqual({ result: DialogResult.Cancel });
  },
);
