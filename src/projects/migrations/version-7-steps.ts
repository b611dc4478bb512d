import { inject, Injectable } from '@angular/core';
import { isDefined, newUuid } from '@/core/values';
import { FONT_FAMILY_PREFIX } from '@/model/font-tables';
import { SPINE_TEXT_ID } from '@/model/project/library';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import type { ProjectModelMigrator, VersionedProjectModel } from '../contracts/project-migrator';
import { migratedTo, migratorTo } from './migrator-to';
import {
  changeResources,
  type OldPagedProject,
  type OldPageResource,
  type OldProject,
  type OldResource,
} from './old-project';

const SIMPLE_TEXT = 'simpleTextProjectResource';

export const ProjectMigratorV7DesignerMode = migratorTo(
  7,
  ({ designerMode = 'AUTOMATIC' }: { readonly designerMode?: string }) => ({ designerMode }),
);

/** The same texts of different projects had the same ids. */
export const ProjectMigratorV7TextIds = migratorTo(7, (project: OldPagedProject) => {
  if (!isBookOrCalendar(project)) return {};
  const newIds = new Map<string, string>();
  const withNewIds = changeResources(project, SIMPLE_TEXT, (text) => {
    const id = newUuid();
    newIds.set(text.id, id);
    return { ...text, id };
  });
  const pageResources = project.pageResources.map((pageResource) => ({
    ...pageResource,
    resourceId: newIds.get(pageResource.resourceId) ?? pageResource.resourceId,
  }));
  return { ...withNewIds, pageResources };
});

interface WithFont {
  readonly fontName?: string;
}

interface ProjectWithFonts extends OldProject {
  readonly layoutSettings?: WithFont;
  readonly sections?: readonly { readonly layoutSettings?: WithFont }[];
}

/** Fonts were stored as a style sheet names them. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV7FontNames implements ProjectModelMigrator {
  private readonly fontMetadataQuery = inject(FontMetadataQuery);

  async applyMigration(project: VersionedProjectModel) {
    const old = project as unknown as ProjectWithFonts;
    if (!isBookOrCalendar(old)) return migratedTo(7, project);
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const defaultId = this.fontMetadataQuery.defaultFontMetadata().id;
    const withFontId = <Styled extends WithFont>(styled: Styled): Styled => ({
      ...styled,
      fontName: legacyFontNameToFontId(styled.fontName) ?? defaultId,
    });
    return migratedTo(7, project, {
      ...changeResources(old, SIMPLE_TEXT, (text: OldResource & WithFont) => withFontId(text)),
      layoutSettings: old.layoutSettings && withFontId(old.layoutSettings),
      sections: old.sections?.map(({ layoutSettings, ...section }) =>
        layoutSettings ? { ...section, layoutSettings: withFontId(layoutSettings) } : section,
      ),
    });
  }
}

function legacyFontNameToFontId(fontName = ''): string | undefined {
  const [family = ''] = fontName.split(',');
  const name = family.replace(/[' ]/g, '').trim();
  return name ? FONT_FAMILY_PREFIX + name : undefined;
}

interface OldWarning {
  readonly type: string;
  readonly warningTypeCode?: string;
  readonly resourceId?: string;
  readonly pageIndex?: number;
}

interface ProjectWithWarnings extends OldPagedProject {
  readonly warnings: readonly OldWarning[];
  readonly photos?: readonly { readonly resource: OldPageResource }[];
}

const warningTypeCode = 'EMPTY_PAGE';
const RESOURCE_WARNINGS = ['IMAGE_NOT_FOUND', 'INVALID_IMAGE', 'MONOCHROME_IMAGE'];
const PRESENT_WARNINGS = ['page-warning', 'resource-warning', 'placed-resource-warning'];

export const ProjectMigratorV7Warnings = migratorTo(7, (project: ProjectWithWarnings) => {
  if (project.type === 'page-based') return {};
  const pageResources = project.photos?.map(({ resource }) => resource) ?? project.pageResources;
  const resourceIds = new Map(pageResources.map(({ id, resourceId }) => [id, resourceId]));
  const convert = (warning: OldWarning) => convertLegacyWarning(warning, resourceIds);
  return { warnings: project.warnings.map(convert).filter(isDefined) };
});

/** What nobody knows any more is left out. */
function convertLegacyWarning(warning: OldWarning, resourceIds: ReadonlyMap<string, string>) {
  const { type, warningTypeCode: warningType = '', resourceId: pageResourceId = '' } = warning;
  if (PRESENT_WARNINGS.includes(type)) return warning;
  if (type === 'page' && warningType === 'EMPTY_PAGE') {
    return { type: 'page-warning', warningTypeCode, warningType, pageIndex: warning.pageIndex };
  }
  if (type !== 'resource') return undefined;
  if (warningType === 'RESOLUTION_TOO_LOW') {
    const type = 'placed-resource-warning';
    return { type, warningTypeCode, warningType, placeableResourceId: pageResourceId };
  }
  const resourceId = resourceIds.get(pageResourceId);
  return resourceId && RESOURCE_WARNINGS.includes(warningType)
    ? { type: 'resource-warning', warningTypeCode, warningType, resourceId }
    : undefined;
}

interface ProjectWithRaisedPrint extends OldProject {
  readonly pageResources: readonly (OldPageResource & { readonly isRaisedPrint?: boolean })[];
}

export const ProjectMigratorV7RaisedPrint = migratorTo(7, (project: ProjectWithRaisedPrint) => {
  if (!isBookOrCalendar(project)) return {};
  const pageResources = project.pageResources.map((pageResource) => ({
    ...pageResource,
    addOns: pageResource.isRaisedPrint === true ? [{ type: 'RaisedPrintAddOn' }] : [],
  }));
  return { pageResources };
});

/** The title on a spine runs upwards; other texts can be turned as well but are wider than tall. */
export const ProjectMigratorV7SpineText = migratorTo(7, (project: OldPagedProject) => {
  if (project.type !== 'book') return {};
  const uprightTexts = new Set(project.resources.filter(isTurnedText).map(({ id }) => id));
  const pageResources = project.pageResources.map((pageResource) => {
    const { width = 0, height = 0 } = pageResource.framePlacement ?? {};
    return uprightTexts.has(pageResource.resourceId) && height > width
      ? { ...pageResource, layoutObjectIdentifier: SPINE_TEXT_ID }
      : pageResource;
  });
  return { pageResources };
});

function isTurnedText(resource: OldResource & { readonly rotation?: number }): boolean {
  return resource.type === SIMPLE_TEXT && resource.rotation === 270;
}

function isBookOrCalendar({ type }: Pick<OldProject, 'type'>): boolean {
  return type === 'book' || type === 'calendar';
}
