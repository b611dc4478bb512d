import type { DialogResult } from '@/core/enums';
import type { AddOnOption } from '@/core/project-model/project';
import type { ProductMetadata } from '../catalogue/catalogue-model';

/** Begins designs on empty pages; bound by the manual mode. */
export abstract class ManualModeInitializeEmptyProjectService {
  /** Fails when the customer steps back from a question. */
  abstract createEmptyProject(productKey: string, addOns: readonly AddOnOption[]): Promise<void>;
}

/** Lays a template over the design that has just begun; bound by the manual mode. */
export abstract class ApplyProjectTemplateToMMProjectAction {
  abstract applyProjectTemplate(templateId: string): Promise<void>;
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
