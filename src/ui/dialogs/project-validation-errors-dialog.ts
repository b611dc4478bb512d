import { Component } from '@angular/core';
import { WarningType } from '@/model/project-warnings';
import { PortalOverlay } from '../portal/portal-overlay';
import { type DialogContent, TextModal } from './text-modal';

const explain = (subject: string): DialogContent => ({
  title: `WARNINGS.ERROR.${subject}.TITLE`,
  text: `WARNINGS.ERROR.${subject}.DESCRIPTION`,
  confirm: 'WARNINGS.ERROR.OK_AND_CONTINUE',
});

const EXPLANATIONS = new Map([
  [WarningType.PLACEMENT_HINDERS_RENDERING, explain('PLACEMENT_ERROR')],
  [WarningType.IMAGE_NOT_FOUND, explain('LINK_MISSING')],
  [
    WarningType.RAISED_PRINT_UNSUPPORTED_FONT_FAMILY,
    explain('RAISED_PRINT_UNSUPPORTED_FONT_FAMILY'),
  ],
  [WarningType.RAISED_PRINT_UNSUPPORTED_FONT_SIZE, explain('RAISED_PRINT_UNSUPPORTED_FONT_SIZE')],
]);

/** Says what has to be mended before a project can be printed; takes a blocking warning. */
@Component({
  selector: 'lv-project-validation-errors-dialog',
  imports: [TextModal],
  template: `
    @if (explanations.get(overlayInputData.errorType); as explanation) {
      <lv-text-modal [content]="explanation" (answered)="close()" />
    }
  `,
})
export class ProjectValidationErrorsDialog extends PortalOverlay<{
  readonly errorType: WarningType;
}> {
  protected readonly explanations = EXPLANATIONS;

  /** It must not be missed. */
  override onDeviceBack(): void {}

  onEscape(): void {
    this.close();
  }
}
