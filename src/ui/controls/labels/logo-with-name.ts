import { Component } from '@angular/core';
import { IllustrationLumavoLogo } from '../../illustrations/brand-logos';

@Component({
  selector: 'lv-logo-with-name',
  imports: [IllustrationLumavoLogo],
  template: `<lv-illustration-lumavo-logo /><span>{{ appName }}</span>`,
  styles: `
    :host {
      display: inline-flex;
      align-items: flex-end;
      font-size: 18px;
      font-weight: 600;
      line-height: 20px;
      white-space: nowrap;
      vertical-align: middle;
    }
  `,
})
export class LogoWithName {
  protected readonly appName = 'Velmora';
}
