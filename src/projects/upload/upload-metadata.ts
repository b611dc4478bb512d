import { UploadMetadataInitException } from '@/core/errors';
import type { Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { isPhotoResource } from '@/core/resource-kinds';
import type { ResourceUploadMetadata } from '../contracts/resource-upload';

export function newUploadMetadata(metadata: ResourceUploadMetadata): ResourceUploadMetadata {
  const { missingResourceDto, resource } = metadata;
  if (resource.id !== missingResourceDto.resourceId) throw new UploadMetadataInitException();
  return metadata;
}

/** What the shop asks for; a photo that has less in one direction goes up at its own size. */
export function targetSizeOf({ missingResourceDto, resource }: ResourceUploadMetadata): Size<PX> {
  const requested = {
    width: PX(missingResourceDto.requiredHorizontalResolution),
    height: PX(missingResourceDto.requiredVerticalResolution),
  };
  if (!isPhotoResource(resource)) return requested;
  const { width, height } = resource.exif;
  return requested.width <= width && requested.height <= height ? requested : { width, height };
}
