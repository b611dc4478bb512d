import { Component } from '@angular/core';

@Component({
  selector: 'lv-product-config-special-bottom-bar',
  template: '<ng-content />',
  styles: `
    :host {
      --color-focus: var(--color-on-primary);

      display: flex;
      align-items: center;
      padding: 16px 20px;
      border-radius: 30px 30px 0 0;
      background: var(--gradient-primary);
      color: var(--color-on-primary);
      outline: var(--edge-of-floating);
    }
  `,
})
export class ProductConfigSpecialBottomBar {}
