import { Component } from '@angular/core';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** So few photos are a sign that the customer has opened only some of them to the application. */
@Component({ selector: 'lv-too-few-images-dialog', imports: [TextModal], template: QUESTION })
export class TooFewImagesDialog extends QuestionDialog {
  protected readonly content = {
    title: 'GALLERY.PERMISSION.TOO_FEW_IMAGES.TITLE',
    text: 'GALLERY.PERMISSION.TOO_FEW_IMAGES.DESCRIPTION',
    deny: 'GALLERY.PERMISSION.TOO_FEW_IMAGES.CANCEL',
    confirm: 'GALLERY.PERMISSION.TOO_FEW_IMAGES.OPENSETTINGS',
  };
}
