import { Component, output } from '@angular/core';

/** A card with a chapter of a book or a month of a calendar. */
@Component({
  selector: 'lv-structure-editor-section',
  template: `
    <div class="header">
      <ng-content select="lv-structure-editor-section-title" />
      <ng-content select="[lv-structure-editor-section-actions]" />
    </div>
    <ng-content select="[lv-structure-editor-section-content]" />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
      border-radius: var(--radius-lg);
      background: var(--color-surface);
      box-shadow: var(--shadow-low);
    }

    .header {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      margin-bottom: var(--space-3);
    }

    @media (max-width: 360px) {
      :host {
        padding: var(--space-2);
      }
    }
  `,
})
export class StructureEditorSectionComponent {}

@Component({
  selector: 'lv-structure-editor-section-title',
  template: `
    <ng-content select="lv-structure-editor-section-title-marker" />
    <div>
      <ng-content select="lv-structure-editor-section-title-text" />
      <ng-content select="lv-structure-editor-section-title-extra-text" />
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      gap: var(--space-2);
      align-items: center;
      min-width: 0;
    }

    div {
      flex: 1;
      min-width: 0;
      overflow: clip;
      overflow-clip-margin: 4px;
    }
  `,
})
export class StructureEditorSectionTitleComponent {}

/** The number of a chapter or the short name of a month on a bookmark. */
@Component({
  selector: 'lv-structure-editor-section-title-marker',
  template: '<ng-content />',
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 44px;
      padding-bottom: 8px;
      border-radius: var(--radius-xs) var(--radius-xs) 0 0;
      background: var(--color-primary);
      clip-path: polygon(0 0, 100% 0, 100% 100%, 50% 80%, 0 100%);
      color: var(--color-on-primary);
      font-size: var(--text-sm);
      font-weight: 600;
    }
  `,
})
export class StructureEditorSectionTitleMarkerComponent {}

/** One line: the name, and in italics what adds to it. */
@Component({
  selector: 'lv-structure-editor-section-title-text',
  template: `
    <ng-content select="[structure-editor-section-title-main]" />
    <em><ng-content select="[structure-editor-section-title-addition]" /></em>
  `,
  styles: `
    :host {
      display: block;
      overflow: clip;
      overflow-clip-margin: 4px;
      font-weight: var(--weight-bold);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    em {
      color: var(--color-ink-soft);
      font-weight: var(--weight-normal);
    }
  `,
})
export class StructureEditorSectionTitleTextComponent {}

@Component({
  selector: 'lv-structure-editor-section-title-extra-text',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class StructureEditorSectionTitleExtraTextComponent {}

@Component({
  selector: 'lv-structure-editor-section-action',
  template: `
    <button lv-button-ternary type="button" (click)="dispatch.emit()">
      <ng-content select="[structure-editor-section-action-icon]" />
      <ng-content select="[structure-editor-section-action-label]" />
    </button>
  `,
  styles: `
    button {
      color: var(--color-ink);
      white-space: nowrap;
    }
  `,
})
export class StructureEditorSectionActionComponent {
  readonly dispatch = output();
}
