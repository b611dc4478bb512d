import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { UserSupportFlags } from '@/core/user-support';
import type { PlaceablePhoto } from '@/model/project/library';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { PhotoEditingAction } from '@/photos/editor/photo-editing-action';
import { IconWarningBubble } from '@/ui/icons/common-icons';
import { OneTimeHint } from '@/ui/user-support/one-time-hint';
import { CoverSelectorComponent } from './cover-selector';
import { DesignNavigation } from './design-navigation';
import { EditedProjectDesignActions } from './edited-project-design-actions';
import { EditedProjectDesignQuery } from './edited-project-design-query';

/** The photos of the device are only one tab further. */
const PHOTOS_OF_PROJECT = { selectedTab: 1 };

const TITLES: Readonly<Record<CoverSide, string>> = {
  front: 'DESIGN.COVER.IMG.LABEL_FRONT',
  back: 'DESIGN.COVER.IMG.LABEL_BACK',
};

/** Chooses the photos on the cover of a project. */
@Component({
  selector: 'lv-design-settings-cover',
  imports: [CoverSelectorComponent, IconWarningBubble, OneTimeHint, TranslatePipe],
  template: `
    @if (analysisMode()) {
      <lv-one-time-hint confirmLabel="ANALYSIS_OTHER_COVER_SUPPORT.CONFIRM" [flag]="hintFlag">
        <icon-warning-bubble icon />
        {{ 'ANALYSIS_OTHER_COVER_SUPPORT.DESCRIPTION' | translate }}
      </lv-one-time-hint>
    }
    <div class="sides">
      @for (side of sides(); track side) {
        @let cover = query.covers[side];
        <lv-cover-selector
          [analysisMode]="analysisMode()"
          [candidates]="cover.candidates()"
          [selectedId]="cover.chosenId()"
          [title]="hasBackCover() ? (titles[side] | translate) : undefined"
          (edit)="edit(side, $event)"
          (selectOther)="selectOther(side)"
          (selectedIdChange)="actions.setCover(side, $event)"
        />
      }
    </div>
  `,
  styles: `
    lv-one-time-hint {
      margin-bottom: 10px;
      border-radius: var(--radius-md);
    }

    .sides {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(290px, 1fr));
      gap: 10px;
    }
  `,
})
export class DesignSettingsCoverComponent {
  private readonly photoEditingAction = inject(PhotoEditingAction);
  private readonly navigation = inject(DesignNavigation);

  readonly hasBackCover = input.required<boolean>();

  protected readonly query = inject(EditedProjectDesignQuery);
  protected readonly actions = inject(EditedProjectDesignActions);
  protected readonly analysisMode = computed(() => this.query.state().analysisMode);
  protected readonly sides = computed((): readonly CoverSide[] =>
    this.hasBackCover() ? ['front', 'back'] : ['front'],
  );
  protected readonly titles = TITLES;
  protected readonly hintFlag = UserSupportFlags.COVER_CHANGE;

  protected async edit(side: CoverSide, photo: PlaceablePhoto): Promise<void> {
    const edited = await this.photoEditingAction.edit(photo);
    if (edited) this.actions.setCoverPhoto(side, { ...photo, ...edited });
  }

  protected async selectOther(side: CoverSide): Promise<void> {
    const screen = side === 'front' ? RouteNames.CustomFrontCover : RouteNames.CustomBackCover;
    await this.navigation.open(screen, 'Cover', PHOTOS_OF_PROJECT);
  }
}
