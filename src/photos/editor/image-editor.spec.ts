import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { PX } from '@/core/geometry/units';
import { FileNotFoundException } from '@/core/errors';
import { Logger } from '@/core/logger/logger';
import type { PlaceablePhoto } from '@/model/project/library';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ApplyChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { ToastService } from '@/ui/toast/toast-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { imagePropsOf } from '../images/image-props';
import { ImageProviders } from '../images/image-provider';
import { ImageLoadingComponent } from '../loading/image-loading';
import { DrawnPhotos } from '../testing/drawn-photos';
import { newPhotoEntry } from '../testing/photo-fixture';
import { ImageEditorComponent, ImageEditorMode, type ImageEditorResult } from './image-editor';

const photo = newPhotoEntry('photo', { exif: { width: PX(1200), height: PX(800) } });

function start() {
  const photos = new DrawnPhotos();
  const openDialog = vi.fn(() => Promise.resolve(DialogResult.Deny));
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ImageProviders, useValue: photos, multi: true },
      { provide: PortalService, useValue: { openDialog } },
      { provide: Logger, useValue: { warn: () => undefined } },
    ],
  });
  return { photos, openDialog };
}

function edit({ resource, imagePlacement, filters }: PlaceablePhoto, pngCorrectionAllowed = false) {
  const fixture = TestBed.createComponent(ImageEditorComponent);
  const close = vi.fn<(result: ImageEditorResult | undefined) => void>();
  const input = {
    resource,
    placement: imagePlacement,
    filters,
    mode: ImageEditorMode.ALL_CROPS,
    useFrameRotation: true,
    pngCorrectionAllowed,
  };
  fixture.componentInstance.onOverlayInit(input, close, () => undefined);
  const element = document.body.appendChild(fixture.nativeElement as HTMLElement);
  onTestFinished(() => fixture.destroy());
  const find = (selector: string) => element.querySelector<HTMLElement>(selector);
  const press = async (name: string) => {
    await vi.waitFor(() => expect(find(`[data-cy="${name}"]`)).not.toBeNull());
    find(`[data-cy="${name}"]`)?.click();
  };
  const leave = () => fixture.componentInstance.onDeviceBack();
  /** A zoomed photo gets a sharper picture, which takes the place of the first one. */
  const pictureRests = () =>
    vi.waitFor(() => {
      const images = [...element.querySelectorAll<HTMLImageElement>('lv-edited-photo img')];
      expect(images.map(({ complete }) => complete)).toEqual([true]);
      expect(element.getAnimations({ subtree: true })).toEqual([]);
    });
  return { element, find, press, leave, close, pictureRests };
}

/** The colours of an element as they are on the screen, in a grid of 20 by 20. */
async function colorsOf(element: Element): Promise<Uint8ClampedArray> {
  await Promise.all([...element.querySelectorAll('img')].map((image) => image.decode()));
  const picture = await page.screenshot({ element, save: false });
  const canvas = Object.assign(document.createElement('canvas'), { width: 20, height: 20 });
  const context = get2dContext(canvas);
  context.drawImage(await loadImageElement(`data:image/png;base64,${picture}`), 0, 0, 20, 20);
  return context.getImageData(0, 0, 20, 20).data;
}

it('shows what all other screens will show', async () => {
  start();
  const { element, find, press, pictureRests, close } = edit(photo);
  await press('image-editor-alter-4_3');
  await pictureRests();
  const canvas = find('lv-image-editor-canvas');
  canvas?.dispatchEvent(new WheelEvent('wheel', { deltaY: -800, cancelable: true }));
  await vi.waitFor(() => expect(find('lv-edited-photo img')?.style.transform).toContain('1.'));
  find('.grid')?.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight' }));
  await press('image-edit-tab-rotate');
  await press('image-editor-rotate-right');
  await press('image-editor-flip-vertical');
  await press('image-edit-tab-correction');
  await vi.waitFor(() => expect(find('#saturation-slider')).not.toBeNull());
  const slider = find('#saturation-slider') as HTMLInputElement;
  slider.value = '-50';
  slider.dispatchEvent(new Event('input'));
  await vi.waitFor(() => expect(find('lv-edited-photo')?.style.filter).not.toBe(''));
  await pictureRests();

  const window = find('.window') as HTMLElement;
  const { width, height } = window.getBoundingClientRect();
  const edited = await colorsOf(window);
  await press('image-editor-confirm');
  const [result] = close.mock.lastCall ?? [];
  element.remove();

  const fixture = TestBed.createComponent(ImageLoadingComponent);
  fixture.componentRef.setInput('imageProps', imagePropsOf({ ...photo, ...result }));
  const shown = document.body.appendChild(fixture.nativeElement as HTMLElement);
  shown.style.cssText = `width: ${width}px; height: ${height}px`;
  onTestFinished(() => fixture.destroy());
  await vi.waitFor(() => expect(shown.querySelector('img')?.complete).toBe(true));
  const others = await colorsOf(shown);
  const differences = others.map((value, index) => Math.abs(value - (edited[index] ?? 0)));
  expect(result?.imagePlacement.scaleX).toBeLessThan(-1);
  expect(Math.max(...differences)).toBeLessThan(6);
});

it('asks before it drops changes, and only then', async () => {
  const { openDialog } = start();
  const untouched = edit(photo);
  untouched.leave();
  expect(untouched.close).toHaveBeenCalledWith(undefined);
  expect(openDialog).not.toHaveBeenCalled();

  const confirmed = edit(photo);
  await confirmed.press('image-editor-confirm');
  expect(confirmed.close).toHaveBeenCalledWith(undefined);

  const turned = edit(photo);
  await turned.press('image-edit-tab-rotate');
  await turned.press('image-editor-rotate-left');
  turned.leave();
  await vi.waitFor(() => expect(turned.close).toHaveBeenCalledWith(undefined));
  expect(openDialog).toHaveBeenCalledWith(ApplyChangesDialog);
});

it('offers no colours for pictures whose product cannot print them corrected', async () => {
  start();
  const resource = { ...photo.resource, mimeType: 'image/png' as const };
  for (const [isAllowed, count] of [
    [false, 2],
    [true, 4],
  ] as const) {
    const { element, find } = edit({ ...photo, resource }, isAllowed);
    await vi.waitFor(() => expect(element.querySelectorAll('nav button')).toHaveLength(count));
    await vi.waitFor(() => expect(find('.window')).not.toBeNull());
    expect(await accessibilityFaultsIn(element)).toEqual([]);
  }
});

it.each([
  [
    new FileNotFoundException({ originalPath: '/sea.jpg', originalMessage: '' }),
    'WARNINGS.LINK_MISSING',
  ],
  [new Error('busy'), 'COMMON.ERROR.DESCRIPTION'],
])('leaves a photo alone that cannot be loaded, and says why: %s', async (failure, message) => {
  const { photos } = start();
  photos.failure = failure;
  const tell = vi.spyOn(TestBed.inject(ToastService), 'translateAndDisplayMessage');
  const { close } = edit(photo);
  await vi.waitFor(() => expect(close).toHaveBeenCalledWith(undefined));
  expect(tell).toHaveBeenCalledExactlyOnceWith(message);
});
