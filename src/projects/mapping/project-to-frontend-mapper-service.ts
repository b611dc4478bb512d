import { inject, Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { ProjectWarning } from '@/model/project-warnings';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import {
  type FrontendProjectMapperBuilder,
  PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION,
} from '../contracts/project-to-frontend-mapper';
import { ServiceLoader } from '../entries/service-loader';

export interface MappedProject {
  readonly project: FrontendProject;
  readonly warnings: readonly ProjectWarning[];
}

/** Turns a stored project into the one that its automatic designer works on. */
@Injectable({ providedIn: 'root' })
export class ProjectToFrontendMapperService {
  private readonly entries = (
    inject(PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION, { optional: true }) ?? []
  ).toSorted((a, b) => b.priority - a.priority);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly loader = inject(ServiceLoader);

  async mapToFrontend(stored: ProjectModel): Promise<MappedProject> {
    const product = await this.productDataRepository.getProduct(stored.productKey);
    const builder: FrontendProjectMapperBuilder = {};
    for (const configuration of await this.loader.loadAllFor(this.entries, stored)) {
      await configuration.configure(builder, stored, product);
    }
    const { placeableResourceMapper, projectMapper, warningMapper } = builder;
    assertDefined(placeableResourceMapper, missing('resource'));
    assertDefined(projectMapper, missing('project'));
    assertDefined(warningMapper, missing('warning'));
    const project = await projectMapper(stored, placeableResourceMapper(stored));
    return { project, warnings: warningMapper(stored.warnings, project) };
  }
}

function missing(step: string): string {
  return `A project mapper needs to have a ${step} mapper function`;
}
