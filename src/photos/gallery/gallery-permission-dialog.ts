import { Component } from '@angular/core';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** The device keeps its photos to itself; only its own settings can change that. */
@Component({ selector: 'lv-gallery-permission-dialog', imports: [TextModal], template: QUESTION })
export class GalleryPermissionDialog extends QuestionDialog {
  protected readonly content = {
    title: 'GALLERY.PERMISSION.MISSING.TITLE',
    text: 'GALLERY.PERMISSION.MISSING.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'GALLERY.PERMISSION.MISSING.OPENSETTINGS',
  };
}
