import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlaceablePhoto } from '@/core/project-model/library';
import { RouteNames } from '@/core/routes';
import { UserSupportFlags } from '@/core/user-support';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { PhotoEditingAction } from '@/photos/editor/photo-editing-action';
import { CoverSelectorComponent } from '@/projects/design-settings/cover-selector';
import { DesignNavigation } from '@/projects/design-settings/design-navigation';
import { IconWarningBubble } from '@/ui/icons/common-icons';
import { OneTimeHint } from '@/ui/user-support/one-time-hint';
import { ProjectDesignSettingsActions } from './project-design-settings-actions';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';

/** The photos of the device are only one tab further. */
const PHOTOS_OF_PROJECT = { selectedTab: 1 };

/** Chooses the photos on both sides of the book's cover. */
@Component({
  selector: 'lv-design-settings-cover',
  imports: [CoverSelectorComponent, IconWarningBubble, OneTimeHint, TranslatePipe],
  templateUrl: './design-settings-cover.html',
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

  protected readonly query = inject(ProjectDesignSettingsQuery);
  protected readonly actions = inject(ProjectDesignSettingsActions);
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
