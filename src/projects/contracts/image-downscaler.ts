import { InjectionToken } from '@angular/core';
import type { UploadSettings } from '@/backend/rest/models';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import type { ProjectResource } from '@/model/project/resources';
import type { LazyEntry } from './lazy-entry';

export interface ImageContent {
  /** The id of the resource. */
  readonly id: string;
  readonly data: Uint8Array<ArrayBuffer>;
  readonly conversionRetries: number;
  readonly mimeType: string;
  readonly dimensions: Size<PX>;
  readonly jpgQuality: number;
}

/** Draws a text or a calendar grid as the picture that is printed. */
export interface ImageDownscaler {
  getImageContent(
    resource: ProjectResource,
    targetSize: Size<PX>,
    settings: UploadSettings,
    useOriginalImage: boolean,
  ): Promise<ImageContent>;
}

/** The first entry that supports a resource draws it. */
export const ImageDownscalers = new InjectionToken<
  readonly LazyEntry<ProjectResource, ImageDownscaler>[]
>('ImageDownscalers');
