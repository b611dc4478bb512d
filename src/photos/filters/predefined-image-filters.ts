import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { imageFiltersResourceId } from '@/core/resource-kinds';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';
import { valueOfAll$ } from '@/core/state/value-observable';
import { appTenant } from '@/core/tenant';
import { readableEntries } from '@/core/util/readable-entries';
import type { ColorMatrix } from '@/model/project/image-filter';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '@/resources/static-resource-service';

/** A look that the shop offers; its name is the text "IMAGE.EDIT.FILTERS." and the id. */
export interface PredefinedImageFilter {
  readonly id: string;
  readonly matrix: ColorMatrix;
}

@Injectable({ providedIn: 'root' })
class PredefinedImageFiltersStore extends EntityStore<PredefinedImageFilter> {
  constructor() {
    super('image-filters-store', 'country', {}, ({ id }) => id);
  }
}

@Injectable({ providedIn: 'root' })
class PredefinedImageFiltersPersistor {
  private readonly store = inject(PredefinedImageFiltersStore);

  setImageFilters(filters: readonly PredefinedImageFilter[]): void {
    this.store.upsert(filters);
  }
}

@Injectable({ providedIn: 'root' })
export class ImageFiltersQuery extends EntityQuery<PredefinedImageFilter> {
  constructor() {
    super(inject(PredefinedImageFiltersStore));
  }

  readonly allFilters$ = valueOfAll$(this);
}

const row = v.tuple([v.number(), v.number(), v.number(), v.number()]);
export const imageFilters = readableEntries(
  v.object({ id: v.string(), matrix: v.tuple([row, row, row]) }),
);

@Injectable({ providedIn: 'root' })
export class ImageFiltersDownloadHook implements PostResourceDownloadListener {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly predefinedImageFiltersPersistor = inject(PredefinedImageFiltersPersistor);
  private readonly tenant = inject(appTenant);

  async onPostResourceDownload(): Promise<void> {
    const id = imageFiltersResourceId(this.tenant());
    const content = await this.staticResourceService.getJsonResourceContent(id);
    this.predefinedImageFiltersPersistor.setImageFilters(v.parse(imageFilters, content));
  }
}
