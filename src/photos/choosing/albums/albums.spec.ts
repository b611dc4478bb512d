import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { GalleryApi } from '../../gallery/gallery-api';
import { MobileAlbumService } from '../../gallery/mobile-album-service';
import type { Album } from '../../gallery/album';
import { GalleryImageApi } from '../../gallery/gallery-image-api';
import { ImageProviders } from '../../images/image-provider';
import { BroughtPhotos } from '../../testing/brought-photos';
import { newAlbum, newPhoto } from '../../testing/photo-fixture';
import {
  AlbumSelectionPageComponent,
  type AlbumSelectionResult,
} from '../new-project/manual/album-selection-page';
import type { AlbumPhotosSelection } from './album-photos-selection';
import type { AlbumSelectionProps } from './album-selection-props';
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
  input: Partial<AlbumSelectionProps> = {},
  brought = new BroughtPhotos(),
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
      { provide: GalleryApi, useValue: Object.assign(brought, { changes$ }) },
      { provide: GalleryImageApi, useValue: brought },
      { provide: MobileAlbumService, useValue: { getAlbums } },
      { provide: PortalService, useValue: { openDialog } },
      { provide: AnalyticsService, useValue: {} },
      { provide: PlatformInformationService, useValue: { isMobileNative: () => false } },
    ],
  });
  const fixture = TestBed.createComponent(AlbumSelectionPageComponent);
  const close = vi.fn<(result: AlbumSelectionResult) => void>();
  fixture.componentInstance.onOverlayInit({ ...props, ...input }, close, () => undefined);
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
  const bring = async (...paths: readonly string[]) => {
    brought.bring(...paths);
    await show(albums);
  };
  return { close, taken, show, bring, back: () => fixture.componentInstance.onDeviceBack() };
}

const press = (role: 'button' | 'checkbox' | 'heading', name: string) =>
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
    await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}');
    await expect.element(page.getByRole('checkbox', { name: 'Trip' })).not.toBeChecked();
    expect(close).not.toHaveBeenCalled();
    await press('heading', 'Trip');
    await vi.waitFor(() => expect(taken()?.[0]).toEqual(['Trip', false, 1]));
  });

  it('stand beside photos that have just come, which are chosen already', async () => {
    const { taken, bring } = await open([trip]);
    await expect
      .element(page.getByRole('button', { name: 'COMMON.FINISHED' }))
      .not.toBeInTheDocument();
    await bring('new', 'newer');
    await press('button', 'COMMON.NEXT');
    expect(taken()).toEqual([
      [expect.any(String), false, 2],
      ['Trip', false, 0],
    ]);
  });

  it('lose photos that have just come and left the device again', async () => {
    const brought = new BroughtPhotos();
    const { taken, bring, show } = await open([trip], undefined, {}, brought);
    await bring('new', 'newer');
    await bring('newest');
    brought.remove('new');
    brought.remove('newest');
    await show([trip]);
    await press('button', 'COMMON.NEXT');
    expect(taken()).toEqual([
      [expect.any(String), false, 1],
      ['Trip', false, 0],
    ]);
  });

  it('stand below what came before, which nobody has chosen, until it is', async () => {
    const brought = new BroughtPhotos('cat', 'dog');
    const one = { ...props, allowAlbumSelection: false, maxSelectablePhotos: 1 };
    const { loadedPhotos } = await brought.loadImagesForPaths(['cat']);
    const first = (selection: AlbumPhotosSelection) => ({
      data: { ...selection, selectedImages: loadedPhotos },
    });
    const { close, taken } = await open([trip], first, one, brought);
    expect(close).not.toHaveBeenCalled();
    await press('heading', 'PRE_SELECTION.MANUAL.NEW_PHOTOS');
    await vi.waitFor(() => expect(taken()?.map(([, , count]) => count)).toEqual([1, 0]));
    expect(await brought.getWaitingPhotos(Infinity)).toEqual(['dog']);
  });

  it('forget what was chosen in one of them when nothing came of it', async () => {
    const first = ({ album, ...selection }: AlbumPhotosSelection) => ({
      data: { ...selection, album, selectedImages: [album.previewImage] },
    });
    const { taken } = await open([trip, feast], first, {
      allowAlbumSelection: false,
      maxSelectablePhotos: 1,
    });
    await press('heading', 'Trip');
    await vi.waitFor(() => expect(taken()?.map(([, , count]) => count)).toEqual([1, 0]));
    await press('heading', 'Feast');
    await vi.waitFor(() => expect(taken()?.map(([, , count]) => count)).toEqual([0, 1]));
  });

  it('are passed over by so many new photos as there is room for', async () => {
    const { close, taken, bring } = await open([trip], () => ({ data: undefined }), {
      allowAlbumSelection: false,
      maxSelectablePhotos: 1,
    });
    await bring('new', 'newer');
    expect(close).not.toHaveBeenCalled();
    await bring('newest');
    await vi.waitFor(() => expect(taken()?.map(([, , count]) => count)).toEqual([1, 0, 0]));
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
