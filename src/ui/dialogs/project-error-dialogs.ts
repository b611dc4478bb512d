import { Component } from '@angular/core';
import { MESSAGE, MessageDialog } from './text-dialog';
import { TextModal } from './text-modal';

const NOTHING_LOST = 'PROJECTS.ERROR.NOTHING_LOST';

/** The product of a project is not in the catalogue any more, so it cannot be opened. */
@Component({ selector: 'lv-missing-product-dialog', imports: [TextModal], template: MESSAGE })
export class MissingProductDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.PRODUCT_NOT_FOUND.TITLE',
    text: 'PROJECTS.PRODUCT_NOT_FOUND.INFO',
    confirm: 'COMMON.CANCEL',
  };
}

/** The shop has taken the product out for good, while its project was open. */
@Component({ selector: 'lv-product-withdrawn-dialog', imports: [TextModal], template: MESSAGE })
export class ProductWithdrawnDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.PRODUCT_WITHDRAWN.TITLE',
    text: 'PROJECTS.PRODUCT_WITHDRAWN.DESCRIPTION',
    confirm: 'COMMON.OK',
  };
}

/** Saving a project failed, which must not be missed. */
@Component({ selector: 'lv-project-save-error-dialog', imports: [TextModal], template: MESSAGE })
export class ProjectSaveErrorDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.SAVE_DIALOG_ERROR.TITLE',
    text: NOTHING_LOST,
    confirm: 'PROJECTS.SAVE_DIALOG_ERROR.CONFIRM',
  };

  override onDeviceBack(): void {}
}

/** Deleting a saved project failed. */
@Component({ selector: 'lv-project-delete-error-dialog', imports: [TextModal], template: MESSAGE })
export class ProjectDeleteErrorDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.DELETE_DIALOG_ERROR.TITLE',
    text: NOTHING_LOST,
    confirm: 'PROJECTS.DELETE_DIALOG_ERROR.CONFIRM',
  };
}

/** Duplicating a saved project failed. */
@Component({
  selector: 'lv-project-duplicate-error-dialog',
  imports: [TextModal],
  template: MESSAGE,
})
export class ProjectDuplicateErrorDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.DUPLICATE_DIALOG_ERROR.TITLE',
    text: NOTHING_LOST,
    confirm: 'PROJECTS.DUPLICATE_DIALOG_ERROR.CONFIRM',
  };
}

/** Renaming a saved project failed. */
@Component({ selector: 'lv-project-rename-error-dialog', imports: [TextModal], template: MESSAGE })
export class ProjectRenameErrorDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.RENAME_DIALOG_ERROR.TITLE',
    text: NOTHING_LOST,
    confirm: 'PROJECTS.RENAME_DIALOG_ERROR.CONFIRM',
  };
}

/** Opening a project failed. */
@Component({ selector: 'lv-project-open-error-dialog', imports: [TextModal], template: MESSAGE })
export class ProjectOpenErrorDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.OPEN_DIALOG_ERROR.TITLE',
    text: 'PROJECTS.OPEN_DIALOG_ERROR.INFO',
    confirm: 'PROJECTS.OPEN_DIALOG_ERROR.CONFIRM',
  };
}

/** The project is sound, but this version of the application has no designer for it. */
@Component({ selector: 'lv-designer-missing-dialog', imports: [TextModal], template: MESSAGE })
export class DesignerMissingDialog extends MessageDialog {
  protected readonly content = {
    title: 'PROJECTS.DESIGNER_MISSING.TITLE',
    text: 'PROJECTS.DESIGNER_MISSING.INFO',
    confirm: 'PROJECTS.OPEN_DIALOG_ERROR.CONFIRM',
  };
}
