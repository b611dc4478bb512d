import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IllustrationVelmoraBanner } from '@/ui/illustrations/brand-logos';

@Component({
  selector: 'lv-desktop-top-bar',
  imports: [IllustrationVelmoraBanner, TranslatePipe],
  template: `
    <button
      type="button"
      lv-button-unstyled
      [attr.aria-label]="'DASHBOARD.HOME' | translate"
      (click)="homeClick.emit()"
    >
      <lv-illustration-velmora-banner />
    </button>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      position: relative;
      z-index: var(--layer-menu);
      gap: var(--space-4);
      align-items: center;
      justify-content: space-between;
      height: 55px;
      padding: 0 var(--space-5);
      border-bottom: 1px solid var(--color-line);
      background: var(--color-surface);
    }

    button {
      flex: none;
      width: 160px;
    }
  `,
})
export class DesktopTopBar {
  readonly homeClick = output();
}
