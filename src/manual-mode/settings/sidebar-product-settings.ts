import { Component, inject } from '@angular/core';
import { ProductSettings } from './product-settings';
import { ProductSettingsForm } from './product-settings-form';

/** Beside the page, where customers see at once what becomes of it. */
@Component({
  selector: 'lv-sidebar-product-settings',
  imports: [ProductSettingsForm],
  template: `
    <lv-product-settings-form
      [startDate]="settings.startDate()"
      [orientation]="settings.orientation()"
      [product]="settings.product()"
      (startDateChange)="settings.changeStartDate($event)"
      (orientationChange)="settings.turnPages($event)"
      (productChange)="settings.changeProduct($event)"
    />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3);
    }
  `,
})
export class SidebarProductSettings {
  protected readonly settings = inject(ProductSettings);
}
