import type { Size } from '../gallery/photo-copies';

interface Entry {
  readonly id: string;
  readonly targetSize: Size;
  readonly jpgQuality: number;
  readonly mimeType: string;
}

/** A photo of the gallery, or a picture that the application has drawn. */
export type UploadEntry = Entry &
  (
    | {
        readonly type: 'PHOTO';
        readonly originalPath: string;
        readonly originalSize: Size;
        readonly useOriginalImage: boolean;
      }
    | { readonly type: string; readonly imageContent: string }
  );

export interface UploadRequest {
  readonly projectId: string;
  readonly resumeToProjectId: string;
  readonly purpose: 'CLOUD' | 'SHOPPINGCART';
  readonly backendUrl: string;
  readonly sessionInfo: { readonly name: string; readonly id: string };
  readonly i18n: Readonly<Record<string, string>>;
  readonly totalNumberOfImages: number;
  readonly tenantAndLocale: string;
  readonly imageData: readonly UploadEntry[];
}

export const UploadState = { Processing: 0, Uploading: 1, Cancelled: 2, Finished: 3 } as const;

export interface UploadProgress {
  readonly count: number;
  /** From 0 to 1, with the bytes that are under way. */
  readonly fraction?: number;
  readonly totalNumberOfImages: number;
  readonly state: (typeof UploadState)[keyof typeof UploadState];
  readonly needsForeground: boolean;
}
