import type { UploadCancelledException } from '@/core/errors';
import type { Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';
import { SKIP_PROJECT_SAVE } from '@/products/features/feature-names';

/** How a product wants unsaved changes treated before an order. */
export type CheckoutSaveMode = 'MANDATORY' | 'OPTIONAL' | 'SKIP';

export function saveModeWith(features: readonly string[]): CheckoutSaveMode {
  return features.includes(SKIP_PROJECT_SAVE) ? 'OPTIONAL' : 'MANDATORY';
}

/** Decides whether a project is saved before it is ordered; the error stops the order. */
export abstract class ShouldSaveProjectBeforeCheckoutService {
  abstract shouldSave(
    project: ProjectModel,
    mode: CheckoutSaveMode,
  ): Promise<Result<boolean, UploadCancelledException>>;
}
