import { InjectionToken } from '@angular/core';
import type { PageBasedProjectModel, StoredFeatureData } from '@/model/project/stored-project';

export enum FeatureRemovalDecision {
  Confirm = 0,
  Cancel = 1,
}

export type FeatureRemoval =
  | {
      readonly action: FeatureRemovalDecision.Confirm;
      readonly updatedProject: PageBasedProjectModel;
    }
  | { readonly action: FeatureRemovalDecision.Cancel };

/** Gives one design feature its first settings, and takes it out of a project again. */
export interface FeatureHandler {
  supportsFeature(featureName: string): boolean;
  initFeatureWithDefaultData(): Promise<StoredFeatureData>;
  /** May ask the customer, because content goes with some features. */
  handleFeatureNotSupportedAnymore(project: PageBasedProjectModel): Promise<FeatureRemoval>;
}

/** The first entry that supports a feature handles it. */
export const FeatureHandler = new InjectionToken<readonly FeatureHandler[]>('FeatureHandler');
