import { Location } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { designSettingsEqual } from '@/core/design-settings';
import { DeviceBackService } from '@/core/dom/device-back';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import {
  DesignSettingsCustomStyleComponent,
  type StyleEditorTexts,
} from '@/projects/design-settings/style-editor';
import { EditedDesignActions, EditedDesignQuery } from './edited-design';

/** An own style for the book or a chapter. */
@Component({
  selector: 'lv-custom-style',
  imports: [DesignSettingsCustomStyleComponent],
  template: `
    <lv-design-settings-custom-style
      [previewImage]="previewImage()"
      [style]="style()"
      [texts]="texts"
      (confirm)="location.back()"
      (lvCancel)="cancel()"
      (styleChange)="actions.setTemporaryDesign({ customStyle: $event })"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class CustomStyleComponent {
  private readonly query = inject(EditedDesignQuery);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);

  protected readonly location = inject(Location);
  protected readonly actions = inject(EditedDesignActions);
  protected readonly previewImage = this.query.previewImage;
  protected readonly style = computed(() => {
    const { settings, temp } = this.query.state();
    return temp.customStyle ?? settings.style;
  });

  protected readonly texts: StyleEditorTexts = {
    title: 'STYLES.MY_STYLE.TITLE',
    description: 'STYLES.MY_STYLE.DESCRIPTION',
    headings: {
      font: 'FONTS.NAME',
      picturesPerPage: 'LAYOUT.NOF_IMGS_PER_PAGE.NAME',
      spaceBetweenImages: 'LAYOUT.SPACE_BETW_IMGS.NAME',
      borderThickness: 'IMAGE_DESIGN.FRAME.NAME',
    },
  };

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
  }

  protected async cancel(): Promise<void> {
    const apply = () => this.location.back();
    const discard = () => {
      this.actions.setTemporaryDesign({ customStyle: undefined });
      this.location.back();
    };
    if (designSettingsEqual(this.style(), this.query.state().settings.style)) discard();
    else await this.leaveSelectionAction.leave({ apply, discard });
  }
}
