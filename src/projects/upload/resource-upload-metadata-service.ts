import { inject, Injectable } from '@angular/core';
import { hasErrorCode, hasStatus } from '@/backend/http/backend-failure';
import type { MissingResourceDto } from '@/backend/rest/models';
import { ProjectService } from '@/backend/rest/project-service';
import { ResourceNotFoundException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { uniqueByToMap } from '@/core/util/arrays';
import type { ProjectResource } from '@/model/project/resources';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductWithdrawnDialog } from '@/ui/dialogs/project-error-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import type { ResourceUploadMetadata } from '../contracts/resource-upload';
import { newUploadMetadata } from './upload-metadata';
import { DrawingMarks } from './drawing-marks';
import { withoutDevicePaths } from './without-device-paths';

type Resources = readonly ProjectResource[];

/** Learns from the shop which pictures it lacks, and how large it wants them. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ResourceUploadMetadataService')
export class ResourceUploadMetadataService {
  private readonly projectService = inject(ProjectService);
  private readonly drawingMarks = inject(DrawingMarks);
  private readonly portalService = inject(PortalService);
  private readonly logger = inject(Logger);

  /** For a project that the shop knows as it is. */
  getMissingResourcesUploadMetadata(
    projectId: string,
    resources: Resources,
  ): Promise<readonly ResourceUploadMetadata[]> {
    this.logger.info(this, 'checking missing resources');
    return this.describe(resources, () => this.projectService.getMissingResources(projectId));
  }

  /** For a project that is about to be stored. */
  async createMissingResourcesUploadMetadata(
    projectId: string,
    project: ProjectModel,
    resources: Resources,
  ): Promise<readonly ResourceUploadMetadata[]> {
    this.logger.info(this, 'creating missing resources');
    try {
      const sent = await this.drawingMarks.mark(withoutDevicePaths(project));
      return await this.describe(resources, () =>
        this.projectService.createMissingResources(sent, projectId),
      );
    } catch (error) {
      if (hasStatus(error, 400) && hasErrorCode(error, 'product.notFound')) {
        await this.portalService.openDialog(ProductWithdrawnDialog);
      }
      throw error;
    }
  }

  private async describe(
    resources: Resources,
    askForMissing: () => Promise<readonly MissingResourceDto[]>,
  ): Promise<readonly ResourceUploadMetadata[]> {
    const settings = await this.projectService.getUploadSettings();
    const resourcesById = uniqueByToMap(resources, ({ id }) => id);
    return (await askForMissing()).map((missingResourceDto) => {
      const { resourceId } = missingResourceDto;
      const resource = resourcesById.get(resourceId);
      if (resource) return newUploadMetadata({ missingResourceDto, resource, settings });
      throw new ResourceNotFoundException(
        `ImageResource ${resourceId} requested by backend not found`,
      );
    });
  }
}
