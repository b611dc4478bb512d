import type { UploadCancelledException } from '@/core/errors';
import type { Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';

/** How a product wants unsaved changes treated before an order. */
export type CheckoutSaveMode = 'MANDATORY' | 'OPTIONAL' | 'SKIP';

/** Decides whether a project is saved before it is ordered; the error stops the order. */
export abstract class ShouldSaveProjectBeforeCheckoutService {
  abstract shouldSave(
    project: ProjectModel,
    mode: CheckoutSaveMode,
  ): Promise<Result<boolean, UploadCancelledException>>;
}
