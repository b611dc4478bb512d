import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { memoize } from 'es-toolkit';
import { compareLocale } from '@/core/util/texts';
import { OnDemandBundlesQuery } from './on-demand-bundles-query';

interface Categorized {
  readonly categories: readonly string[];
}

type Compare = (a: string, b: string) => number;

const LAST = 10_000;

/** Orders categories, and bundles by them, as the shop wants them shown. */
@Injectable({ providedIn: 'root' })
export class OnDemandCategoriesService {
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly translateService = inject(TranslateService);

  sortedCategories(bundles: readonly Categorized[]): string[] {
    const names = new Set(bundles.flatMap(({ categories }) => categories));
    return [...names].sort(this.createComparison());
  }

  /** Each bundle stands in its first category. */
  sortBundlesByCategories<Bundle extends Categorized>(bundles: readonly Bundle[]): Bundle[] {
    const compare = this.createComparison();
    const firstCategoryOf = memoize(
      ({ categories }: Bundle) => categories.toSorted(compare)[0] ?? '',
    );
    return bundles.toSorted((a, b) => compare(firstCategoryOf(a), firstCategoryOf(b)));
  }

  private createComparison(): Compare {
    const sortIndices = this.bundlesQuery.categorySortIndexMap();
    const indexOf = (name: string) => sortIndices.get(name) ?? LAST;
    const titleOf = memoize((name: string) => this.translate(name));
    return (a, b) => indexOf(a) - indexOf(b) || compareLocale(titleOf(a), titleOf(b));
  }

  private translate(name: string): string {
    if (name === '') return '';
    return this.translateService.instant(`ON_DEMAND_RESOURCES.CATEGORIES.${name}`);
  }
}
