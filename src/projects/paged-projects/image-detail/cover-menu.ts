import { Component, inject, InjectionToken } from '@angular/core';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { type Choice, ChoiceMenu } from '@/photos/image-detail/choice-menu';
import type { ChoiceSketch } from '@/photos/image-detail/choice-sketch';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { SwitchCoverDialog } from '@/ui/dialogs/question-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { PagedImageDetailActions } from './paged-image-detail-actions';
import { COVER_SIDES, PagedImageDetailQuery } from './paged-image-detail-query';

/** Only sides that take photos have a sketch. */
export type CoverSketches = Readonly<Partial<Record<CoverSide, ChoiceSketch>>> & {
  readonly none: ChoiceSketch;
};

export const COVER_SKETCHES = new InjectionToken<CoverSketches>('COVER_SKETCHES');

const LABELS: Readonly<Record<CoverSide, string>> = {
  front: 'IMAGE.COVER.FRONT',
  back: 'IMAGE.COVER.BACK',
};

/** Puts the photo on screen on the cover, and takes it off again. */
@Component({
  selector: 'lv-image-detail-cover-menu',
  imports: [ChoiceMenu],
  template: '<lv-choice-menu [choices]="choices" />',
})
export class CoverMenu {
  private readonly query = inject(PagedImageDetailQuery);
  private readonly actions = inject(PagedImageDetailActions);
  private readonly portalService = inject(PortalService);
  private readonly sketches = inject(COVER_SKETCHES);

  protected readonly choices: readonly Choice[] = [
    ...COVER_SIDES.flatMap((side) => this.choiceFor(side)),
    {
      label: 'IMAGE.COVER.NO_IMG',
      sketch: this.sketches.none,
      isActive: () => !COVER_SIDES.some((side) => this.query.isOnCover(side)),
      choose: () => this.actions.removeFromCovers(COVER_SIDES),
    },
  ];

  private choiceFor(side: CoverSide): readonly Choice[] {
    const sketch = this.sketches[side];
    if (!sketch) return [];
    const isActive = () => this.query.isOnCover(side);
    const choose = () =>
      isActive() ? this.actions.removeFromCovers([side]) : this.putOnCoverIfConfirmed(side);
    return [{ label: LABELS[side], sketch, isToggle: true, isActive, choose }];
  }

  private async putOnCoverIfConfirmed(side: CoverSide): Promise<void> {
    const isFree = this.query.coverPhotosOn(side).length === 0;
    const answer = isFree || (await this.portalService.openDialog(SwitchCoverDialog));
    if (answer === true || answer === DialogResult.Confirm) this.actions.putOnCover(side);
  }
}
