import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ImageProviders } from '../images/image-provider';
import { newPhotoEntry } from '../testing/photo-fixture';
import { SimilarImagesOverlayComponent, type SimilarImagesResult } from './similar-images-overlay';
import { desktopTileSizes, mobileTileSizes } from './similar-tile-sizes';

const shapes = { u: { width: 200, height: 300 }, w: { width: 300, height: 200 } };
const photosOf = (letters: string) => [...letters].map((letter) => shapes[letter as 'u' | 'w']);

it.each([
  ['uuwu', [200, 200, 401, 200]],
  ['uwuw', [401, 401, 401, 401]],
  ['uuu', [200, 200, 200]],
])('upright photos share a row on a phone: %s', (letters, widths) => {
  const sizes = mobileTileSizes(photosOf(letters), 401);
  expect(sizes.map(({ width }) => width)).toEqual(widths);
  expect(sizes[0]?.height).toBe(((widths[0] ?? 0) * 3) / 2);
});

it('all photos get tiles of one size on a desktop', () => {
  const size = { width: 300, height: 450 };
  expect(desktopTileSizes(photosOf('wu'), 917)).toEqual([size, size]);
});

describe('the overlay of similar photos', () => {
  const photo = (id: string, dateTaken: number, selected: boolean) =>
    newPhotoEntry(id, { exif: { dateTaken }, structureData: { groupId: 5 } }, { selected });

  async function open() {
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: ImageProviders, useValue: [] }],
    });
    const fixture = TestBed.createComponent(SimilarImagesOverlayComponent);
    const close = vi.fn<(result: SimilarImagesResult) => void>();
    const similarImages = [photo('c', 3, false), photo('a', 1, true), photo('b', 2, true)];
    const input = { similarImages, originalImageId: 'a', maxGroupId: 41 };
    fixture.componentInstance.onOverlayInit(input, close, () => undefined);
    const element = fixture.nativeElement as HTMLElement;
    document.body.append(element);
    onTestFinished(() => fixture.destroy());
    const boxes = () => [...element.querySelectorAll<HTMLElement>('[role="checkbox"]')];
    await vi.waitFor(() => expect(boxes()).toHaveLength(3));
    const result = () => {
      fixture.componentInstance.onDeviceBack();
      const { updatedSimilarImages, hasChanges } = close.mock.lastCall?.[0] ?? {};
      const groups = updatedSimilarImages?.map(({ id, resource }) => [
        id,
        resource.structureData.groupId,
      ]);
      return { groups, hasChanges };
    };
    return { boxes, result, element, similarImages };
  }

  it('gives each photo that is picked a group of its own', async () => {
    const { boxes, result, element, similarImages } = await open();
    expect(boxes().map((box) => box.ariaChecked)).toEqual(['true', 'true', 'false']);
    boxes()[2]?.click();
    expect(result()).toEqual({
      groups: [
        ['a', 5],
        ['b', 42],
        ['c', 43],
      ],
      hasChanges: true,
    });
    TestBed.tick();
    element.querySelector<HTMLElement>('figure:nth-of-type(2) .photo')?.click();
    expect(result()).toEqual({
      groups: [
        ['a', 5],
        ['b', 5],
        ['c', 42],
      ],
      hasChanges: true,
    });
    expect(similarImages.map(({ selected }) => selected)).toEqual([false, true, true]);
  });

  it('tells when nothing was changed', async () => {
    expect((await open()).result().hasChanges).toBe(false);
  });
});
