/**
 * Checks the content layouts of one product and answers a sentence for each fault. For every
 * layout it compares the id of the first design region, has the default layout looked up through
 * the function that the caller passes in, and then goes through all design regions for unknown
 * layout regions and for missing placement areas.
 */
export interface LayoutRegionRecord {
  readonly id: string;
}

/**
 * Both filters of an area apply together: it takes the listed resource types, and the add-on
 * filter decides whether it counts for raised print or for plain content.
 */
interface PlacementArea {
  readonly scope: 'Correction' | 'Validation';
  readonly resourceTypeFilter: readonly { readonly type: string }[];
  readonly addonFilter: readonly { readonly type: string }[];
}

export interface ContentLayoutRecord {
  readonly id: string;
  readonly defaultPredefinedLayout?: string;
  readonly designRegions: readonly {
    readonly id: string;
    readonly layoutRegionSets: readonly {
      readonly layoutId: string;
      readonly layoutRegions: readonly { readonly layoutRegionId: string; readonly x: number }[];
    }[];
    readonly resourcePlacementAreas?: readonly PlacementArea[];
  }[];
}

/**
 * Each of these types needs a plain area in both scopes, even if no project uses the type.
 */
const placedTypes = [
  'photoProjectResource',
  'richTextProjectResource',
  'clipartProjectResource',
  'calendariumProjectResource',
  'calendariumV2ProjectResource',
];

interface Pages {
  readonly contentLayouts: readonly ContentLayoutRecord[];
  readonly layoutRegions: readonly LayoutRegionRecord[];
}

/** What the editor needs of each page; without a placement area it deletes what lies there. */
export function layoutFaults(
  { contentLayouts, layoutRegions }: Pages,
  contentOf: (resourceId: string) => unknown,
): readonly string[] {
  const regions = new Set(layoutRegions.map(({ id }) => id));
  // A layout without design regions fails the first comparison, as there is no id to match. A
  // region without placement areas is treated as having an empty list and gives 12 faults: five
  // types and the raised text, in two scopes.
  return contentLayouts.flatMap((layout) => [
    ...(layout.designRegions[0]?.id === layout.id
      ? []
      : [`${layout.id} names its region otherwise`]),
    ...defaultLayoutFaults(layout, contentOf),
    ...layout.designRegions.flatMap((region) => [
      ...region.layoutRegionSets
        .flatMap((set) => set.layoutRegions)
        .filter(({ layoutRegionId }) => !regions.has(layoutRegionId))
        .map(({ layoutRegionId }) => `${layout.id} has no layout region ${layoutRegionId}`),
      ...placementFaults(layout.id, region.resourcePlacementAreas ?? []),
    ]),
  ]);
}

function defaultLayoutFaults(
  { id, defaultPredefinedLayout }: ContentLayoutRecord,
  contentOf: (resourceId: string) => unknown,
): readonly string[] {
  if (!defaultPredefinedLayout) return [`${id} has no default layout`];
  // The id inside the content must repeat the id of the resource. Content that is missing or
  // carries another id gives the same fault.
  const content = contentOf(defaultPredefinedLayout) as { id?: string } | undefined;
  return content?.id === defaultPredefinedLayout
    ? []
    : [`the default layout ${defaultPredefinedLayout} cannot be read`];
}

function placementFaults(layoutId: string, areas: readonly PlacementArea[]): readonly string[] {
  // One single area must meet all three conditions. The last one is an equality, so an area with
  // the raised print filter does not count as a plain one, nor the other way round. Rich text
  // therefore needs two areas in each scope.
  const has = (scope: PlacementArea['scope'], type: string, isRaised: boolean) =>
    areas.some(
      (area) =>
        area.scope === scope &&
        area.resourceTypeFilter.some((filter) => filter.type === type) &&
        area.addonFilter.some((filter) => filter.type === 'RaisedPrintAddOn') === isRaised,
    );
  return (['Correction', 'Validation'] as const).flatMap((scope) => [
    ...placedTypes
      .filter((type) => !has(scope, type, false))
      .map((type) => `${layoutId} has no ${scope} area for ${type}`),
    ...(has(scope, 'richTextProjectResource', true)
      ? []
      : [`${layoutId} has no ${scope} area for raised text`]),
  ]);
}
