import { partition } from 'es-toolkit';
import type { CenterRect, XywhRect } from '@/core/geometry/geometry';
import { newUuid } from '@/core/values';
import type { PhotoExif } from '@/model/project/photo';
import { photoMetadataMapper } from '../mapping/resources/photo-resource-mapper';
import {
  type ExifTurn,
  exifTurnOf,
  type PhotoInFrame,
  swapsDimensions,
  turnPhoto,
  turnSize,
} from './exif-turn';
import type { OldProject, OldResource } from './old-project';

export interface OldPhoto extends OldResource {
  readonly url?: string;
  readonly originalWidth: number;
  readonly originalHeight: number;
  readonly photoMetadata: string;
}

interface PlacedPhoto extends PhotoInFrame {
  readonly resourceId: string;
}

interface PhotoOnPage extends PlacedPhoto {
  readonly framePlacement?: CenterRect;
}

interface OldPrint {
  readonly resource: PlacedPhoto & { readonly frameAspectRatio: number };
  readonly bounds: XywhRect;
}

export interface ProjectWithPhotos extends OldProject {
  readonly contentVersion: number;
  /** Of a book or calendar. */
  readonly pageResources: readonly PhotoOnPage[];
  /** Of an order of prints. */
  readonly photos: readonly OldPrint[];
}

/** What the gallery tells, by the paths of the photos. */
export type ExifByPath = ReadonlyMap<string, PhotoExif>;

/** Pictures of photos in use are others from now on, so these get new ids; unused ones are dropped. */
export function turnAllPhotos(project: ProjectWithPhotos, inGallery: ExifByPath): object {
  const photos = new PhotosInUse(project.resources, inGallery);
  switch (project.type) {
    case 'book':
    case 'calendar': {
      const pageResources = project.pageResources.map((each) => turnOnPage(each, photos));
      return { pageResources, resources: photos.toResources() };
    }
    case 'photos': {
      const prints = project.photos.map((each) => turnPrint(each, photos));
      return { photos: prints, resources: photos.toResources() };
    }
    default: {
      const measure = (each: OldResource) => (isPhoto(each) ? photos.measure(each) : each);
      return { resources: project.resources.map(measure) };
    }
  }
}

export function isPhoto(resource: OldResource): resource is OldPhoto {
  return resource.type === 'photoProjectResource';
}

function turnOnPage(placed: PhotoOnPage, photos: PhotosInUse): PhotoOnPage {
  const photo = photos.use(placed.resourceId);
  if (!photo) return placed;
  const { id: resourceId, turn } = photo;
  const { framePlacement } = placed;
  return {
    ...turnPhoto(placed, turn),
    resourceId,
    framePlacement: framePlacement && turnSize(framePlacement, turn),
  };
}

function turnPrint(print: OldPrint, photos: PhotosInUse): OldPrint {
  const photo = photos.use(print.resource.resourceId);
  if (!photo) return print;
  const { id: resourceId, turn } = photo;
  const { frameAspectRatio } = print.resource;
  const resource = {
    ...turnPhoto(print.resource, turn),
    resourceId,
    frameAspectRatio: turn.isQuarter ? 1 / frameAspectRatio : frameAspectRatio,
  };
  return { ...print, resource, bounds: turnSize(print.bounds, turn) };
}

class PhotosInUse {
  private readonly photos: ReadonlyMap<string, OldPhoto>;
  private readonly others: readonly OldResource[];
  private readonly newIds = new Map<string, string>();

  constructor(
    resources: readonly OldResource[],
    private readonly inGallery: ExifByPath,
  ) {
    const [photos, others] = partition(resources, isPhoto);
    this.photos = new Map(photos.map((photo) => [photo.id, photo]));
    this.others = others;
  }

  /** Answers the photo's new id, or nothing when the resource is no photo. */
  use(resourceId: string): { readonly id: string; readonly turn: ExifTurn } | undefined {
    const photo = this.photos.get(resourceId);
    if (!photo) return undefined;
    const id = this.newIds.get(resourceId) ?? newUuid();
    this.newIds.set(resourceId, id);
    const { orientation } = photoMetadataMapper.toFrontend(photo.photoMetadata);
    return { id, turn: exifTurnOf(orientation, this.findInGallery(photo)?.orientation) };
  }

  toResources(): readonly OldResource[] {
    const used = [...this.newIds].flatMap(([oldId, id]) => {
      const photo = this.photos.get(oldId);
      return photo ? [{ ...this.measure(photo), id }] : [];
    });
    return [...this.others, ...used];
  }

  /** Sizes the photo as it is seen. */
  measure(photo: OldPhoto): OldPhoto {
    const stored = photoMetadataMapper.toFrontend(photo.photoMetadata);
    const { width, height } = stored;
    const turned = swapsDimensions(stored.orientation) && {
      ...stored,
      width: height,
      height: width,
    };
    const exif = this.findInGallery(photo) ?? turned;
    if (!exif) return photo;
    const photoMetadata = photoMetadataMapper.toBackend(exif);
    return { ...photo, originalWidth: exif.width, originalHeight: exif.height, photoMetadata };
  }

  private findInGallery({ url }: OldPhoto): PhotoExif | undefined {
    return url ? this.inGallery.get(url) : undefined;
  }
}
