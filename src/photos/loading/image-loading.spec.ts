import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { nextAnimationFrame } from '@/core/async/timing';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { Degree, PX } from '@/core/geometry/units';
import { Logger } from '@/core/logger/logger';
import type { ImageResourceData } from '@/core/resource-kinds';
import {
  BorderType,
  defaultSimpleBorder,
  ImagePlacement,
  type ImagePlacementFields,
} from '@/model/image-placement';
import type { LoadedPhoto } from '@/model/project/photo';
import { visibleCropRectangle } from '../crop/crop-geometry';
import { brightnessFilter } from '../filters/image-filters';
import { type ImageProps, imagePropsOfPhoto } from '../images/image-props';
import {
  type ImageProvider,
  ImageProviders,
  type ThumbnailRequest,
} from '../images/image-provider';
import { ReturnedImages } from '../images/returned-images';
import { RuntimeImageErrorQuery } from '../images/runtime-image-errors';
import { newPhoto } from '../testing/photo-fixture';
import { ImageLoadingComponent } from './image-loading';
import { needsNewPicture } from './picture-size';

const onePixel = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

/** Answers at once, or with the failure that it is given. */
class TestProvider implements ImageProvider<LoadedPhoto> {
  readonly requests: ThumbnailRequest<LoadedPhoto>[] = [];
  failure: unknown;

  supportsImage = () => true;
  imagesExist = () => Promise.resolve([]);

  loadThumbnail(request: ThumbnailRequest<LoadedPhoto>): Promise<ImageResourceData> {
    this.requests.push(request);
    const { image, dimensions, imagePlacement } = request;
    if (this.failure) return Promise.reject(this.failure);
    return Promise.resolve({
      id: image.id,
      originalName: image.originalName,
      imageRes: onePixel,
      originalDimensions: image.exif,
      cropRectangle: visibleCropRectangle(image.exif, imagePlacement),
      thumbnailDimensions: dimensions,
    });
  }
}

@Component({
  imports: [ImageLoadingComponent],
  template: `
    <div id="scroller" style="width: 600px; height: 400px; overflow-y: auto">
      <div [style.height.px]="above()"></div>
      <div id="place" [style.width.px]="size().width" [style.height.px]="size().height">
        <lv-image-loading
          [imageProps]="props()"
          [borderSize]="borderSize()"
          (loaded)="loads.set(loads() + 1)"
        />
      </div>
    </div>
  `,
})
class Page {
  readonly above = signal(0);
  readonly size = signal({ width: 300, height: 225 });
  readonly props = signal<ImageProps>(imagePropsOfPhoto(newPhoto('photo')));
  readonly borderSize = signal<number | undefined>(undefined);
  readonly loads = signal(0);
}

function open(prepare: (page: Page) => void = () => undefined) {
  const provider = new TestProvider();
  TestBed.configureTestingModule({
    providers: [
      { provide: ImageProviders, useValue: provider, multi: true },
      { provide: Logger, useValue: { warn: () => undefined, wtf: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(Page);
  const { componentInstance: page } = fixture;
  prepare(page);
  const element = fixture.nativeElement as HTMLElement;
  document.body.append(element);
  onTestFinished(() => fixture.destroy());
  const find = (selector: string) => element.querySelector(selector);
  return { page, provider, find, element };
}

const placed = (changes: Partial<ImagePlacementFields>): ImageProps => {
  const props = imagePropsOfPhoto(newPhoto('photo'));
  return { ...props, imagePlacement: new ImagePlacement({ ...props.imagePlacement, ...changes }) };
};

const sizesOf = (requests: readonly ThumbnailRequest[]) =>
  requests.map(({ dimensions: { width, height } }) => [width, height]);

const edgesOf = (element: Element | null) => {
  const { left, top, right, bottom } = element?.getBoundingClientRect() ?? new DOMRect();
  return [left, top, right, bottom].map(Math.round);
};

/** As in browsers that look beyond the edges of the window alone. */
function forgetScrollMargin(): void {
  const Observer = IntersectionObserver;
  vi.stubGlobal(
    'IntersectionObserver',
    function (
      update: IntersectionObserverCallback,
      { root, rootMargin }: IntersectionObserverInit,
    ) {
      return new Observer(update, { root: root ?? null, rootMargin });
    },
  );
}

describe('a picture', () => {
  it.each([
    ['', () => undefined],
    [' in older browsers', forgetScrollMargin],
  ])('is loaded when it comes near the visible part of a list%s, and stays', async (_, prepare) => {
    prepare();
    const { page, provider, find } = open(({ above }) => above.set(1000));
    const scroller = find('#scroller');
    await vi.waitFor(() => expect(find('lv-image-placeholder')).not.toBeNull());
    scroller?.scrollTo({ top: 520 });
    await vi.waitFor(() => expect(find('img')).not.toBeNull());
    expect(sizesOf(provider.requests)).toEqual([[300, 225]]);
    expect(edgesOf(find('img'))).toEqual(edgesOf(find('#place')));
    expect(page.loads()).toBe(1);
    scroller?.scrollTo({ top: 0 });
    page.size.set({ width: 150, height: 112.5 });
    await vi.waitFor(() => expect(edgesOf(find('img'))).toEqual(edgesOf(find('#place'))));
    expect(provider.requests).toHaveLength(1);
  });

  it('loads again only when something else is to be seen', async () => {
    const { page, provider, find } = open();
    await vi.waitFor(() => expect(page.loads()).toBe(1));
    page.props.update((props) => ({ ...props }));
    TestBed.tick();
    expect(find('img')).not.toBeNull();
    page.props.update(({ imagePlacement, ...props }) => {
      const framed = new ImagePlacement({ ...imagePlacement, border: defaultSimpleBorder });
      return { ...props, imagePlacement: framed };
    });
    TestBed.tick();
    expect(find('img')).not.toBeNull();
    page.props.update((props) => ({ ...props, filters: [brightnessFilter(0)] }));
    TestBed.tick();
    expect(find('img')).toBeNull();
    await vi.waitFor(() => expect(page.loads()).toBe(2));
    expect(provider.requests).toHaveLength(2);
  });

  it('is replaced at once where it is seen', async () => {
    const { page, provider } = open();
    await vi.waitFor(() => expect(page.loads()).toBe(1));
    page.props.set(imagePropsOfPhoto(newPhoto('other')));
    TestBed.tick();
    await nextAnimationFrame();
    expect(provider.requests.map(({ image }) => image.id)).toEqual(['photo', 'other']);
  });

  it('fills a box around its turned frame', async () => {
    const { page, provider, find } = open(({ size, props }) => {
      size.set({ width: 200, height: 300 });
      props.set(placed({ frameRotation: Degree(450), frameAspectRatio: new AspectRatio(1.5) }));
    });
    await vi.waitFor(() => expect(page.loads()).toBe(1));
    TestBed.tick();
    expect(sizesOf(provider.requests)).toEqual([[300, 200]]);
    expect(edgesOf(find('.frame'))).toEqual(edgesOf(find('#place')));
    expect(getComputedStyle(find('.frame') as Element).rotate).toBe('90deg');
  });

  it('lies inside its border', async () => {
    const border = { type: BorderType.SIMPLE, width: 3, color: 'rgb(1, 2, 3)' } as const;
    const { page, find } = open(({ size, props, borderSize }) => {
      size.set({ width: 500, height: 375 });
      props.set(placed({ border }));
      borderSize.set(0.02);
    });
    await vi.waitFor(() => expect(find('.opening')).not.toBeNull());
    const [left = 0, top = 0, right = 0, bottom = 0] = edgesOf(find('#place'));
    expect(edgesOf(find('.opening'))).toEqual([left + 10, top + 10, right - 10, bottom - 10]);
    const shadow = () => getComputedStyle(find('.frame') as Element).boxShadow;
    expect(shadow()).toBe('rgb(1, 2, 3) 0px 0px 0px 11px inset');
    page.borderSize.set(undefined);
    TestBed.tick();
    expect(shadow()).toBe('rgb(1, 2, 3) 0px 0px 0px 4px inset');
  });

  it('warns when it cannot be loaded, until something else is shown', async () => {
    const { page, provider, find } = open();
    provider.failure = new DOMException('not decoded', 'EncodingError');
    await vi.waitFor(() => expect(find('lv-illustration-warning-filled')).not.toBeNull());
    const errors = TestBed.inject(RuntimeImageErrorQuery);
    expect(errors.imageErrors()).toMatchObject([{ resourceId: 'photo' }]);

    provider.failure = undefined;
    page.props.set(imagePropsOfPhoto(newPhoto('other')));
    await vi.waitFor(() => expect(find('img')).not.toBeNull());
    expect(find('lv-illustration-warning-filled')).toBeNull();

    find('img')?.dispatchEvent(new Event('error'));
    TestBed.tick();
    expect(find('lv-illustration-warning-filled')).not.toBeNull();
    expect(errors.getErrorsFor('other')).toEqual([]);
  });

  it('that was missing is shown as soon as it is back, and then loads no more', async () => {
    const { provider, find } = open();
    provider.failure = new Error('no such file');
    await vi.waitFor(() => expect(find('lv-illustration-warning-filled')).not.toBeNull());
    provider.failure = undefined;
    const returnedImages = TestBed.inject(ReturnedImages);
    returnedImages.look();
    await vi.waitFor(() => expect(find('img')).not.toBeNull());
    expect(find('lv-illustration-warning-filled')).toBeNull();
    returnedImages.look();
    TestBed.tick();
    expect(provider.requests).toHaveLength(2);
  });
});

it.each([
  [150, 100, false],
  [309, 206, false],
  [306, 200, true],
  [311, 200, true],
])('a picture of 300 by 200 in a box of %d by %d is loaded anew: %s', (width, height, isNew) => {
  const box: Size<PX> = { width: PX(width), height: PX(height) };
  expect(needsNewPicture({ width: 300, height: 200 }, box)).toBe(isNew);
});
