import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { sumBy } from 'es-toolkit';
import type { OnDemandBundle } from '@/backend/rest/models';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { compareLocale } from '@/core/util/texts';
import { designName } from '../on-demand/design-name';
import type { OnDemandDownloadInformation } from '../on-demand/on-demand-bundles-additional-download-query';
import { OnDemandBundlesQuery } from '../on-demand/on-demand-bundles-query';
import { OnDemandCategoriesService } from '../on-demand/on-demand-categories-service';
import type { OnDemandResourceCategory, OnDemandResourceEntry } from './resource-selection';

/** Holds the entries of all categories. */
const ALL = 'ALL';

/** Lists the designs that can be downloaded, as the dialogs show them. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ResourceOffers')
export class ResourceOffers {
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly categoriesService = inject(OnDemandCategoriesService);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(Logger);

  /** What the device lacks of one category. */
  listMissing(id: string, information: OnDemandDownloadInformation): OnDemandResourceCategory {
    const bundles = [...information.availableBundles.values()];
    const inCategory = bundles.filter(({ categories }) => id === ALL || categories.includes(id));
    const entries = inCategory.flatMap((bundle) => this.entriesOf(bundle, information));
    return newCategory(
      id,
      entries.filter(({ alreadyDownloaded }) => !alreadyDownloaded),
    );
  }

  /** All categories that hold something, after the one that holds everything. */
  listByCategory(information: OnDemandDownloadInformation): readonly OnDemandResourceCategory[] {
    const byName = [...information.availableBundles.values()].sort((a, b) =>
      compareLocale(a.assetFileName, b.assetFileName),
    );
    const offered = this.categoriesService
      .sortBundlesByCategories(byName)
      .flatMap((bundle) =>
        this.entriesOf(bundle, information).map((entry) => ({ entry, ...bundle })),
      );
    const entriesIn = (id: string) =>
      offered.filter(({ categories }) => categories.includes(id)).map(({ entry }) => entry);
    const categories = this.categoriesService.sortedCategories(offered);
    return [
      newCategory(
        ALL,
        offered.map(({ entry }) => entry),
      ),
      ...categories.map((id) => newCategory(id, entriesIn(id))),
    ];
  }

  /** A bundle without a picture cannot be offered. */
  private entriesOf(
    { id, filesIds }: OnDemandBundle,
    { onlineFiles }: OnDemandDownloadInformation,
  ): readonly OnDemandResourceEntry[] {
    const files = filesIds.flatMap((fileId) => onlineFiles.get(fileId) ?? []);
    const preview = files.find(({ type }) => type === 'PreviewImage');
    if (!preview) {
      this.logger.error(
        this,
        `Failed to find preview image for bundle ${id}, is the bundle data corrupted?`,
      );
      return [];
    }
    return [
      {
        id,
        name: designName(this.translateService, id),
        alreadyDownloaded: !!this.bundlesQuery.allIncludingNotDownloadedMap().get(id)?.downloaded,
        previewUrl: preview.url,
        downloadSize: sumBy(files, ({ size }) => size),
      },
    ];
  }
}

function newCategory(
  id: string,
  content: readonly OnDemandResourceEntry[],
): OnDemandResourceCategory {
  return { id, titleTranslationKey: `ON_DEMAND_RESOURCES.CATEGORIES.${id}`, content };
}
