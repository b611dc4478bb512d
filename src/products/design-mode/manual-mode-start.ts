import type { AddOnOption } from '@/model/project/project';
import type { DialogOutcome, DialogResult } from '@/ui/dialogs/dialog-result';
import type { ProductMetadata } from '../catalogue/catalogue-model';

/**
 * Begins designs on empty pages; bound by the manual mode. Like all of this file it is created
 * with the first product on show, so what is bound loads its code when it is called.
 */
export abstract class ManualModeInitializeEmptyProjectService {
  abstract createEmptyProject(
    productKey: string,
    addOns: readonly AddOnOption[],
  ): Promise<DialogOutcome>;
}

/** Lays a template over the design that has just begun; bound by the manual mode. */
export abstract class ApplyProjectTemplateToMMProjectAction {
  abstract applyProjectTemplate(templateId: string): Promise<DialogOutcome>;
}

export interface ChosenTemplate {
  readonly result: DialogResult;
  /** Present once the customer has confirmed one, which is on the device then. */
  readonly templateId?: string;
}

/** Lets the customer choose a project template; bound by whoever shows templates. */
export abstract class ProjectTemplateSelection {
  abstract openTemplateSelectionDialog(
    product: Pick<ProductMetadata, 'key'>,
  ): Promise<ChosenTemplate>;
}
