import { inject, Injectable } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { ApplyProjectTemplateToMMProjectAction } from '@/products/design-mode/manual-mode-start';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ApplyProjectTemplateAction } from '../../templates/apply-project-template-action';

/** Gives the design that has just begun the look that was chosen with it. */
@Injectable({ providedIn: 'root' })
export class ProjectTemplateApplier implements ApplyProjectTemplateToMMProjectAction {
  private readonly runner = inject(UserActionRunner);
  private readonly action = inject(ApplyProjectTemplateAction);

  async applyProjectTemplate(templateId: string): Promise<DialogOutcome> {
    const event = { source: AnalyticsEventSource.PRODUCT_SELECTION };
    const isApplied = await this.runner.run(this.action, event, templateId);
    return isApplied ? DialogOutcome.Success : DialogOutcome.Cancel;
  }
}
