import { Component, inject } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { CoverSide } from '@/photos/image-detail/image-detail-contracts';
import { SwitchCoverDialog } from '@/ui/dialogs/question-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { type Choice, ChoiceMenu } from './choice-menu';
import { type ChoiceSketch, sketches } from './choice-sketch';
import { PhotobookImageDetailActions } from './photobook-image-detail-actions';
import { PhotobookImageDetailQuery } from './photobook-image-detail-query';

const BOTH_SIDES = Object.values(CoverSide);

/** Puts the photo on screen on the cover, and takes it off again. */
@Component({
  selector: 'lv-photobook-image-detail-cover-menu',
  imports: [ChoiceMenu],
  template: '<lv-choice-menu [choices]="choices" />',
})
export class CoverMenu {
  private readonly query = inject(PhotobookImageDetailQuery);
  private readonly actions = inject(PhotobookImageDetailActions);
  private readonly portalService = inject(PortalService);

  protected readonly choices: readonly Choice[] = [
    this.choiceFor(CoverSide.FRONT, 'IMAGE.COVER.FRONT', sketches.coverFront),
    this.choiceFor(CoverSide.BACK, 'IMAGE.COVER.BACK', sketches.coverBack),
    {
      label: 'IMAGE.COVER.NO_IMG',
      sketch: sketches.coverNone,
      isActive: () => !BOTH_SIDES.some((side) => this.query.isOnCover(side)),
      choose: () => this.actions.removeFromCovers(BOTH_SIDES),
    },
  ];

  private choiceFor(side: CoverSide, label: string, sketch: ChoiceSketch): Choice {
    return {
      label,
      sketch,
      isToggle: true,
      isActive: () => this.query.isOnCover(side),
      choose: () =>
        this.query.isOnCover(side)
          ? this.actions.removeFromCovers([side])
          : this.putOnCoverIfConfirmed(side),
    };
  }

  private async putOnCoverIfConfirmed(side: CoverSide): Promise<void> {
    const isFree = this.query.coverPhotosOn(side).length === 0;
    const answer = isFree || (await this.portalService.openDialog(SwitchCoverDialog));
    if (answer === true || answer === DialogResult.Confirm) this.actions.putOnCover(side);
  }
}
