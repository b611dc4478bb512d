import { unreachable } from '@/core/util/assertions';
import { isDefined } from '@/core/values';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { StoredWarning } from '@/model/project/stored-project';

/** What each kind of stored warning can be about; the names are those of the members in memory. */
const STORED_NAMES = {
  'page-warning': ['EMPTY_PAGE'],
  'resource-warning': ['IMAGE_NOT_FOUND', 'INVALID_IMAGE', 'MONOCHROME_IMAGE'],
  'placed-resource-warning': [
    'RESOLUTION_TOO_LOW',
    'PLACEMENT_INCORRECT',
    'PLACEMENT_HINDERS_RENDERING',
    'RICH_TEXT_OVERFLOW',
    'RAISED_PRINT_UNSUPPORTED_FONT_FAMILY',
    'RAISED_PRINT_UNSUPPORTED_FONT_SIZE',
    'IMAGE_PLACEHOLDER_EMPTY',
  ],
} as const satisfies {
  [Warning in StoredWarning as Warning['type']]: readonly Warning['warningType'][];
};

const warningTypeCode = 'EMPTY_PAGE';

export const warningMapper = {
  /** Knows nothing of a kind that is not written any more. */
  toFrontend(stored: StoredWarning): ProjectWarning | undefined {
    if (!isKnown(stored)) return undefined;
    const warning = WarningType[stored.warningType];
    switch (stored.type) {
      case 'page-warning': {
        const { pageIndex, message } = stored;
        return { type: WarningKind.Page, warning, pageIndex, message };
      }
      case 'resource-warning':
        return { type: WarningKind.Resource, warning, resourceId: stored.resourceId };
      case 'placed-resource-warning': {
        const { placeableResourceId, message } = stored;
        return { type: WarningKind.PlacedResource, warning, placeableResourceId, message };
      }
    }
  },

  toBackend(warning: ProjectWarning): StoredWarning {
    switch (warning.type) {
      case WarningKind.Page: {
        const { pageIndex, message } = warning;
        return { ...headOf('page-warning', warning), pageIndex, message };
      }
      case WarningKind.Resource:
        return { ...headOf('resource-warning', warning), resourceId: warning.resourceId };
      case WarningKind.PlacedResource: {
        const { placeableResourceId, message } = warning;
        return { ...headOf('placed-resource-warning', warning), placeableResourceId, message };
      }
      default:
        return unreachable(warning as never);
    }
  },
};

/** Leaves out what cannot be read: the warnings of an open project are found anew anyway. */
export function warningsToFrontend(stored: readonly StoredWarning[]): ProjectWarning[] {
  return stored.map(warningMapper.toFrontend).filter(isDefined);
}

function isKnown({ type, warningType }: StoredWarning): boolean {
  const names: readonly string[] | undefined = STORED_NAMES[type];
  return names?.includes(warningType) ?? false;
}

function headOf<Type extends StoredWarning['type']>(type: Type, { warning }: ProjectWarning) {
  const names: readonly (typeof STORED_NAMES)[Type][number][] = STORED_NAMES[type];
  const warningType = names.find((name) => name === WarningType[warning]);
  return {
    type,
    warningTypeCode,
    warningType: warningType ?? unreachable(warning as never),
  } as const;
}
