import { Component } from '@angular/core';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** Some photos may lie differently, since the gallery of old Androids did not tell how they are turned. */
@Component({
  selector: 'lv-project-exif-rotation-migrator-android10-dialog',
  imports: [TextModal],
  template: QUESTION,
})
export class Android10ExifRotationDialog extends QuestionDialog {
  protected readonly content = {
    title: 'MIGRATION.144-TO-146.EXIF-ROTATION.ANDROID10.TITLE',
    text: 'MIGRATION.144-TO-146.EXIF-ROTATION.ANDROID10.DESCRIPTION',
    confirm: 'COMMON.OK',
  };
}

/** A text is set in a font of the computer it was written on. */
@Component({ selector: 'lv-font-migration-dialog', imports: [TextModal], template: QUESTION })
export class FontMigrationDialog extends QuestionDialog {
  protected readonly content = {
    title: 'PROJECTS.MIGRATION.1_12_TO_1_13.TITLE',
    text: 'PROJECTS.MIGRATION.1_12_TO_1_13.TEXT',
    confirm: 'COMMON.CONTINUE',
  };
}

/** Texts have line heights from now on, so that some may break or end elsewhere. */
@Component({ selector: 'lv-line-height-warning', imports: [TextModal], template: QUESTION })
export class LineHeightWarning extends QuestionDialog {
  protected readonly content = {
    title: 'PROJECTS.MIGRATION.1_14_1_TO_1_15_0.TITLE',
    text: 'PROJECTS.MIGRATION.1_14_1_TO_1_15_0.TEXT',
    confirm: 'PROJECTS.MIGRATION.1_14_1_TO_1_15_0.CONFIRM',
  };
}
