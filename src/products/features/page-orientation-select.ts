import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export type PageOrientation = 'LANDSCAPE' | 'PORTRAIT';

@Component({
  selector: 'lv-page-orientation-select',
  imports: [TranslatePipe],
  template: `
    @if (currentOrientation(); as current) {
      <h3>{{ 'MANUAL_MODE.CHANGE_ORIENTATION.TITLE' | translate }}</h3>
      <div role="group" [attr.aria-label]="'MANUAL_MODE.CHANGE_ORIENTATION.TITLE' | translate">
        @for (orientation of orientations; track orientation) {
          <button
            type="button"
            lv-button-secondary
            [class.deselected]="orientation !== current"
            [attr.aria-pressed]="orientation === current"
            (click)="changePageOrientation(orientation)"
          >
            {{ 'MANUAL_MODE.CHANGE_ORIENTATION.' + orientation | translate }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(.centered) {
      text-align: center;
    }

    h3 {
      margin: 0 0 var(--space-2);
      font-size: var(--text-sm);
      font-weight: var(--weight-bold);
    }

    div {
      display: inline-flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    [aria-pressed='true'] {
      background: var(--color-primary);
      color: var(--color-on-primary);
    }

    .deselected {
      border-color: var(--color-line-strong);
      color: var(--color-ink-soft);
    }
  `,
  host: { '[class.centered]': "position() === 'center'" },
})
export class PageOrientationSelectComponent {
  readonly currentOrientation = input<PageOrientation>();
  readonly position = input<'left' | 'center'>('left');
  readonly orientationChange = output<PageOrientation>();

  protected readonly orientations = ['LANDSCAPE', 'PORTRAIT'] as const;

  changePageOrientation(orientation: PageOrientation): void {
    if (orientation !== this.currentOrientation()) this.orientationChange.emit(orientation);
  }
}
