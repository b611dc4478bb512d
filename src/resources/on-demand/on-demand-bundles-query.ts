import { computed, inject, Injectable, type Signal } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { OnDemandBundleType } from '@/backend/rest/models';
import { EntityQuery } from '@/core/state/query';
import { mapValue, type ValueObservable, valueOf$ } from '@/core/state/value-observable';
import { compareLocale } from '@/core/util/texts';
import {
  listOffered,
  matchesFilter,
  requireBundleOf,
  type ResourceCategoryFilter,
} from './on-demand-bundle-filter';
import {
  BACKGROUND,
  BORDER,
  CALENDARIUM,
  CLIPART,
  type OnDemandBundleKind,
  PAGE_LAYOUT,
  TEMPLATE,
} from './on-demand-bundle-kinds';
import {
  type OnDemandBundleFile,
  type OnDemandBundleState,
  type OnDemandBundlesRoot,
  OnDemandBundlesStore,
} from './on-demand-bundles-store';

export enum OnDemandBundleStatus {
  Downloaded,
  NotDownloaded,
  DoesNotExist,
}

type Category = ResourceCategoryFilter | undefined;
type ProductKey = string | undefined;

/** Reads the bundles of design elements; the lists are sorted by the names of their files. */
@Injectable({ providedIn: 'root' })
export class OnDemandBundlesQuery extends EntityQuery<OnDemandBundleState, OnDemandBundlesRoot> {
  constructor() {
    super(inject(OnDemandBundlesStore));
  }

  readonly allIncludingNotDownloaded = computed(() => sortByFileName(this.all()));
  readonly allIncludingNotDownloaded$ = this.select('entities').pipe(
    map((states) => sortByFileName([...states.values()])),
  );
  readonly allIncludingNotDownloadedMap: Signal<ReadonlyMap<string, OnDemandBundleState>> =
    computed(() => this.state().entities);
  readonly allDownloaded = computed(() => this.allIncludingNotDownloaded().filter(isDownloaded));
  readonly categoryConfigs = computed(() => this.state().categoryConfigs);
  readonly categorySortIndexMap: Signal<ReadonlyMap<string, number>> = computed(() => {
    const configs = this.categoryConfigs() ?? [];
    return new Map(
      configs.flatMap(({ name, sortIndex }) =>
        sortIndex === undefined ? [] : [[name, sortIndex]],
      ),
    );
  });

  readonly clipart = this.createBundleQueries(CLIPART);
  readonly background = this.createBundleQueries(BACKGROUND);
  readonly borders = this.createBundleQueries(BORDER);
  readonly pageLayouts = this.createBundleQueries(PAGE_LAYOUT);
  readonly template = this.createBundleQueries(TEMPLATE);

  readonly clipartSignal = this.createBundleSignals(CLIPART);
  readonly backgroundSignal = this.createBundleSignals(BACKGROUND);
  readonly bordersSignal = this.createBundleSignals(BORDER);
  readonly pageLayoutsSignal = this.createBundleSignals(PAGE_LAYOUT);
  readonly templateSignal = this.createBundleSignals(TEMPLATE);
  readonly calendariums = this.createBundleSignals(CALENDARIUM);

  bundlesOfTypeIncludingNotDownloaded(
    type: OnDemandBundleType,
    category: Signal<Category>,
    productKey: Signal<ProductKey>,
  ): Signal<readonly OnDemandBundleState[]> {
    return computed(() => {
      const filter = { type, category: category(), productKey: productKey() };
      return this.allIncludingNotDownloaded().filter((state) => matchesFilter(state, filter));
    });
  }

  bundleStatusOf(id: string): ValueObservable<OnDemandBundleStatus> {
    return valueOf$(this, ({ entities }) => statusOf(entities.get(id)));
  }

  requireBundleFileIdsOf(id: string): ValueObservable<readonly OnDemandBundleFile[]> {
    return valueOf$(this, ({ entities }) => entities.get(id)).pipe(
      mapValue((state) => {
        if (state) return state.files;
        throw new Error(`failed to find required bundle files of ${id}`);
      }),
    );
  }

  private createBundleQueries<Bundle>(kind: OnDemandBundleKind<Bundle>) {
    const list = (isListed: (state: OnDemandBundleState) => boolean) => {
      return (category?: Category, productKey?: ProductKey): Observable<readonly Bundle[]> => {
        const toList = (states: readonly OnDemandBundleState[]) =>
          listOffered(states.filter(isListed), kind, { category, productKey });
        return this.allIncludingNotDownloaded$.pipe(map(toList));
      };
    };
    return {
      allBundlesIncludingNotDownloaded: list(() => true),
      downloadedBundles: list(isDownloaded),
      requireBundle: (id: string): ValueObservable<Bundle> =>
        valueOf$(this, 'entities').pipe(mapValue((states) => requireBundleOf(states, kind, id))),
    };
  }

  private createBundleSignals<Bundle>(kind: OnDemandBundleKind<Bundle>) {
    const list = (states: Signal<readonly OnDemandBundleState[]>) => {
      return (
        category: Signal<Category>,
        productKey: Signal<ProductKey>,
      ): Signal<readonly Bundle[]> =>
        computed(() =>
          listOffered(states(), kind, { category: category(), productKey: productKey() }),
        );
    };
    const requireBundle = (id: Signal<string>): Signal<Bundle> =>
      computed(() => requireBundleOf(this.allIncludingNotDownloadedMap(), kind, id()));
    return {
      allBundlesIncludingNotDownloaded: list(this.allIncludingNotDownloaded),
      downloadedBundles: list(this.allDownloaded),
      requireBundle,
      /** Answers nothing only for an unknown id. */
      findBundle: (id: Signal<string>): Signal<Bundle | undefined> => {
        const bundle = requireBundle(id);
        return computed(() =>
          this.allIncludingNotDownloadedMap().has(id()) ? bundle() : undefined,
        );
      },
    };
  }
}

function sortByFileName(states: readonly OnDemandBundleState[]): readonly OnDemandBundleState[] {
  return states.toSorted((a, b) =>
    compareLocale(a.originalBundle.assetFileName, b.originalBundle.assetFileName),
  );
}

function isDownloaded({ downloaded }: OnDemandBundleState): boolean {
  return downloaded;
}

function statusOf(state: OnDemandBundleState | undefined): OnDemandBundleStatus {
  if (!state) return OnDemandBundleStatus.DoesNotExist;
  return state.downloaded ? OnDemandBundleStatus.Downloaded : OnDemandBundleStatus.NotDownloaded;
}
