import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { AppStoreService } from '@/platform/app-store/app-store-service';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { newPhoto } from '../../testing/photo-fixture';
import type {
  ImageChooserProgress,
  ImageChooserResult,
  ImageChooserService,
} from './image-chooser-service';
import { ImageSelectorComponent } from './image-selector';
import type { ImageSelectorResult } from './image-selector-result';
import { NativeImageChooserService } from './native-image-chooser-service';

const product = newProductData(
  newProduct('BOOK', {}, { allowedFeatures: ['IMAGE_UPLOAD_LIMIT_INFO_DIALOG'] }),
);
const photos = { photos: [newPhoto('sea')], errors: [] };

@Component({
  imports: [ImageSelectorComponent],
  template: `
    @if (isShown()) {
      <lv-image-selector
        [selectedProduct]="product"
        [initialPhotoSelection]="isInitial()"
        [take]="take"
        (isLoading)="heard.push($event)"
        (imagesLoadedCounter)="heard.push($event)"
      >
        Fotos
      </lv-image-selector>
    }
  `,
})
class Owner {
  readonly product = product;
  readonly isInitial = signal(false);
  readonly isShown = signal(true);
  readonly heard: unknown[] = [];
  readonly take = ({ type }: ImageSelectorResult): void => void this.heard.push(type);
}

interface Platform {
  readonly result: ImageChooserResult;
  readonly answers?: readonly DialogResult[];
  readonly isWebOnIos?: boolean;
  readonly isInitial?: boolean;
  readonly hasAnalytics?: boolean;
  readonly openNativeImageSelection?: ImageChooserService['openNativeImageSelection'];
}

async function start({ result, answers = [], ...platform }: Platform) {
  async function* load(): ImageChooserProgress {
    yield 1;
    return result;
  }
  const openDialog = vi.fn();
  for (const answer of answers) openDialog.mockResolvedValueOnce(answer);
  const redirectToExternalUrlOutsideApp = vi.fn(() => Promise.resolve());
  const displayMessage = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      {
        provide: NativeImageChooserService,
        useValue: {
          loadPhotoResourcesFromFileList: load,
          openNativeImageSelection: platform.openNativeImageSelection,
        },
      },
      { provide: PortalService, useValue: { openDialog } },
      { provide: ToastService, useValue: { displayMessage } },
      { provide: NavigationService, useValue: { redirectToExternalUrlOutsideApp } },
      { provide: AppStoreService, useValue: { getStoreUrlForCurrentPlatform: () => 'store' } },
      {
        provide: AnalyticsService,
        useValue: {
          trackAndLogEvent: () => undefined,
          isAnalyticsEnabled: () => Promise.resolve(platform.hasAnalytics ?? false),
        },
      },
      {
        provide: PlatformInformationService,
        useValue: { isWebOnIos: () => platform.isWebOnIos ?? false },
      },
    ],
  });
  const fixture = TestBed.createComponent(Owner);
  fixture.componentInstance.isInitial.set(platform.isInitial ?? false);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const fileInput = element.querySelector<HTMLInputElement>('input[type=file]');
  if (!fileInput) throw new Error('There is no field for files');
  const chooseFile = () => userEvent.upload(fileInput, new File([''], 'sea.jpg'));
  const { heard } = fixture.componentInstance;
  return {
    fixture,
    heard,
    fileInput,
    chooseFile,
    openDialog,
    redirectToExternalUrlOutsideApp,
    displayMessage,
  };
}

describe('a place to add photos', () => {
  it('reports files as they are read, the same ones again, and how many it could not read', async () => {
    const result = { type: 'images-chosen', chosenPhotos: photos, skippedFiles: [1, 2] } as const;
    const { heard, chooseFile, displayMessage } = await start({ result });
    const once = [true, true, 1, false, 'photos-selected'];
    await chooseFile();
    await vi.waitFor(() => expect(heard).toEqual(once));
    await chooseFile();
    await vi.waitFor(() => expect(heard).toEqual([...once, ...once]));
    expect(displayMessage).toHaveBeenCalledTimes(2);
  });

  it('hands over photos that were chosen while the screen around it was replaced', async () => {
    const result = { type: 'images-chosen', chosenPhotos: photos, skippedFiles: [] } as const;
    const selection = Promise.withResolvers<ImageChooserResult>();
    const openNativeImageSelection = vi.fn(() => selection.promise);
    const { fixture, heard } = await start({ result, openNativeImageSelection });
    await page.getByRole('button', { name: 'IMAGE.ADD.TITLE' }).click();
    await vi.waitFor(() => expect(openNativeImageSelection).toHaveBeenCalled());
    fixture.componentInstance.isShown.set(false);
    await fixture.whenStable();
    selection.resolve(result);
    await vi.waitFor(() => expect(heard).toEqual(['photos-selected']));
  });

  it.each([
    { isInitial: true, answer: DialogResult.Confirm, heard: [], storeVisits: 1 },
    { isInitial: false, answer: DialogResult.Confirm, heard: ['save-project-to-cloud'] },
    { isInitial: false, answer: DialogResult.Cancel, heard: [] },
  ])('offers another way when files are too large: $answer, $isInitial', async (example) => {
    const { isInitial, answer, storeVisits = 0 } = example;
    const result = { type: 'image-size-limit-exceeded' } as const;
    const screen = await start({ result, isInitial, answers: [answer] });
    await screen.chooseFile();
    await vi.waitFor(() => expect(screen.openDialog).toHaveBeenCalled());
    expect(screen.heard).toEqual([true, true, 1, false, ...example.heard]);
    expect(screen.redirectToExternalUrlOutsideApp).toHaveBeenCalledTimes(storeVisits);
  });

  it.each([{ hasAnalytics: true }, { hasAnalytics: false }])(
    'tells of the limit until that was confirmed once: $hasAnalytics',
    async ({ hasAnalytics }) => {
      const result = { type: 'images-chosen', chosenPhotos: photos, skippedFiles: [] } as const;
      const answers = [DialogResult.Cancel, DialogResult.Confirm];
      const screen = await start({ result, answers, isWebOnIos: true, hasAnalytics });
      onTestFinished(() => {
        document.cookie = 'IMAGE_SELECTION_LIMIT_DIALOG_SHOWN=; max-age=0; path=/';
      });
      const openFiles = vi.spyOn(screen.fileInput, 'click').mockImplementation(() => undefined);
      for (const files of [0, 1, 2]) {
        await page.getByRole('button', { name: 'IMAGE.ADD.TITLE' }).click();
        await vi.waitFor(() => expect(openFiles).toHaveBeenCalledTimes(files));
        await vi.waitFor(() =>
          expect(screen.openDialog).toHaveBeenCalledTimes(Math.min(files + 1, 2)),
        );
      }
    },
  );
});
