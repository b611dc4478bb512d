import { inject, Injectable } from '@angular/core';
import { cloneDeep } from 'es-toolkit';
import { deepEqual } from '@/core/util/equality';
import {
  type MissingProductCheckResult,
  MissingProductHandlerAction,
  type OpenProjectMissingProductHandler,
} from '@/model/missing-product-handler';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import type {
  PageBasedProjectModel,
  ProjectModel,
  StoredFeatureData,
} from '@/model/project/stored-project';
import type { ProductMetadata } from '../catalogue/catalogue-model';
import { ProductMetadataRepository } from '../catalogue/product-metadata-repository';
import { FeatureHandler, FeatureRemovalDecision } from './feature-handler';

export interface FeatureDefaults {
  readonly featureData: StoredFeatureData;
  /** Those of the asked features that have settings or content of their own. */
  readonly addedFeatures: readonly string[];
}

type AllowedFeatures = Pick<ProductMetadata, 'allowedFeatures'>;

/** Brings the features of a project in line with those its product allows now. */
@Injectable({ providedIn: 'root' })
export class MissingFeatureHandlerService implements OpenProjectMissingProductHandler {
  private readonly featureHandlers = inject(FeatureHandler, { optional: true }) ?? [];
  private readonly productMetadataRepository = inject(ProductMetadataRepository);

  async checkForMissingProducts(project: ProjectModel): Promise<MissingProductCheckResult> {
    if (!isPageBasedProjectModel(project)) {
      return { action: MissingProductHandlerAction.None, modifiedProject: project };
    }
    const product = this.productMetadataRepository.getProductMetadata(project.productKey);
    return this.removeUnsupportedFeatures(product, await this.addMissingFeatures(product, project));
  }

  async addMissingFeatures(
    { allowedFeatures }: AllowedFeatures,
    project: PageBasedProjectModel,
  ): Promise<PageBasedProjectModel> {
    const { enabledFeatures } = project;
    const missing = allowedFeatures.filter((name) => !enabledFeatures.includes(name));
    const { featureData, addedFeatures } = await this.initializeFeatureDataWithDefaults(missing);
    return {
      ...project,
      enabledFeatures: [...enabledFeatures, ...addedFeatures],
      featureData: { ...project.featureData, ...featureData },
    };
  }

  /** Added features alone are no reason to store a project; they go along with its next save. */
  async removeUnsupportedFeatures(
    { allowedFeatures }: AllowedFeatures,
    project: PageBasedProjectModel,
  ): Promise<MissingProductCheckResult> {
    const unsupported = project.enabledFeatures.filter((name) => !allowedFeatures.includes(name));
    let modifiedProject = cloneDeep(project);
    for (const name of unsupported) {
      const stripped = await this.stripFeature(name, modifiedProject);
      if (stripped === FeatureRemovalDecision.Cancel) {
        return { action: MissingProductHandlerAction.CancelProjectOpen };
      }
      modifiedProject = stripped;
    }
    const { None, SaveChanges } = MissingProductHandlerAction;
    return { action: deepEqual(project, modifiedProject) ? None : SaveChanges, modifiedProject };
  }

  /** A feature without a handler stays. */
  async stripFeature(
    name: string,
    project: PageBasedProjectModel,
  ): Promise<PageBasedProjectModel | FeatureRemovalDecision.Cancel> {
    const removal = await this.handlerOf(name)?.handleFeatureNotSupportedAnymore(project);
    if (!removal) return project;
    return removal.action === FeatureRemovalDecision.Cancel
      ? removal.action
      : removal.updatedProject;
  }

  async initializeFeatureDataWithDefaults(names: readonly string[]): Promise<FeatureDefaults> {
    const addedFeatures: string[] = [];
    let featureData: StoredFeatureData = {};
    for (const name of names) {
      const handler = this.handlerOf(name);
      if (!handler) continue;
      addedFeatures.push(name);
      featureData = { ...featureData, ...(await handler.initFeatureWithDefaultData()) };
    }
    return { featureData, addedFeatures };
  }

  private handlerOf(name: string): FeatureHandler | undefined {
    return this.featureHandlers.find((handler) => handler.supportsFeature(name));
  }
}
