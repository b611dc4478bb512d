import { Component } from '@angular/core';

/** The bar above a project on large displays. Its centre gives way before its ends do. */
@Component({
  selector: 'lv-desktop-project-editor-top-navigation',
  template: `
    <div class="start"><ng-content select="[lv-navigation-section-start]" /></div>
    <div class="center"><ng-content select="[lv-navigation-section-center]" /></div>
    <div class="end"><ng-content select="[lv-navigation-section-end]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      position: relative;
      z-index: var(--layer-bar);
      gap: var(--space-4);
      align-items: center;
      height: 70px;
      padding: 0 var(--space-3);
      background: var(--color-surface);
      box-shadow: var(--shadow-low);
    }

    .start,
    .end {
      display: flex;
      flex: 1 0 0;
      gap: var(--space-1);
      align-items: center;
      min-width: max-content;
    }

    .end {
      justify-content: flex-end;
    }

    .center {
      min-width: 0;
    }
  `,
})
export class DesktopProjectEditorTopNavigation {}
