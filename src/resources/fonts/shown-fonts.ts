import { Component, inject, Injectable } from '@angular/core';
import { raceWithTimeout } from '@/core/async/timing';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';
import { PortalService } from '@/ui/portal/portal-service';
import { FontLoadingService, isRendered } from './font-loading-service';

/** The smallest of those that are shipped. */
const SAMPLE = 'lv-Chewy';
const PATIENCE = 5000;

@Component({ selector: 'lv-fonts-not-shown-dialog', imports: [TextModal], template: QUESTION })
class FontsNotShownDialog extends QuestionDialog {
  protected readonly content = {
    title: 'FONTS.NOT_SHOWN.TITLE',
    text: 'FONTS.NOT_SHOWN.DESCRIPTION',
    cancel: 'COMMON.CANCEL',
    confirm: 'COMMON.RETRY',
    back: DialogResult.Cancel,
  };
}

/**
 * Customers can forbid pages to bring fonts. Some browsers then load them as ever, and draw all
 * letters in another one, on the page as in pictures.
 */
@Injectable({ providedIn: 'root' })
export class ShownFonts {
  private readonly fontLoadingService = inject(FontLoadingService);
  private readonly portalService = inject(PortalService);

  /**
   * Call it before texts are measured or drawn for good. Answers false when the customer does not
   * allow fonts.
   */
  async require(): Promise<boolean> {
    while (!(await this.areShown())) {
      const answer = await this.portalService.openDialog(FontsNotShownDialog);
      if (answer !== DialogResult.Confirm) return false;
    }
    return true;
  }

  private async areShown(): Promise<boolean> {
    try {
      await raceWithTimeout(PATIENCE, this.fontLoadingService.load({ families: [SAMPLE] }));
    } catch {
      // On a bad line nobody knows, and the texts' own fonts fail aloud.
      return true;
    }
    return isRendered(SAMPLE);
  }
}
