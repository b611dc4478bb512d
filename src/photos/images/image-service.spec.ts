import { TestBed } from '@angular/core/testing';
import { TokenCancelledException } from '@/core/async/cancellation-token';
import { CompletablePromise } from '@/core/async/promises';
import type { ImageResourceData } from '@/core/resource-kinds';
import { resetProjectState } from '@/core/state/memories';
import { WarningKind, WarningType } from '@/model/project-warnings';
import { newPhoto } from '../testing/photo-fixture';
import { type ImageRecord, imagePropsOfPhoto } from './image-props';
import { type ImageProvider, ImageProviders, type ThumbnailRequest } from './image-provider';
import { ImageService } from './image-service';
import { RuntimeImageErrorPersistor, RuntimeImageErrorQuery } from './runtime-image-errors';

/** Takes the photos whose id begins with its name, and answers when the test says so. */
class SlowProvider implements ImageProvider {
  readonly started: string[] = [];
  readonly checked: string[][] = [];
  private readonly loads: CompletablePromise<ImageResourceData>[] = [];

  constructor(private readonly name: string) {}

  supportsImage({ id }: ImageRecord) {
    return id.startsWith(this.name);
  }

  loadThumbnail({ image }: ThumbnailRequest) {
    const load = new CompletablePromise<ImageResourceData>();
    this.started.push(image.id);
    this.loads.push(load);
    return load;
  }

  finishNext() {
    this.loads.shift()?.resolve({} as ImageResourceData);
  }

  imagesExist(images: readonly ImageRecord[]) {
    const ids = images.map(({ id }) => id);
    this.checked.push(ids);
    return Promise.resolve(ids.map((imageId) => ({ imageId, exists: !imageId.endsWith('gone') })));
  }
}

function start() {
  const providers = [new SlowProvider('device'), new SlowProvider('cloud')] as const;
  TestBed.configureTestingModule({
    providers: providers.map((useValue) => ({ provide: ImageProviders, useValue, multi: true })),
  });
  const imageService = TestBed.inject(ImageService);
  const load = (id: string) =>
    imageService.loadThumbnail({
      ...imagePropsOfPhoto(newPhoto(id)),
      dimensions: newPhoto(id).exif,
    });
  return { imageService, providers, load };
}

it('loads 32 pictures at once, the others in their order, and none that nobody waits for', async () => {
  const { providers, load } = start();
  const [device] = providers;
  const loads = Array.from({ length: 36 }, (_, index) => load(`device-${index}`));
  await vi.waitFor(() => expect(device.started).toHaveLength(32));

  loads[33]?.cancel();
  await expect(loads[33]).rejects.toBeInstanceOf(TokenCancelledException);
  loads[0]?.cancel();
  await expect(loads[0]).rejects.toBeInstanceOf(TokenCancelledException);
  expect(device.started).toHaveLength(32);

  for (let count = 0; count < 36; count++) device.finishNext();
  await vi.waitFor(() => expect(device.started).toHaveLength(35));
  expect(device.started.slice(32)).toEqual(['device-32', 'device-34', 'device-35']);
  await expect(load('elsewhere')).rejects.toThrow('Image with id: elsewhere not found.');
});

it('loads photos of the device while the cloud says nothing', async () => {
  const { providers, load } = start();
  const [device, cloud] = providers;
  for (let count = 0; count < 40; count++) void load(`cloud-${count}`);
  await vi.waitFor(() => expect(cloud.started).toHaveLength(32));
  const photo = load('device');
  await vi.waitFor(() => expect(device.started).toEqual(['device']));
  device.finishNext();
  await photo;
});

it('asks each provider once which of its images are gone', async () => {
  const { imageService, providers } = start();
  const ids = ['device-1', 'cloud-gone', 'device-gone'];
  const warnings = await imageService.imagesExist(ids.map((id) => newPhoto(id)));
  expect(warnings.map(({ resourceId }) => resourceId)).toEqual(['device-gone', 'cloud-gone']);
  expect(providers.map(({ checked }) => checked)).toEqual([
    [['device-1', 'device-gone']],
    [['cloud-gone']],
  ]);
});

it('keeps each error of a photo once, until the project is closed', () => {
  const errors = TestBed.inject(RuntimeImageErrorPersistor);
  const query = TestBed.inject(RuntimeImageErrorQuery);
  const warningOf = (resourceId: string, warning: WarningType) =>
    ({ type: WarningKind.Resource, warning, resourceId }) as const;
  const [invalid, grey] = [
    warningOf('a', WarningType.INVALID_IMAGE),
    warningOf('a', WarningType.MONOCHROME_IMAGE),
  ];
  errors.addImageErrors([invalid, warningOf('b', WarningType.INVALID_IMAGE), grey, invalid]);
  expect(query.getErrorsFor('a')).toEqual([invalid, grey]);
  expect(query.getErrorsFor('gone')).toEqual([]);
  expect(query.imageErrors$.value).toHaveLength(3);
  resetProjectState();
  expect(query.imageErrors()).toEqual([]);
});
