import type { OnDemandBundleType, OnDemandFileType } from '@/backend/rest/models';
import { createNamedLogger } from '@/core/logger/logger';
import type { OnDemandBundleState } from './on-demand-bundles-store';

const logger = createNamedLogger('OnDemandBundlesQuery');

/** A bundle with its files by the role that each plays. */
export interface OnDemandBundleRecord<FileIds> {
  readonly bundleId: string;
  readonly fileIds: FileIds;
  readonly categories: readonly string[];
}

type FileIdsOf<Roles> = { readonly [Role in keyof Roles]: string };

/** A kind of bundle; a bundle that lacks a file of its kind has no record. */
export interface OnDemandBundleKind<Bundle> {
  readonly type: OnDemandBundleType;
  readonly toRecord: (state: OnDemandBundleState) => Bundle | undefined;
}

type BundleOf<Kind> = Kind extends OnDemandBundleKind<infer Bundle> ? Bundle : never;

export const CLIPART = kindOf('Clipart', {
  previewImageId: 'PreviewImage',
  clipartSvgId: 'ClipartSVG',
  clipartMetadataId: 'ClipartMetadata',
});

export const BORDER = kindOf('ComplexBorder', {
  previewImageId: 'PreviewImage',
  metadataId: 'ComplexBorderMetadata',
});

export const PAGE_LAYOUT = kindOf('Layout', {
  previewImageId: 'LayoutPreviewImage',
  predefinedLayoutId: 'LayoutJSON',
});

export const CALENDARIUM = kindOf('Calendarium', {
  previewImageId: 'PreviewImage',
  calendariumJsonId: 'CalendariumJSON',
});

interface BackgroundFileIds {
  readonly previewImageId: string;
  readonly backgroundMetadataId: string;
  /** Either this or the next one. */
  readonly svgBackgroundId?: string;
  readonly pngBackgroundId?: string;
}

export const BACKGROUND: OnDemandBundleKind<OnDemandBundleRecord<BackgroundFileIds>> = {
  type: 'Background',
  toRecord: (state) => {
    const required = requireFiles(state, {
      previewImageId: 'PreviewImage',
      backgroundMetadataId: 'BackgroundMetadata',
    });
    const svgBackgroundId = findOnlyFile(state, 'BackgroundSVG');
    const pngBackgroundId = findOnlyFile(state, 'BackgroundPNG');
    if (!required || !svgBackgroundId === !pngBackgroundId) return undefined;
    const picture = svgBackgroundId ? { svgBackgroundId } : { pngBackgroundId };
    return recordOf(state, { ...required, ...picture });
  },
};

interface TemplateFileIds {
  readonly previewImageId: string;
  readonly templateId: string;
  readonly templateMetadataId: string;
  /** At least one. */
  readonly marketingIds: readonly string[];
}

export const TEMPLATE: OnDemandBundleKind<OnDemandBundleRecord<TemplateFileIds>> = {
  type: 'Template',
  toRecord: (state) => {
    const required = requireFiles(state, {
      templateMetadataId: 'TemplateMetadata',
      previewImageId: 'TemplateProjectPreviewImage',
      templateId: 'TemplateJSON',
    });
    const pagePreviewIds = requireAnyFilesOfType(state, 'TemplatePagePreviewImage');
    const marketingIds = requireAnyFilesOfType(state, 'TemplateMarketingImage');
    if (!required || !pagePreviewIds || !marketingIds) return undefined;
    return recordOf(state, { ...required, marketingIds });
  },
};

export type OnDemandClipartBundle = BundleOf<typeof CLIPART>;
export type OnDemandBackgroundBundle = BundleOf<typeof BACKGROUND>;
export type OnDemandBorderBundle = BundleOf<typeof BORDER>;
export type OnDemandPageLayoutBundle = BundleOf<typeof PAGE_LAYOUT>;
/** @public */
export type OnDemandTemplateBundle = BundleOf<typeof TEMPLATE>;
/** @public */
export type OnDemandCalendariumBundle = BundleOf<typeof CALENDARIUM>;

function kindOf<const Roles extends Readonly<Record<string, OnDemandFileType>>>(
  type: OnDemandBundleType,
  roles: Roles,
): OnDemandBundleKind<OnDemandBundleRecord<FileIdsOf<Roles>>> {
  return {
    type,
    toRecord: (state) => {
      const fileIds = requireFiles(state, roles);
      return fileIds && recordOf(state, fileIds);
    },
  };
}

function recordOf<FileIds>(
  { id, originalBundle }: OnDemandBundleState,
  fileIds: FileIds,
): OnDemandBundleRecord<FileIds> {
  return { bundleId: id, fileIds, categories: originalBundle.categories };
}

/** Looks for every file, so that the log names all that are missing. */
function requireFiles<Roles extends Readonly<Record<string, OnDemandFileType>>>(
  state: OnDemandBundleState,
  roles: Roles,
): FileIdsOf<Roles> | undefined {
  const fileIds = Object.entries(roles).map(
    ([role, type]) => [role, requireOneFileOfType(state, type)] as const,
  );
  if (fileIds.some(([, fileId]) => fileId === undefined)) return undefined;
  return Object.fromEntries(fileIds) as FileIdsOf<Roles>;
}

function requireOneFileOfType(
  state: OnDemandBundleState,
  type: OnDemandFileType,
): string | undefined {
  const fileIds = requireAnyFilesOfType(state, type);
  if (!fileIds || fileIds.length === 1) return fileIds?.[0];
  const found = `${fileIds.length}: ${fileIds.join(',')}`;
  logger.error(`bundle ${state.id} required one file of type ${type} but found ${found}`);
  return undefined;
}

function requireAnyFilesOfType(
  state: OnDemandBundleState,
  type: OnDemandFileType,
): readonly string[] | undefined {
  const fileIds = fileIdsOfType(state, type);
  if (fileIds.length > 0) return fileIds;
  logger.error(`bundle ${state.id} required one file of type ${type} but file wasn't found`);
  return undefined;
}

function findOnlyFile(state: OnDemandBundleState, type: OnDemandFileType): string | undefined {
  const fileIds = fileIdsOfType(state, type);
  return fileIds.length === 1 ? fileIds[0] : undefined;
}

function fileIdsOfType({ files }: OnDemandBundleState, type: OnDemandFileType): string[] {
  return files.filter((file) => file.type === type).map(({ id }) => id);
}
