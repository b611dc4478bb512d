import { JpgQuality } from '@/core/geometry/units';
import { isPhotoResource, MimeType, PlaceableType, ResourceType } from '@/core/resource-kinds';
import type { PhotoResource } from '@/model/project/photo';
import type { UploadResourceData } from '@/platform/upload/upload-request';
import type { ResourceUploadMetadata } from '../contracts/resource-upload';
import { targetSizeOf } from './upload-metadata';

const PICTURE_TYPES = {
  [ResourceType.SIMPLE_TEXT_RESOURCE]: PlaceableType.SIMPLE_TEXT,
  [ResourceType.RICH_TEXT_RESOURCE]: PlaceableType.RICH_TEXT,
  [ResourceType.CALENDARIUM_RESOURCE]: PlaceableType.CALENDARIUM,
  [ResourceType.CALENDARIUM_V2_RESOURCE]: PlaceableType.CALENDARIUM,
  [ResourceType.CLIPART_RESOURCE]: PlaceableType.CLIPART,
} as const;

/** `content` is a photo's path on the device, or a drawn picture as base64. */
export function toUploadResourceData(
  metadata: ResourceUploadMetadata,
  content: string,
): UploadResourceData {
  const { missingResourceDto, resource, settings } = metadata;
  const targetSize = targetSizeOf(metadata);
  const jpgQuality = JpgQuality(settings.jpgQuality);
  const entry = { id: resource.id, targetSize, jpgQuality };
  if (isPhotoResource(resource)) {
    const useOriginalImage = missingResourceDto.originalResourceRequired;
    return { ...entry, ...photoFields(resource), originalPath: content, useOriginalImage };
  }
  if (resource.type === ResourceType.BACKGROUND_RESOURCE) {
    throw new Error('Background resources should not be uploaded');
  }
  return {
    ...entry,
    type: PICTURE_TYPES[resource.type],
    imageContent: content,
    originalSize: targetSize,
    mimeType: MimeType.PNG.identifier,
  };
}

function photoFields({ exif, mimeType }: PhotoResource) {
  const originalSize = { width: exif.width, height: exif.height };
  return { type: PlaceableType.PHOTO, originalSize, mimeType } as const;
}
