import type picomatch from 'picomatch';
import type { OnDemandBundleType } from '@/backend/rest/models';
import type { OnDemandBundleKind } from './on-demand-bundle-kinds';
import type { OnDemandBundleState } from './on-demand-bundles-store';

/** A category's name, or one of the tabs that galleries have beside the categories. */
export type ResourceCategoryFilter = 'ALL' | 'USED' | 'COLORS' | 'USER_PHOTOS' | (string & {});

/** Whatever is missing does not restrict. */
export interface OnDemandBundleFilter {
  readonly type: OnDemandBundleType;
  readonly category?: ResourceCategoryFilter;
  readonly productKey?: string;
}

type BundlesById = ReadonlyMap<string, OnDemandBundleState>;

let patterns: typeof picomatch | undefined;

/** To be awaited before bundles are remembered: they bring patterns, which the first screens lack. */
export async function preparePatterns(): Promise<void> {
  patterns ??= (await import('picomatch')).default;
}

export function matchesFilter(
  { originalBundle }: OnDemandBundleState,
  { type, category = 'ALL', productKey }: OnDemandBundleFilter,
): boolean {
  const { categories, productKeyGlobs } = originalBundle;
  if (originalBundle.type !== type) return false;
  if (category !== 'ALL' && !categories.includes(category)) return false;
  if (productKey === undefined || productKeyGlobs.length === 0) return true;
  if (!patterns) throw new Error('The patterns of the bundles were not prepared');
  return patterns.isMatch(productKey, [...productKeyGlobs]);
}

/** What a gallery offers: nothing that the shop has withdrawn. */
export function listOffered<Bundle>(
  states: readonly OnDemandBundleState[],
  kind: OnDemandBundleKind<Bundle>,
  filter: Omit<OnDemandBundleFilter, 'type'>,
): Bundle[] {
  return states
    .filter((state) => matchesFilter(state, { ...filter, type: kind.type }))
    .filter(({ originalBundle }) => originalBundle.status !== 'SOFT_DELETED')
    .map(kind.toRecord)
    .filter((bundle) => bundle !== undefined);
}

export function requireBundleOf<Bundle>(
  states: BundlesById,
  { type, toRecord }: OnDemandBundleKind<Bundle>,
  id: string,
): Bundle {
  const state = states.get(id);
  if (!state) throw new Error(`failed to find required bundle ${id}`);
  const actualType = state.originalBundle.type;
  if (actualType !== type) {
    throw new Error(`required bundle of type ${type} but got ${actualType}`);
  }
  const bundle = toRecord(state);
  if (!bundle) throw new Error(`failed to get files for required bundle ${id}`);
  return bundle;
}
