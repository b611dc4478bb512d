import { computed, inject, Injectable, resource, signal } from '@angular/core';
import * as v from 'valibot';
import { limitConcurrency } from '@/core/async/concurrency-pool';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { arraysEqual } from '@/core/util/arrays';
import type { OnDemandPageLayoutBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ManualModeFeatureDataQuery } from '../../document/features';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { pageDesign } from '../../page-layouts/page-design';
import type { OfferedLayout } from './arrange-lines';
import { turnedPicture } from './turned-picture';

const EVERY_CATEGORY = signal(undefined).asReadonly();
const READ_AT_ONCE = 6;

/** The layouts that the shop has for the pages of the open project. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PageLayoutGalleryQuery')
export class PageLayoutGalleryQuery {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly query = inject(ManualModeQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly logger = inject(Logger);

  private readonly downloaded = inject(OnDemandBundlesQuery).pageLayoutsSignal.downloadedBundles(
    EVERY_CATEGORY,
    computed(() => this.query.metadata().productKey),
  );
  /** Other designs come to the device as well. */
  private readonly bundles = computed(() => this.downloaded(), {
    equal: (a, b) => arraysEqual(a.map(idOf), b.map(idOf)),
  });
  private readonly reading = resource({
    params: () => this.bundles(),
    loader: ({ params }) => this.readAll(params),
  });

  private readonly predefinedLayouts = computed(() =>
    this.reading.hasValue() ? this.reading.value() : [],
  );

  private readonly isPageTurned = computed(
    () => this.featureDataQuery.currentPageOrientation() === 'PORTRAIT',
  );
  /** Width to height of their pictures. */
  readonly aspectRatio = computed(() => {
    const ratio = this.pageQuery.selectedPageAspectRatio();
    return this.isPageTurned() ? 1 / ratio : ratio;
  });

  /** The layouts that fit the shown page. */
  readonly pageAwarePredefinedLayouts = computed(() => {
    const { common, custom } = this.pageQuery.selectedPageNode();
    const fitting = this.predefinedLayouts().filter(({ layout }) =>
      layout.contentLayoutIds.includes(custom.contentArea.contentLayout),
    );
    if (!this.isPageTurned()) return fitting;
    return fitting.map((offered) => {
      const picture = () => Promise.resolve(turnedPicture(offered.layout, common.position));
      return { ...offered, picture };
    });
  });

  /** Leaves out what cannot be read. */
  private async readAll(
    bundles: readonly OnDemandPageLayoutBundle[],
  ): Promise<readonly OfferedLayout[]> {
    const read = limitConcurrency(READ_AT_ONCE, (bundle: OnDemandPageLayoutBundle) =>
      this.read(bundle),
    );
    return (await Promise.all(bundles.map(read))).flat();
  }

  private async read({ bundleId, fileIds }: OnDemandPageLayoutBundle): Promise<OfferedLayout[]> {
    try {
      const { predefinedLayoutId, previewImageId: picture } = fileIds;
      const content = await this.staticResourceService.getJsonResourceContent(predefinedLayoutId);
      return [{ id: bundleId, layout: v.parse(pageDesign, content), picture }];
    } catch (error) {
      this.logger.warn(this, 'unable to read the layout of bundle', bundleId, error);
      return [];
    }
  }
}

function idOf({ bundleId }: OnDemandPageLayoutBundle): string {
  return bundleId;
}
