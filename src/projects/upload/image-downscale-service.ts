import { inject, Injectable } from '@angular/core';
import type { UploadSettings } from '@/backend/rest/models';
import { DownscalerNotFoundException } from '@/core/errors';
import type { Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { err, ok, type Result } from '@/core/result';
import type { ProjectResource } from '@/model/project/resources';
import {
  type ImageContent,
  type ImageDownscaler,
  ImageDownscalers,
} from '../contracts/image-downscaler';
import { ServiceLoader } from '../entries/service-loader';

/** Has texts and calendar grids drawn as the pictures that are printed. */
@Injectable({ providedIn: 'root' })
export class ImageDownscaleService {
  private readonly entries = inject(ImageDownscalers, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async getImageContent(
    resource: ProjectResource,
    targetSize: Size<PX>,
    settings: UploadSettings,
    useOriginalImage: boolean,
  ): Promise<ImageContent> {
    const downscaler = (await this.getImageDownscaler(resource)).unwrap();
    return downscaler.getImageContent(resource, targetSize, settings, useOriginalImage);
  }

  async getImageDownscaler(
    resource: ProjectResource,
  ): Promise<Result<ImageDownscaler, DownscalerNotFoundException>> {
    const entry = this.entries.find((candidate) => candidate.supports(resource));
    if (entry) return ok(await this.loader.load(entry.load));
    const message = `No image downscaler found for resource with id ${resource.id}`;
    return err(new DownscalerNotFoundException(message));
  }
}
