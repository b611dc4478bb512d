import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BackFromComposing } from '@/projects/design-settings/back-from-composing';
import { ColorEditor, type EditedColor } from '@/projects/design-settings/color-editor';
import {
  EditedDesignActions,
  EditedDesignQuery,
  withComposed,
} from '@/projects/design-settings/edited-design';
import { ColorPreviewComponent } from './color-preview';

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
      heading="COLORS.MY_COLORS.TITLE"
      [groups]="groups()"
      (colorChange)="change($event)"
      (confirm)="back.confirm()"
      (lvCancel)="back.cancel()"
    >
      <lv-color-preview
        [colors]="colors()"
        [previewImage]="query.previewImage()"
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

    @media (orientation: landscape) and (height <= 500px) {
      lv-color-preview {
        width: min(70%, 60dvh);
      }
    }

    @media (width >= 1024px) {
      lv-color-preview {
        width: clamp(200px, 70%, 480px);
      }
    }
  `,
  providers: [BackFromComposing],
})
export class CustomColorsComponent {
  private readonly actions = inject(EditedDesignActions);

  protected readonly query = inject(EditedDesignQuery);
  protected readonly back = inject(BackFromComposing);
  protected readonly colors = computed(() => withComposed(this.query.state()).color);
  protected readonly groups = computed(() => [
    { colors: COLORS.map((color) => ({ ...color, value: this.colors()[color.key] })) },
  ]);

  protected change({ key, value }: EditedColor): void {
    this.actions.compose({ color: { ...this.colors(), [key]: value } });
  }
}
