import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { RouteNames } from '@/core/routes';
import { DesignForm, DesignSection } from '@/projects/design-settings/design-form';
import { DesignSettingsTitleComponent } from '@/projects/design-settings/design-settings-title';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import { DesignSettingsColorComponent } from '../design-choice/design-settings-color';
import { DesignSettingsStyleComponent } from '../design-choice/design-settings-style';
import { SectionDesignSettingsActions } from './section-design-settings-actions';
import { SectionDesignSettingsQuery } from './section-design-settings-query';

/** The design of one chapter. The chapter takes it over when the screen is left. */
@Component({
  selector: 'lv-section-design-settings',
  imports: [
    DesignForm,
    DesignSection,
    DesignSettingsColorComponent,
    DesignSettingsStyleComponent,
    DesignSettingsTitleComponent,
    TranslatePipe,
  ],
  template: `
    <lv-design-form heading="STRUCTURE.CHAPTER.DESIGN" (confirm)="leave()" (lvCancel)="cancel()">
      <ng-template heading="DESIGN.COVER.TITLE.NAME" lvDesignSection="Title">
        <lv-design-settings-title
          [description]="'STRUCTURE.CHAPTER.DESIGN_TITLE_DESCRIPTION' | translate"
          [label]="'DESIGN.SECTION.TITLE.LABEL' | translate"
          [title]="query.state().settings.title"
          (titleChange)="actions.setTitle($event)"
        />
      </ng-template>
      <ng-template heading="STYLES.NAME" lvDesignSection="Style">
        <lv-design-settings-style />
      </ng-template>
      <ng-template heading="COLORS.NAME" lvDesignSection="Color">
        <lv-design-settings-color />
      </ng-template>
    </lv-design-form>
  `,
})
export class SectionDesignSettingsComponent {
  private readonly router = inject(Router);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);

  protected readonly query = inject(SectionDesignSettingsQuery);
  protected readonly actions = inject(SectionDesignSettingsActions);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
  }

  protected async cancel(): Promise<void> {
    const apply = () => void this.leave();
    const discard = () => {
      this.actions.resetSettingsToStoreState();
      void this.leave();
    };
    if (this.query.hasChanges()) await this.leaveSelectionAction.leave({ apply, discard });
    else discard();
  }

  protected async leave(): Promise<void> {
    await this.router.navigate(['/', RouteNames.Photobook, RouteNames.StructureEditor]);
  }
}
