import { Component } from '@angular/core';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** The book gets a new design while chapters have one of their own. */
@Component({
  selector: 'lv-section-design-override-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class SectionDesignOverrideDialog extends QuestionDialog {
  protected readonly content = {
    title: 'DESIGN.OVERRIDE_SECTION_DESIGN.DESCRIPTION',
    deny: 'DESIGN.OVERRIDE_SECTION_DESIGN.KEEP',
    confirm: 'DESIGN.OVERRIDE_SECTION_DESIGN.OVERRIDE',
  };
}
