import { ResourceType } from '@/core/resource-kinds';
import { rememberByObject } from '@/core/util/remember';
import { parseJson, toJson } from '@/core/values';
import {
  CLOUD_IMAGE_ORIGINAL_PATH,
  cloudProjectIdOf,
  hasNoUrl,
  withCloudProjectId,
} from '@/model/project/cloud-marks';
import type { PhotoExif, PhotoResource } from '@/model/project/photo';
import type { StoredPhoto } from '@/model/project/stored-resources';

const photosInMemory = new WeakMap<StoredPhoto, Map<string | undefined, PhotoResource>>();

/** Between a photo in memory and its stored form. A photo that only the cloud has keeps its mark. */
export const photoResourceMapper = {
  /** The same photo gives the same record, and thereby stays the same once it is read again. */
  toBackend: rememberByObject(toStoredPhoto),

  /** The same record gives the same photo, so that its picture need not load again. */
  backendToAutomaticModeWithoutCloudHandling(stored: StoredPhoto): PhotoResource {
    return photoInMemory(stored, cloudProjectIdOf(stored));
  },

  backendToAutomaticMode(stored: StoredPhoto, projectId: string): PhotoResource {
    const source = cloudProjectIdOf(stored) ?? (hasNoUrl(stored) ? projectId : undefined);
    return photoInMemory(stored, source);
  },
};

export const photoMetadataMapper = {
  /** Where a photo was taken is nobody's business. */
  toBackend: (exif: PhotoExif): string =>
    toJson({ ...exif, latitude: undefined, longitude: undefined }),
  toFrontend: (text: string): PhotoExif => parseJson(text) as PhotoExif,
};

function toStoredPhoto(photo: PhotoResource): StoredPhoto {
  const { id, exif, originalName, originalPath, mimeType, structureData } = photo;
  const stored: StoredPhoto = {
    id,
    type: 'photoProjectResource',
    originalFileName: originalName,
    mimeType,
    photoMetadata: photoMetadataMapper.toBackend(exif),
    originalWidth: exif.width,
    originalHeight: exif.height,
    dateTaken: toDate(exif.dateTaken),
    dateCreated: toDate(photo.creationDate),
    dateAdded: toDate(photo.dateAdded) ?? new Date(),
    structureData,
    url: originalPath === CLOUD_IMAGE_ORIGINAL_PATH ? undefined : originalPath,
  };
  const cloudProjectId = cloudProjectIdOf(photo);
  return cloudProjectId ? withCloudProjectId(stored, cloudProjectId) : stored;
}

function photoInMemory(stored: StoredPhoto, cloudProjectId: string | undefined): PhotoResource {
  const photos = photosInMemory.get(stored) ?? new Map<string | undefined, PhotoResource>();
  photosInMemory.set(stored, photos);
  const photo = photos.get(cloudProjectId) ?? toFrontend(stored, cloudProjectId);
  photos.set(cloudProjectId, photo);
  return photo;
}

function toFrontend(stored: StoredPhoto, cloudProjectId: string | undefined): PhotoResource {
  const photo: PhotoResource = {
    id: stored.id,
    type: ResourceType.PHOTO_RESOURCE,
    originalPath: stored.url ?? CLOUD_IMAGE_ORIGINAL_PATH,
    originalName: stored.originalFileName ?? '',
    size: 0,
    creationDate: toTime(stored.dateCreated) ?? 0,
    exif: photoMetadataMapper.toFrontend(stored.photoMetadata),
    structureData: stored.structureData,
    dateAdded: toTime(stored.dateAdded) ?? Date.now(),
    mimeType: stored.mimeType,
  };
  return cloudProjectId ? withCloudProjectId(photo, cloudProjectId) : photo;
}

function toDate(time: number): Date | undefined {
  return time === 0 ? undefined : new Date(time);
}

/** Files and the shop hold dates as texts. */
function toTime(date: Date | string | undefined): number | undefined {
  return date === undefined ? undefined : new Date(date).getTime();
}
