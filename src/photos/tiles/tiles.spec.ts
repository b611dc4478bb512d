import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SharedResizeObserver } from '@/core/dom/element-size';
import { PX } from '@/core/geometry/units';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { generatedImage } from '../images/generated-image';
import {
  type ImageProvider,
  ImageProviders,
  type ThumbnailRequest,
} from '../images/image-provider';
import { newPhoto } from '../testing/photo-fixture';
import { PhotoGalleryTileComponent } from './photo-gallery-tile';
import { SelectableImageComponent } from './selectable-image';

const picture = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

const provider: ImageProvider = {
  supportsImage: () => true,
  imagesExist: () => Promise.resolve([]),
  loadThumbnail: ({ image, dimensions }: ThumbnailRequest) =>
    Promise.resolve(generatedImage(image, picture, dimensions, dimensions)),
};

@Component({
  imports: [PhotoGalleryTileComponent, SelectableImageComponent],
  template: `
    <div style="width: 200px; height: 200px">
      <lv-selectable-image
        [resource]="photo"
        [selected]="selected()"
        (selectedChange)="heard('choice', $event)"
        (click)="heard('tile')"
      />
    </div>
    <div style="width: 200px; height: 200px">
      <lv-photo-gallery-tile
        showDeleteButton
        showDetailView
        showFileName
        [photoResource]="photo"
        [resizeObserver]="resizeObserver"
        [usageCount]="usageCount()"
        [imageLocationLabels]="pages"
        [imageBackgroundLocationLabels]="none"
        [selected]="selected()"
        (tileClicked)="heard('gallery', $event.shiftKey)"
        (tileRemove)="heard('remove')"
      />
    </div>
  `,
})
class Tiles {
  readonly photo = newPhoto('photo', { exif: { width: PX(4000), height: PX(3000) } });
  readonly selected = signal(true);
  readonly usageCount = signal(0);
  readonly resizeObserver = new SharedResizeObserver();
  readonly pages = new Set(['Cover', '4']);
  readonly none = new Set<string>();
  readonly heard = vi.fn();
}

async function show(isPhone = false) {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ImageProviders, useValue: provider, multi: true },
      { provide: IsDisplayService, useValue: { isPhone } },
      { provide: PlatformInformationService, useValue: { isMobileNative: () => false } },
    ],
  });
  const fixture = TestBed.createComponent(Tiles);
  const element = fixture.nativeElement as HTMLElement;
  document.body.append(element);
  onTestFinished(() => fixture.destroy());
  const find = (selector: string) => element.querySelector<HTMLElement>(selector);
  await vi.waitFor(() => expect(element.querySelectorAll('img')).toHaveLength(2));
  return { page: fixture.componentInstance, element, find };
}

it('choosing a photo is no click on it', async () => {
  const { page, element, find } = await show();
  find('[role="checkbox"]')?.click();
  expect(page.heard.mock.calls).toEqual([['choice', false]]);
  find('lv-selectable-image .photo')?.click();
  expect(page.heard).toHaveBeenLastCalledWith('tile');
  expect(await accessibilityFaultsIn(element)).toEqual([]);
});

it('a photo of the gallery keeps its shape and counts its uses', async () => {
  const { page, find } = await show();
  const { width, height } = find('.box')?.getBoundingClientRect() ?? new DOMRect();
  expect([width, height]).toEqual([200, 150]);
  expect(find('.usage')).toBeNull();
  page.usageCount.set(3);
  TestBed.tick();
  expect(find('.usage')?.textContent).toBe('3');

  const photo = find('lv-photo-gallery-tile .photo');
  photo?.dispatchEvent(new MouseEvent('click', { shiftKey: true }));
  photo?.dispatchEvent(new KeyboardEvent('keydown', { key: ' ' }));
  find('.actions button')?.click();
  expect(page.heard.mock.calls).toEqual([['gallery', true], ['gallery', false], ['remove']]);
});

it('a finger on a photo of the gallery meets no button that it cannot see', async () => {
  const { find } = await show();
  const { x, y, width, height } = find('.actions button')?.getBoundingClientRect() ?? new DOMRect();
  const met = document.elementFromPoint(x + width / 2, y + height / 2);
  expect(met?.closest('button')).toBeNull();
});

it.each([
  { isPhone: false, pointerType: 'mouse', told: 'COMMON.FILE_NAMEphoto.jpgCOMMON.USAGECover, 4' },
  { isPhone: false, pointerType: 'touch', told: undefined },
  { isPhone: true, pointerType: 'mouse', told: undefined },
])('tells where a photo is used while a mouse rests on it: $told', async (example) => {
  const { isPhone, pointerType, told } = example;
  const { find } = await show(isPhone);
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const tooltip = () =>
    document.querySelector('[role="tooltip"]')?.textContent?.replace(/\s*\n\s*/g, '');
  const place = find('.place');
  const rest = (time: number) => {
    place?.dispatchEvent(new PointerEvent('pointerenter', { pointerType }));
    vi.advanceTimersByTime(time);
    TestBed.tick();
  };
  rest(749);
  place?.dispatchEvent(new PointerEvent('pointerleave'));
  vi.advanceTimersByTime(1);
  expect(tooltip()).toBeUndefined();
  rest(750);
  expect(tooltip()?.replaceAll(' ', '')).toBe(told?.replaceAll(' ', ''));
});
