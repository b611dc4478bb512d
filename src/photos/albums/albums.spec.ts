import { type Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { page } from 'vitest/browser';
import { DialogResult } from '@/core/enums';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { Album } from '@/core/platform-services/image-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { PortalService } from '@/ui/portal/portal-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { GalleryApi } from '../gallery/gallery-api';
import { MobileAlbumService } from '../gallery/mobile-album-service';
import { ImageProviders } from '../images/image-provider';
import { newAlbum, newPhoto } from '../testing/photo-fixture';
import type { AlbumPhotosSelection } from './album-photos-selection';
import { AlbumSelectionPageComponent, type AlbumSelectionResult } from './album-selection-page';
import { ImageSelectionComponentMode } from './image-selection-component-mode';
import type { AlbumImageSelectionResult } from './mobile-album-image-selection';

const photos = ['a', 'b'].map((id) => newPhoto(id));
const trip = newAlbum('Trip', photos);
const feast = newAlbum('Feast', [newPhoto('c')]);

const props = {
  mode: ImageSelectionComponentMode.PRESELECTION,
  allowAlbumSelection: true,
  maxSelectablePhotos: undefined,
};

type AlbumAnswer = (selection: AlbumPhotosSelection) => AlbumImageSelectionResult;

async function open(
  albums: readonly Album[],
  answerOfAlbum?: AlbumAnswer,
  providers: Provider[] = [],
) {
  const changes$ = new Subject<void>();
  const getAlbums = vi.fn(() => Promise.resolve(albums));
  const openDialog = vi.fn((_type: unknown, input?: { currSelection: AlbumPhotosSelection }) =>
    Promise.resolve(input ? answerOfAlbum?.(input.currSelection) : DialogResult.Deny),
  );
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService({}),
      { provide: ImageProviders, useValue: [] },
      { provide: GalleryApi, useValue: { changes$ } },
      { provide: MobileAlbumService, useValue: { getAlbums } },
      { provide: PortalService, useValue: { openDialog } },
      { provide: AnalyticsService, useValue: {} },
      { provide: PlatformInformationService, useValue: { isMobileNative: () => false } },
      ...providers,
    ],
  });
  const fixture = TestBed.createComponent(AlbumSelectionPageComponent);
  const close = vi.fn<(result: AlbumSelectionResult) => void>();
  fixture.componentInstance.onOverlayInit(props, close, () => undefined);
  await fixture.whenStable();
  const taken = () =>
    close.mock.lastCall?.[0].data?.map(({ album, selectAll, selectedImages }) => [
      album.id,
      selectAll,
      selectedImages.length,
    ]);
  const show = async (next: readonly Album[]) => {
    getAlbums.mockResolvedValue(next);
    changes$.next();
    await fixture.whenStable();
  };
  return { close, taken, show, back: () => fixture.componentInstance.onDeviceBack() };
}

const press = (role: 'button' | 'checkbox', name: string) =>
  page.getByRole(role, { name }).first().click();

describe('the albums', () => {
  it('are taken whole until the customer goes on, also when the gallery changes', async () => {
    const { taken, show } = await open([trip, feast]);
    await press('checkbox', 'Trip');
    await press('checkbox', 'Feast');
    await press('checkbox', 'Feast');
    await show([newAlbum('New', [newPhoto('d')]), trip, feast]);
    expect(await accessibilityFaultsIn(document.body)).toEqual([]);
    await press('button', 'COMMON.NEXT');
    expect(taken()).toEqual([
      ['New', false, 0],
      ['Trip', true, 0],
      ['Feast', false, 0],
    ]);
  });

  it('end the choice with photos chosen in one of them, but not with an emptied one', async () => {
    const answers: Partial<AlbumPhotosSelection>[] = [
      { selectAll: false, selectedImages: [] },
      { selectedImages: photos.slice(1) },
    ];
    const { close, taken } = await open([trip, feast], (selection) => ({
      data: { ...selection, ...answers.shift() },
    }));
    await press('checkbox', 'Trip');
    await press('button', 'Trip');
    await expect.element(page.getByRole('checkbox', { name: 'Trip' })).not.toBeChecked();
    expect(close).not.toHaveBeenCalled();
    await press('button', 'Trip');
    await vi.waitFor(() => expect(taken()?.[0]).toEqual(['Trip', false, 1]));
  });

  it('are left without a question as long as nothing was taken', async () => {
    const { close, back } = await open([trip]);
    back();
    expect(close.mock.calls).toEqual([[{ data: undefined }]]);
  });

  it('say how to add photos where there are none', async () => {
    await open([]);
    await expect.element(page.getByText('GALLERY.EMPTY.DESCRIPTION_DROP')).toBeVisible();
  });
});
