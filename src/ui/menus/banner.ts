import { Component } from '@angular/core';

/** A pale strip with a hint, which must not be louder than the screen's own question. Its owner dismisses it. */
@Component({
  selector: 'lv-banner',
  template: `
    <div class="icon"><ng-content select="[icon]" /></div>
    <div class="content"><ng-content select="[content]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 16px;
      padding: var(--space-3) 16px;
      background: var(--color-primary-soft);
      color: var(--color-ink);
      font-size: var(--text-sm);
    }

    .icon:empty {
      display: none;
    }

    .content {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class Banner {}
