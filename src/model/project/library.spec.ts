import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { Degree, PX } from '@/core/geometry/units';
import { ExifOrientation, ImagePlacement } from '../image-placement';
import { cloudProjectIdOf, isCloudImage, withCloudProjectId } from './cloud-marks';
import {
  croppedSizeOf,
  isCropped,
  LibraryVisibility,
  newLibraryPhoto,
  parseLibraryVisibility,
  toSelectedLibraryPhoto,
  type PlaceablePhoto,
} from './library';
import { comparePhotoFlags, toPhotoResource, type LoadedPhoto } from './photo';

const photo: LoadedPhoto = {
  id: 'photo',
  originalPath: '/DCIM/1.jpg',
  originalName: '1.jpg',
  creationDate: 1,
  dateAdded: 1,
  size: 1,
  mimeType: 'image/jpeg',
  exif: { width: PX(400), height: PX(300), orientation: ExifOrientation.TOP_LEFT, dateTaken: 0 },
};

const entry = newLibraryPhoto(toPhotoResource(photo));

const placed = (placement: Partial<ImagePlacement>): PlaceablePhoto => ({
  ...entry,
  imagePlacement: new ImagePlacement({ ...entry.imagePlacement, ...placement }),
});

const scaled = (scaleX: number, scaleY: number) =>
  placed({ imageTransformation: { a: scaleX, b: 0, c: 0, d: scaleY, e: 0, f: 0 } });

it('gives an entry an id of its own, or the photo’s to find it again', () => {
  expect(entry.id).not.toBe('photo');
  expect(toSelectedLibraryPhoto(photo)).toEqual({ ...entry, id: 'photo' });
});

it.each([
  ['a whole photo', entry, false],
  ['a mirrored photo', scaled(-1, 1), false],
  ['a photo zoomed by less than can be seen', scaled(0.999, 0.999), false],
  ['a zoomed photo', scaled(1.2, 1.2), true],
  ['a photo in a square frame', placed({ frameAspectRatio: new AspectRatio(1) }), true],
])('tells whether %s is cropped', (_, photoEntry, cropped) => {
  expect(isCropped(photoEntry)).toBe(cropped);
});

it('turns the cropped size with its frame', () => {
  expect(croppedSizeOf(placed({ frameRotation: Degree(90) }))).toEqual({ width: 300, height: 400 });
});

it('puts screenshots last, favourites first and then the better photo', () => {
  const flags = (isFavorite: boolean, isScreenshot: boolean, quality: number) => ({
    isFavorite,
    isScreenshot,
    quality,
  });
  const ordered = [
    flags(true, false, 1),
    flags(false, false, 9),
    flags(false, false, 2),
    flags(true, true, 9),
    flags(true, true, 3),
    flags(false, true, 9),
  ];
  expect(ordered.toReversed().sort(comparePhotoFlags)).toEqual(ordered);
});

it('reads a library’s visibility only from its exact name', () => {
  const { HIDE_DESELECTED_IMAGES, SHOW_ALL_IMAGES } = LibraryVisibility;
  expect(parseLibraryVisibility('HIDE_DESELECTED_IMAGES')).toBe(HIDE_DESELECTED_IMAGES);
  expect(parseLibraryVisibility('hide_deselected_images')).toBe(SHOW_ALL_IMAGES);
  expect(parseLibraryVisibility(undefined)).toBe(SHOW_ALL_IMAGES);
});

it('keeps the mark of a cloud photo in copies', () => {
  const cloudPhoto = withCloudProjectId(toPhotoResource(photo), 'project');
  expect(cloudProjectIdOf({ ...cloudPhoto, id: 'copy' })).toBe('project');
  expect(isCloudImage(toPhotoResource(photo))).toBe(false);
});
