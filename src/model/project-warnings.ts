/** What is wrong; the stored project names a type by its member's name. */
export enum WarningType {
  RESOLUTION_TOO_LOW,
  IMAGE_NOT_FOUND,
  EMPTY_PAGE,
  INVALID_IMAGE,
  MONOCHROME_IMAGE,
  PLACEMENT_INCORRECT,
  PLACEMENT_HINDERS_RENDERING,
  RICH_TEXT_OVERFLOW,
  RAISED_PRINT_UNSUPPORTED_FONT_FAMILY,
  RAISED_PRINT_UNSUPPORTED_FONT_SIZE,
  IMAGE_PLACEHOLDER_EMPTY,
}

/** What a warning is about. */
export enum WarningKind {
  Page,
  /** A photo's file, wherever it is used. */
  Resource,
  /** One entry of the library as it lies on its page. */
  PlacedResource,
  /** A problem of a photo's file, shown on one entry of the library. */
  PlacedResourceRuntime,
}

export interface PageWarning {
  readonly type: WarningKind.Page;
  readonly warning: WarningType;
  readonly pageIndex: number;
  /** A translation key shown instead of the usual one. */
  readonly message?: string | undefined;
  /** For a message that says which page it is about. */
  readonly pageName?: string | undefined;
}

export interface ResourceWarning {
  readonly type: WarningKind.Resource;
  readonly warning: WarningType;
  readonly resourceId: string;
}

export interface PlacedResourceWarning {
  readonly type: WarningKind.PlacedResource;
  readonly warning: WarningType;
  readonly placeableResourceId: string;
  /** A translation key shown instead of the usual one. */
  readonly message?: string | undefined;
}

export interface PlacedResourceRuntimeWarning {
  readonly type: WarningKind.PlacedResourceRuntime;
  readonly warning: WarningType;
  readonly placeableResourceId: string;
}

export type ProjectWarning =
  PageWarning | ResourceWarning | PlacedResourceWarning | PlacedResourceRuntimeWarning;

const TRANSLATION_KEYS: Readonly<Record<WarningType, string>> = {
  [WarningType.RESOLUTION_TOO_LOW]: 'WARNINGS.LOW_IMG_RESOLUTION',
  [WarningType.IMAGE_NOT_FOUND]: 'WARNINGS.LINK_MISSING',
  [WarningType.EMPTY_PAGE]: 'WARNINGS.EMPTY_PAGES',
  [WarningType.INVALID_IMAGE]: 'WARNINGS.INVALID_IMAGE',
  [WarningType.MONOCHROME_IMAGE]: 'WARNINGS.MONOCHROME_IMAGE',
  [WarningType.PLACEMENT_INCORRECT]: 'WARNINGS.PLACEMENT_WARNING',
  [WarningType.PLACEMENT_HINDERS_RENDERING]: 'WARNINGS.PLACEMENT_ERROR',
  [WarningType.RICH_TEXT_OVERFLOW]: 'WARNINGS.RICH_TEXT_WARNING',
  [WarningType.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY]:
    'WARNINGS.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY',
  [WarningType.RAISED_PRINT_UNSUPPORTED_FONT_SIZE]: 'WARNINGS.RAISED_PRINT_UNSUPPORTED_FONT_SIZE',
  [WarningType.IMAGE_PLACEHOLDER_EMPTY]: 'WARNINGS.EMPTY_IMAGE_PLACEHOLDER',
};

const BLOCKING: ReadonlySet<WarningType> = new Set([
  WarningType.IMAGE_NOT_FOUND,
  WarningType.PLACEMENT_HINDERS_RENDERING,
  WarningType.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY,
  WarningType.RAISED_PRINT_UNSUPPORTED_FONT_SIZE,
]);

export function warningTranslationKey(warning: ProjectWarning): string {
  const message = 'message' in warning ? warning.message : undefined;
  return message || TRANSLATION_KEYS[warning.warning];
}

/** The warnings with which a project cannot be ordered. */
export function blockingWarnings(warnings: readonly WarningType[]): WarningType[] {
  return warnings.filter((warning) => BLOCKING.has(warning));
}

/** The one that a customer who wants to see the warnings is led to. */
export function mostUrgentWarning<Warning extends ProjectWarning>(
  warnings: readonly Warning[],
): Warning | undefined {
  return warnings.find(({ warning }) => BLOCKING.has(warning)) ?? warnings[0];
}

export function isPlacedResourceWarning(
  warning: ProjectWarning,
): warning is PlacedResourceWarning | PlacedResourceRuntimeWarning {
  return (
    warning.type === WarningKind.PlacedResource ||
    warning.type === WarningKind.PlacedResourceRuntime
  );
}

export function isMonochromeResourceWarning(warning: ProjectWarning): warning is ResourceWarning {
  return warning.type === WarningKind.Resource && warning.warning === WarningType.MONOCHROME_IMAGE;
}
