import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { BackFromComposing } from './back-from-composing';
import { EditedDesignActions, EditedDesignQuery, withComposed } from './edited-design';
import { DesignSettingsCustomStyleComponent, type StyleEditorTexts } from './style-editor';

/** An own style for a project or a part of it. */
@Component({
  selector: 'lv-custom-style',
  imports: [DesignSettingsCustomStyleComponent],
  template: `
    <lv-design-settings-custom-style
      [previewImage]="query.previewImage()"
      [style]="style()"
      [texts]="texts"
      (confirm)="back.confirm()"
      (lvCancel)="back.cancel()"
      (styleChange)="actions.compose({ style: $event })"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  providers: [BackFromComposing],
})
export class CustomStyleComponent {
  protected readonly query = inject(EditedDesignQuery);
  protected readonly actions = inject(EditedDesignActions);
  protected readonly back = inject(BackFromComposing);
  protected readonly texts: StyleEditorTexts = inject(ActivatedRoute).snapshot.data['texts'];
  protected readonly style = computed(() => withComposed(this.query.state()).style);
}
