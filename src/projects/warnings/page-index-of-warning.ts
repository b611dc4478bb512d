import { unreachable } from '@/core/util/assertions';
import { type ProjectWarning, WarningKind } from '@/model/project-warnings';
import type { ProjectLayout } from '@/model/project/layout';

interface LaidOutProject {
  readonly layout?: Pick<ProjectLayout, 'pages'> | undefined;
}

/** Where a customer finds what a warning is about. Nothing, if that lies on no page. */
export function pageIndexOfWarning(
  { layout }: LaidOutProject,
  warning: ProjectWarning,
): number | undefined {
  if (warning.type === WarningKind.Page) return warning.pageIndex;
  // The warnings of whole files are first turned into those of their entries.
  if (warning.type === WarningKind.Resource) return unreachable(warning as never);
  const index = layout?.pages.findIndex(({ resources }) =>
    resources.some(
      ({ placeableResourceId }) => placeableResourceId === warning.placeableResourceId,
    ),
  );
  return index === -1 ? undefined : index;
}
