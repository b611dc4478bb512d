import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { StaticResourceId } from '@/core/resource-kinds';
import { readableEntries } from '@/core/util/readable-entries';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '@/resources/static-resource-service';

/** Leads from a photo's analysis record to a number in it. */
const feature = v.array(v.string());

export const pointDefinition = v.object({
  // Times are seconds.
  maxGroupTimeDistance: v.number(),
  distanceForSmallerTimeDistance: v.number(),
  groupThresholdSmallerTimeDistance: v.number(),
  groupThresholdLargerTimeDistance: v.number(),
  pointThreshold: v.number(),
  rules: readableEntries(
    v.object({ feature, min: v.number(), max: v.number(), points: v.number() }),
  ),
  qualityComponents: readableEntries(
    v.object({
      feature,
      mean: v.number(),
      std: v.number(),
      weight: v.number(),
      absPreProcessing: v.optional(v.boolean(), false),
    }),
  ),
});

/** How the shop weighs what the device measured in a photo. */
export type PointDefinition = v.InferOutput<typeof pointDefinition>;

@Injectable({ providedIn: 'root' })
export class PointDefinitionProvider implements PostResourceDownloadListener {
  private readonly staticResourceService = inject(StaticResourceService);
  private loaded: PointDefinition | undefined;

  get definition(): PointDefinition {
    if (this.loaded) return this.loaded;
    throw new Error('PointDefinition not loaded');
  }

  async onPostResourceDownload(): Promise<void> {
    const id = StaticResourceId.AI_POINT_DEFINITION;
    this.loaded = v.parse(
      pointDefinition,
      await this.staticResourceService.getJsonResourceContent(id),
    );
  }
}
