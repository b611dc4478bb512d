import { Pipe, type PipeTransform } from '@angular/core';
import type { LoadedPhoto } from '@/model/project/photo';
import { type ImageProps, imagePropsOfPhoto } from './image-props';

/** Shows a photo whole, as it was taken. */
@Pipe({ name: 'imageAndImagePlacement' })
export class ImageAndImagePlacementPipe implements PipeTransform {
  transform(photo: LoadedPhoto): ImageProps<LoadedPhoto> {
    return imagePropsOfPhoto(photo);
  }
}
