import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { MM, PX } from '@/core/geometry/units';
import { type Border, BorderType, ImagePlacement, noBorder } from '@/model/image-placement';
import { ImageProviders } from '@/photos/images/image-provider';
import { ReturnedImages } from '@/photos/images/returned-images';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { newPhotoResource } from '@/photos/testing/photo-fixture';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { StaticResourceService } from '@/resources/static-resource-service';
import { setKnownBundle } from '@/resources/testing/known-bundle';
import type { PhotoData, PhotoNode } from '../document/manual-mode-node';
import { frameAspectRatio } from '../document/photo-fit';
import { sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { manualModeNodeComponents, type NodeComponentOptions } from './manual-mode-node-components';
import type { PageContents } from './page-contents';

const photo = newPhotoResource('photo', { exif: { width: PX(1200), height: PX(800) } });
const NOTHING = '0, 0, 0, 0';
const MIDDLE_OF_PHOTO = /^1[23]\d, 0, 1[23]\d, 255$/;
const UNTOUCHED = { scaleX: 1, scaleY: 1, rotation: 0, offsetX: 0, offsetY: 0 };

/** A frame of 60 by 40 in the upper left corner of the area. */
function framed(custom: Partial<PhotoData> = {}, imageTransform = {}): PhotoNode {
  return sampleNode('photo', [0, 0, 60, 40], {
    type: 'photo-resource',
    borderStyle: noBorder,
    projectPageResource: {
      resourceId: 'photo',
      isSelected: false,
      imageStyle: { filters: [] },
      imageTransform: { mirrorX: false, mirrorY: false, ...UNTOUCHED, ...imageTransform },
      addOns: [],
    },
    opacity: 1,
    wasSinglePageImageInAutomaticMode: false,
    wasDoublePageImageInAutomaticMode: false,
    ...custom,
  });
}

function show(node: PhotoNode, options: NodeComponentOptions = {}) {
  const record = signal(photo);
  const contents: PageContents = {
    photo: (id) => (id === photo.id ? record() : undefined),
    monthOf: () => undefined,
    markedDays: () => ({ holidays: [], personalDays: [] }),
  };
  const components = manualModeNodeComponents({ contents, ...options });
  const shown = new ShownScene(samplePage(node), { components });
  const sceneNode = () => {
    const found = shown.scene.sceneNodes().get('photo');
    if (!found) throw new Error('the photo is not shown');
    return found;
  };
  return { shown, sceneNode, record };
}

const svg = (drawing: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns='http://www.w3.org/2000/svg' width='10' height='20'>${drawing}</svg>`)}`;

/** For upright frames: leaves the upper half of a photo, and has a green spot in its left corner. */
const designedBorder = {
  getJsonResourceContent: async () => ({
    borderVariants: [{ borderFileId: 'border', maskFileId: 'mask', width: 10, height: 20 }],
    rotatesOnOrientationChange: true,
  }),
  getResourceUrl: async (id: string) =>
    svg(
      id === 'mask'
        ? `<rect width='10' height='10'/>`
        : `<rect width='4' height='4' fill='rgb(0,255,0)'/>`,
    ),
};

let photos: DrawnPhotos;

beforeEach(() => {
  photos = new DrawnPhotos();
  TestBed.configureTestingModule({
    providers: [
      { provide: ImageProviders, useValue: photos, multi: true },
      { provide: StaticResourceService, useValue: designedBorder },
    ],
  });
});

/** Both are made smaller first, so that single pixels at the edges don't count. */
async function differenceBetween(pictures: readonly CanvasImageSource[]): Promise<number> {
  const [one = [], other = []] = pictures.map((picture) => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 12, height: 8 });
    const context = get2dContext(canvas);
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, 0, 0, 12, 8);
    return [...context.getImageData(0, 0, 12, 8).data];
  });
  return Math.max(...one.map((value, index) => Math.abs(value - (other[index] ?? 0))));
}

it('a photo looks as on all other screens', async () => {
  const border: Border = { type: BorderType.SIMPLE, width: 3, color: '#ffffff' };
  const node = framed({ borderStyle: border }, { scaleX: -1.5, scaleY: 1.5, offsetX: 12 });
  const { shown } = show(node);
  Object.assign(shown.container.style, { width: '400px', height: '320px' });
  await vi.waitFor(() => expect(shown.scene.size()).toEqual({ width: 400, height: 320 }));
  await shown.scene.whenComplete();
  const onCanvas = shown.scene.stage.toCanvas({ x: 40, y: 40, width: 240, height: 160 });
  shown.container.remove();

  const { imageTransform } = node.custom.projectPageResource;
  const imagePlacement = new ImagePlacement({
    ...ImagePlacement.forFullImage(photo.exif),
    imageTransformation: imageTransformMapper.toFrontend({ imageTransform }, photo),
    frameAspectRatio: frameAspectRatio(node.common.position, border),
    border,
  });
  const fixture = TestBed.createComponent(ImageLoadingComponent);
  fixture.componentRef.setInput('imageProps', { image: photo, imagePlacement, filters: [] });
  fixture.componentRef.setInput('borderSize', 3 / 60);
  const element = document.body.appendChild(fixture.nativeElement as HTMLElement);
  element.style.cssText = 'width: 240px; height: 160px';
  onTestFinished(() => fixture.destroy());
  await vi.waitFor(() => expect(element.querySelector('img')?.complete).toBe(true));
  const screen = await page.screenshot({ element, save: false });
  const elsewhere = await loadImageElement(`data:image/png;base64,${screen}`);
  expect(await differenceBetween([onCanvas, elsewhere])).toBeLessThan(10);
});

it('all of a photo is there while its frame is pulled, and then only what is seen', async () => {
  const { shown, sceneNode } = show(framed({}, { scaleX: 2, scaleY: 2 }));
  await shown.scene.whenComplete();
  const { group } = sceneNode();
  for (const width of [50, 40, 20]) {
    group.width(width);
    sceneNode().renderPreview();
    // Its middle stays in the middle of the frame.
    expect(await shown.colorAt(10 + width / 2, 30)).toMatch(MIDDLE_OF_PHOTO);
  }
  expect(photos.requests).toHaveLength(2);
  const narrow = framed({}, { scaleX: 2, scaleY: 2 });
  const position = { ...narrow.common.position, width: MM(20) };
  shown.nodes.set(samplePage({ ...narrow, common: { ...narrow.common, position } }));
  await shown.scene.whenComplete();
  expect(photos.requests.map(({ dimensions }) => dimensions)).toEqual([
    { width: 60, height: 40 },
    { width: 120, height: 80 },
    { width: 20, height: 40 },
  ]);
});

it('an empty frame is seen only where customers design, until a photo comes into it', async () => {
  const projectPageResource = { ...framed().custom.projectPageResource, resourceId: undefined };
  const node = framed({ projectPageResource });
  expect(await show(node).shown.colorAt(15, 15)).toBe(NOTHING);
  const { shown } = show(node, { showImagePlaceholders: true });
  expect(await shown.colorAt(15, 15)).toBe('255, 255, 255, 204');
  shown.nodes.set(samplePage(framed()));
  expect(await shown.colorAt(40, 30)).toMatch(MIDDLE_OF_PHOTO);
});

it('a photo stays when its record is read anew', async () => {
  const { shown, record } = show(framed());
  await shown.scene.whenComplete();
  record.set({ ...photo });
  expect(await shown.colorAt(40, 30)).toMatch(MIDDLE_OF_PHOTO);
  expect(photos.requests).toHaveLength(1);
});

it('a photo that cannot be decoded leaves its frame empty, and the customer is told', async () => {
  photos.failure = new DOMException('not decoded', 'EncodingError');
  const { shown } = show(framed());
  expect(await shown.colorAt(40, 30)).toMatch(/, 255$/);
  const { imageErrors } = TestBed.inject(RuntimeImageErrorQuery);
  expect(imageErrors()).toMatchObject([{ resourceId: 'photo' }]);
});

it('a photo that was missing is drawn as soon as it is back', async () => {
  photos.failure = new Error('no such file');
  const { shown } = show(framed());
  await shown.scene.whenComplete();
  photos.failure = undefined;
  TestBed.inject(ReturnedImages).look();
  expect(await shown.colorAt(40, 30)).toMatch(MIDDLE_OF_PHOTO);
  TestBed.inject(ReturnedImages).look();
  await shown.scene.whenComplete();
  expect(photos.requests).toHaveLength(2);
});

it('a photo that fails only after the connection has come back is asked for again', async () => {
  const answer = Promise.withResolvers<never>();
  const load = vi.spyOn(photos, 'loadThumbnail').mockReturnValueOnce(answer.promise);
  const { shown } = show(framed());
  await vi.waitFor(() => expect(load).toHaveBeenCalled());
  TestBed.inject(ReturnedImages).look();
  TestBed.tick();
  answer.reject(new Error('lost on the way'));
  await shown.scene.whenComplete();
  expect(await shown.colorAt(40, 30)).toMatch(MIDDLE_OF_PHOTO);
});

it('a border from a design bundle cuts the photo, and turns with the frame', async () => {
  setKnownBundle('bundle', 'ComplexBorder', ['PreviewImage', 'ComplexBorderMetadata']);
  const borderStyle: Border = {
    type: BorderType.COMPLEX,
    width: 0,
    color: '',
    borderBundleId: 'bundle',
  };
  const { shown } = show(framed({ borderStyle }));
  expect(await shown.colorAt(25, 30)).toBe(NOTHING);
  expect(await shown.colorAt(45, 30)).toMatch(/, 255$/);
  expect(await shown.colorAt(67, 13)).toBe('0, 255, 0, 255');
});
