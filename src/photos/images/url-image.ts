import type { LoadedPhoto } from '@/model/project/photo';

// A symbol: copies of a record keep its address, while no stored form can contain it.
const IMAGE_URL = Symbol('IMAGE_URL');

/** A photo that is shown from an address and belongs to no gallery. */
export function withImageUrl<Photo extends LoadedPhoto>(photo: Photo, url: string): Photo {
  return { ...photo, [IMAGE_URL]: url };
}

export function imageUrlOf(image: object): string | undefined {
  return (image as { [IMAGE_URL]?: string })[IMAGE_URL];
}

export function isUrlImage(image: object): boolean {
  return imageUrlOf(image) !== undefined;
}
