import type { Result } from '@/core/result';
import type { FrontendProject } from '@/model/project/project';
import type { ProductData } from '@/products/catalogue/product-data';
import type { DialogOutcome } from '@/ui/dialogs/dialog-result';

/**
 * Turns a project of the automatic mode into a manual one. The way there is offered only where this
 * is bound and the product has `SWITCH_TO_MANUAL_MODE`, on phones `MOBILE_MANUAL_MODE` as well.
 */
export abstract class AutomaticModeToManualModeActions {
  abstract initializeFromAutomaticMode(
    project: FrontendProject | undefined,
    product: ProductData,
    asksForBackup: boolean,
  ): Promise<Result<DialogOutcome>>;
}
