import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import type { OnDemandClipartBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { StaticResourceService } from '@/resources/static-resource-service';

const clipartMetadata = v.object({
  width: v.number(),
  height: v.number(),
  defaultColors: v.array(v.string()),
  /** The first so many can be changed. */
  numberOfSelectableColors: v.number(),
});

export type ClipartMetadata = v.InferOutput<typeof clipartMetadata>;

@Injectable({ providedIn: 'root' })
export class ClipartMetadataService {
  private readonly staticResourceService = inject(StaticResourceService);

  async load({ fileIds }: Pick<OnDemandClipartBundle, 'fileIds'>): Promise<ClipartMetadata> {
    const id = fileIds.clipartMetadataId;
    return v.parse(clipartMetadata, await this.staticResourceService.getJsonResourceContent(id));
  }
}
