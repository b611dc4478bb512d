import type { DialogOutcome } from '@/core/enums';
import type { FrontendProject } from '@/core/project-model/project';
import type { Result } from '@/core/result';
import type { ProductData } from '@/products/catalogue/product-data';

/** Turns a project of the automatic mode into a manual one. Without a binding no way leads there. */
export abstract class AutomaticModeToManualModeActions {
  abstract initializeFromAutomaticMode(
    project: FrontendProject | undefined,
    product: ProductData,
    asksForBackup: boolean,
  ): Promise<Result<DialogOutcome>>;
}
