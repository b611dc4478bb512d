import { inject, Injectable } from '@angular/core';
import { isValid } from 'date-fns';
import { omit } from 'es-toolkit';
import { VersionApi } from '@/core/platform-services/version-api';
import { MimeType } from '@/core/resource-kinds';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import type { ProjectModelMigrator, VersionedProjectModel } from '../contracts/project-migrator';
import { migratedTo, migratorTo } from './migrator-to';
import { changeResources, type OldProject, type OldResource } from './old-project';

const NO_PADDING = { top: 0, right: 0, bottom: 0, left: 0 };

export const ProjectMigratorV4 = migratorTo(4, () => ({ selectedAddOns: [] }));

/** Warnings are found anew in an open project. */
export const ProjectMigratorV6 = migratorTo(6, () => ({ warnings: [] }));

interface OldCalendarium extends OldResource {
  readonly svgTemplateId?: string;
}

export const ProjectMigratorV9 = migratorTo(
  9,
  ({
    type,
    calendariumModelId,
    ...project
  }: OldProject & { readonly calendariumModelId?: string }) =>
    type === 'calendar'
      ? changeResources(project, 'calendariumProjectResource', (grid: OldCalendarium) => ({
          ...omit(grid, ['svgTemplateId']),
          calendariumModelId,
        }))
      : {},
);

export const ProjectMigratorV11 = migratorTo(11);
export const ProjectMigratorV12FileVersions = migratorTo(12, () => ({ fileVersions: {} }));
export const ProjectMigratorV13 = migratorTo(13, () => ({ customColors: [] }));
export const ProjectMigratorV14 = migratorTo(14);

/** Notes which catalogue and which application a project was last used with. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV16 implements ProjectModelMigrator {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly versionApi = inject(VersionApi);

  applyMigration(project: VersionedProjectModel) {
    const { lastModifiedDate } = project;
    return migratedTo(16, project, {
      productDataVersion:
        project['productDataVersion'] ?? this.productMetadataRepository.getProductDataVersion(),
      // The cloud knows it, files of that time do not say it.
      lastModifiedDate: isValid(lastModifiedDate) ? lastModifiedDate : new Date(),
      clientVersion: this.versionApi.appVersion.toString(),
    });
  }
}

export const ProjectMigratorV18 = migratorTo(18);
export const ProjectMigratorV19 = migratorTo(19);
export const ProjectMigratorV20 = migratorTo(20);

interface OldPhoto extends OldResource {
  readonly mimeType?: string;
}

/** Photos of that kind are converted before they are used. */
export const ProjectMigratorV22 = migratorTo(22, (project: OldProject) =>
  changeResources(project, 'photoProjectResource', (photo: OldPhoto) =>
    photo.mimeType?.toLowerCase() === 'image/heic'
      ? { ...photo, mimeType: MimeType.JPEG.identifier }
      : photo,
  ),
);

export const ProjectMigratorV23 = migratorTo(23, (project: OldProject) =>
  changeResources(project, 'richTextProjectResource', (text) => ({ ...text, padding: NO_PADDING })),
);
