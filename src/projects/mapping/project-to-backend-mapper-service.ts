import { inject, Injectable } from '@angular/core';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { PROJECT_TO_BACKEND_MAPPER } from '../contracts/project-to-backend-mapper';
import { ServiceLoader } from '../entries/service-loader';

/** Turns the project of any automatic designer into its stored form. */
@Injectable({ providedIn: 'root' })
export class ProjectToBackendMapperService {
  private readonly entries = inject(PROJECT_TO_BACKEND_MAPPER, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  async mapFrontendToBackendModel(project: FrontendProject): Promise<ProjectModel> {
    const mapper = await this.loader.loadFor(
      this.entries,
      project,
      `No mapper found for frontend project with type ${project.projectType}`,
    );
    return mapper.mapFrontendToBackendModel(project);
  }
}
