import { PortalOverlay } from '../portal/portal-overlay';
import { DialogResult } from './dialog-result';
import type { DialogContent } from './text-modal';

/** The templates of dialogs that are nothing but their content. */
export const QUESTION = '<lv-text-modal [content]="content" (answered)="close($event)" />';
export const MESSAGE = '<lv-text-modal [content]="content" (answered)="close()" />';

export abstract class QuestionDialog<Data = void> extends PortalOverlay<Data, DialogResult> {
  protected abstract readonly content: DialogContent;

  override onDeviceBack(): void {
    if (this.content.back) this.close(this.content.back);
  }

  /** Nobody presses it by accident, so it cancels here, too; a question with one answer gets that. */
  onEscape(): void {
    const { back, cancel, deny } = this.content;
    if (back) this.close(back);
    else if (cancel) this.close(DialogResult.Cancel);
    else if (!deny) this.close(DialogResult.Confirm);
  }
}

/** Wants only to be read. */
export abstract class MessageDialog extends PortalOverlay {
  protected abstract readonly content: DialogContent;

  override onDeviceBack(): void {
    this.close();
  }

  onEscape(): void {
    this.close();
  }
}
