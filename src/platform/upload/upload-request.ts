import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { SessionInfo } from '@/core/platform-services/auth-api';
import type { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import type { PlaceableType } from '@/core/resource-kinds';

/** What the device uploads for one resource: a photo that it has, or a picture we drew. */
export type UploadResourceData = UploadedPhoto | UploadedPicture;

interface UploadEntry {
  readonly id: string;
  readonly targetSize: Size<PX>;
  readonly originalSize: Size<PX>;
  readonly jpgQuality: number;
  readonly mimeType: string;
}

interface UploadedPhoto extends UploadEntry {
  readonly type: PlaceableType.PHOTO;
  readonly originalPath: string;
  /** Sends the file as it is. */
  readonly useOriginalImage: boolean;
}

interface UploadedPicture extends UploadEntry {
  readonly type: Exclude<PlaceableType, PlaceableType.PHOTO>;
  /** Its bytes as base64. */
  readonly imageContent: string;
}

/** The texts of the device's notifications. */
export type UploadNotificationTexts = Readonly<Record<string, string>>;

export interface UploadRequest {
  /** The shop's project that the pictures belong to. */
  readonly projectId: string;
  /** The device's own project, to which a notification leads back. */
  readonly resumeToProjectId: string;
  readonly purpose: SavePurpose;
  readonly backendUrl: string;
  readonly sessionInfo: SessionInfo;
  readonly i18n: UploadNotificationTexts;
  readonly totalNumberOfImages: number;
  readonly tenantAndLocale: string;
  readonly imageData: readonly UploadResourceData[];
}
