import type { LoadedPhoto } from '@/model/project/photo';

export interface Album {
  readonly id: string;
  readonly name: string;
  readonly numberOfImages: number;
  readonly previewImage: LoadedPhoto;
  readonly isCamera: boolean;
}

export interface LoadedPhotos {
  readonly loadedPhotos: LoadedPhoto[];
  readonly skippedFiles: string[];
}
