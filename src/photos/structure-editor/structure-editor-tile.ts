import { Component } from '@angular/core';

/** A square place in a grid of photos, grey as long as it is empty. */
@Component({
  selector: 'lv-structure-editor-tile',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      padding: 2px;
      aspect-ratio: 1;
    }

    :host(:empty)::before {
      display: block;
      height: 100%;
      border-radius: var(--radius-xs);
      background: var(--color-sand-soft);
      content: '';
    }
  `,
})
export class StructureEditorTileComponent {}
