import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

interface Consequences {
  /** A photo of the chapter that the customer has chosen for it. */
  readonly staysOnCover: boolean;
  /** A photo of the chapter that this device lacks. */
  readonly isOnlyInCloud: boolean;
}

/** A chapter is deleted together with its photos. */
@Component({
  selector: 'lv-section-delete-dialog',
  imports: [TextModal, TranslatePipe],
  template: `
    <lv-text-modal [content]="content" (answered)="close($event)">
      @if (overlayInputData.isOnlyInCloud) {
        <p>{{ 'STRUCTURE.CHAPTER.REMOVE.ONLY_IN_CLOUD' | translate }}</p>
      }
      @if (overlayInputData.staysOnCover) {
        <p>{{ 'STRUCTURE.CHAPTER.REMOVE.STAYS_ON_COVER' | translate }}</p>
      }
    </lv-text-modal>
  `,
  styles: `
    p {
      margin-top: var(--space-3);
    }
  `,
})
export class SectionDeleteDialogComponent extends QuestionDialog<Consequences> {
  protected readonly content = {
    title: 'STRUCTURE.CHAPTER.REMOVE.TITLE',
    text: 'STRUCTURE.CHAPTER.REMOVE.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.DELETE',
    back: DialogResult.Cancel,
  };
}
