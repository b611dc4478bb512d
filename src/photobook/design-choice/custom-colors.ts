import { Location } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { designColorsEqual } from '@/core/design-settings';
import { DeviceBackService } from '@/core/dom/device-back';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import { ColorEditor, type EditedColor } from '@/projects/design-settings/color-editor';
import { ColorPreviewComponent } from './color-preview';
import { EditedDesignActions, EditedDesignQuery } from './edited-design';

const COLORS = [
  { key: 'backgroundColor', label: 'COLORS.BACKGROUND' },
  { key: 'frameColor', label: 'COLORS.FRAME' },
  { key: 'fontColor', label: 'COLORS.FONT' },
] as const;

/** Own colours for the book or a chapter. */
@Component({
  selector: 'lv-custom-colors',
  imports: [ColorEditor, ColorPreviewComponent, TranslatePipe],
  template: `
    <lv-color-editor
      description="COLORS.MY_COLORS.DESCRIPTION"
      title="COLORS.MY_COLORS.TITLE"
      [groups]="groups()"
      (colorChange)="change($event)"
      (confirm)="location.back()"
      (lvCancel)="cancel()"
    >
      <lv-color-preview
        [colors]="colors()"
        [previewImage]="previewImage()"
        [title]="'COLORS.PREVIEW_TEXT' | translate"
      />
    </lv-color-editor>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    lv-color-preview {
      width: min(70%, 30dvh);
      border-radius: var(--radius-md);
      box-shadow: var(--shadow-raised);
    }

    @media (width >= 1024px) {
      lv-color-preview {
        width: clamp(200px, 70%, 480px);
      }
    }
  `,
})
export class CustomColorsComponent {
  private readonly query = inject(EditedDesignQuery);
  private readonly actions = inject(EditedDesignActions);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);

  protected readonly location = inject(Location);
  protected readonly previewImage = this.query.previewImage;
  protected readonly colors = computed(() => {
    const { settings, temp } = this.query.state();
    return temp.customColor ?? settings.color;
  });
  protected readonly groups = computed(() => [
    { colors: COLORS.map((color) => ({ ...color, value: this.colors()[color.key] })) },
  ]);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
  }

  protected change({ key, value }: EditedColor): void {
    this.actions.setTemporaryDesign({ customColor: { ...this.colors(), [key]: value } });
  }

  protected async cancel(): Promise<void> {
    const apply = () => this.location.back();
    const discard = () => {
      this.actions.setTemporaryDesign({ customColor: undefined });
      this.location.back();
    };
    if (designColorsEqual(this.colors(), this.query.state().settings.color)) discard();
    else await this.leaveSelectionAction.leave({ apply, discard });
  }
}
