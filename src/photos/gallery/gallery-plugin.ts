import type { PluginListenerHandle } from '@capacitor/core';
import type { CornerRect, Size } from '@/core/geometry/geometry';
import type { ExifOrientation } from '@/model/image-placement';
import { nativePlugin } from '@/platform/native/native-plugin';

/** The part of a photo by which the device finds it again. */
export interface GalleryPhotoReference {
  /** Where the photo lies on the device. */
  readonly data: string;
  readonly title: string;
  /** In seconds. */
  readonly date_added: number;
  readonly size: number;
}

/** A photo as the device describes it. */
export interface GalleryPhotoRecord extends GalleryPhotoReference {
  /** 0 or missing where the device does not know it. */
  readonly width?: number;
  readonly height?: number;
  readonly orientation: ExifOrientation;
  readonly lat?: number;
  readonly lon?: number;
  readonly is_screenshot?: boolean;
  readonly is_favorite?: boolean;
  readonly mime_type: string;
  /** The date that projects know it by, where its own was found out later. */
  readonly date_known?: number;
}

export interface GalleryAlbumRecord<Preview = GalleryPhotoRecord> {
  readonly id: string;
  readonly title: string;
  readonly numberOfImages: number;
  readonly previewImage: Preview;
  readonly isCamera: boolean;
}

export interface GalleryThumbnailRequest {
  readonly image: { readonly path: string; readonly dimensions: Size };
  readonly thumbnailSpec: {
    /** In the display's own pixels. */
    readonly dimensions: Size;
    /** The part of the photo to show, in the photo's pixels. */
    readonly rectangle: CornerRect;
  };
}

export interface GalleryThumbnail {
  readonly imageResource: string;
  readonly dimensions: Size;
}

/** How customers pick files: some photos, or all of a folder. */
export type FileChoice = 'photos' | 'folder';

/** Photos have come or gone. */
export interface GalleryChange {
  /** Whether all that the customer has just brought is there. */
  readonly hasNewPhotos: boolean;
}

interface GalleryPaths {
  readonly paths: readonly string[];
}

export interface GalleryPlugin {
  /** Asks for access to the photos first, unless told not to. */
  getAlbums(options?: {
    readonly asks: boolean;
  }): Promise<{ readonly albums: readonly GalleryAlbumRecord[] }>;
  getImagesMetadataFromBucket(album: GalleryAlbumRecord<GalleryPhotoReference>): Promise<{
    readonly photos: readonly GalleryPhotoRecord[];
  }>;
  getImagesForPaths(options: { readonly paths: readonly string[] }): Promise<{
    readonly photos: readonly GalleryPhotoRecord[];
  }>;
  getThumbnail(request: GalleryThumbnailRequest): Promise<GalleryThumbnail>;
  checkIfGalleryPhotosExist(options: { readonly photos: readonly object[] }): Promise<{
    readonly errors: readonly { readonly id: string; readonly error: string }[];
  }>;
  /** Lets the customer pick files; answers when their photos are in the gallery. */
  addPhotos(options: { readonly kind: FileChoice }): Promise<void>;
  /** Answers what the customer has dropped on the page when it is in the gallery. */
  takeDrop(): Promise<GalleryPaths>;
  /** What the customer has brought since that moment of the page, once. */
  takeNewPhotos(options: { readonly since: number }): Promise<GalleryPaths>;
  /** What was brought before, until it is forgotten. */
  getWaitingPhotos(options: { readonly before: number }): Promise<GalleryPaths>;
  forgetWaitingPhotos(options: GalleryPaths): Promise<void>;
  openPermissions(): Promise<void>;
  addListener(
    eventName: 'galleryChange',
    listener: (change: GalleryChange) => void,
  ): Promise<PluginListenerHandle>;
}

export const GALLERY_PLUGIN = nativePlugin<GalleryPlugin>('GalleryAPI');
