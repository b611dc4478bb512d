import { computed, type Signal } from '@angular/core';
import { arraysEqual } from '@/core/util/arrays';
import { type ProjectWarning, WarningKind } from '@/model/project-warnings';
import { isPhotoNode } from '../document/node-kinds';
import type { SceneTool } from '../scene/scene';
import type { AnyNode } from '../scene/scene-node';
import { showMark } from './marks/show-mark';
import { WarningMark } from './marks/warning-mark';

export interface WarningMarksOptions {
  readonly warnings: Signal<readonly ProjectWarning[]>;
  /** All pages in their order, by which warnings name them. */
  readonly pageIds: Signal<readonly string[]>;
  /** Without it, the signs only show. */
  readonly onSelect?: (warning: ProjectWarning) => void;
}

/** Above the page stands its name, which no sign should cover. */
const ROOM_FOR_SIGN = 28;

/** Puts a sign on pages, photos and texts that would not be printed well, and says why. */
export function warningMarksTool({ warnings, pageIds, onSelect }: WarningMarksOptions): SceneTool {
  return () => ({
    kinds: ['page', 'photo-resource', 'rich-text-resource', 'spine-text'],
    join(sceneNode) {
      const { group, node, scene } = sceneNode;
      const own = computed(
        () => warnings().filter((warning) => isAbout(warning, node(), pageIds())),
        { equal: arraysEqual },
      );
      showMark(sceneNode, {
        component: WarningMark,
        data: { warnings: own, onSelect },
        isShown: () => own().length > 0,
        place() {
          const { x, y } = group.getAbsoluteTransform().point({ x: group.width(), y: 0 });
          const page = scene.sceneNodes().get(scene.shownNode()?.id ?? '')?.group ?? group;
          return { x, y: Math.max(y, page.getClientRect().y + ROOM_FOR_SIGN) };
        },
      });
    },
  });
}

function isAbout(warning: ProjectWarning, node: AnyNode, pageIds: readonly string[]): boolean {
  switch (warning.type) {
    case WarningKind.Page:
      return pageIds[warning.pageIndex] === node.id;
    case WarningKind.PlacedResource:
      return warning.placeableResourceId === node.id;
    case WarningKind.Resource:
      return isPhotoNode(node) && node.custom.projectPageResource.resourceId === warning.resourceId;
    case WarningKind.PlacedResourceRuntime:
      return false;
  }
}
