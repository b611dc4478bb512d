import { type RouteName, RouteNames } from '@/core/routes';
import { assertDefined } from '@/core/util/assertions';
import type { DesignerMode, StoredProjectType } from './project/project-kinds';

const AUTOMATIC_ROUTES: Readonly<Partial<Record<StoredProjectType, RouteName>>> = {
  book: RouteNames.Photobook,
  calendar: RouteNames.Calendar,
  photos: RouteNames.SinglePhotos,
};

interface DesignedProject {
  readonly designerMode: DesignerMode;
  readonly type?: StoredProjectType | undefined;
}

/** The screen in which a project is designed, as router commands. */
export function designerRouteOf({ designerMode, type }: DesignedProject): RouteName[] {
  if (designerMode === 'MANUAL') return [RouteNames.ManualMode];
  assertDefined(type);
  const route = AUTOMATIC_ROUTES[type];
  assertDefined(route, 'Page-based Project not yet supported in Automatic Mode');
  return [route];
}
