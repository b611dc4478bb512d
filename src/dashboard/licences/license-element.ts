import { Component, input, output } from '@angular/core';
import type { LicenseEntry } from './license-list';

@Component({
  selector: 'lv-license-element',
  template: `
    @let license = entry();
    <strong>{{ license.title }}</strong>
    @if (license.url; as url) {
      <a [href]="url" (click)="$event.preventDefault(); openLink.emit(url)">{{ url }}</a>
    }
    <button type="button" lv-button-unstyled (click)="showLicenseDetailsClicked.emit()">
      {{ license.license }}
    </button>
    @if (license.copyRight) {
      <small>{{ license.copyRight }}</small>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: flex-start;
      padding: var(--space-3) var(--space-5);
      border-bottom: 1px solid var(--color-line);
      overflow-wrap: anywhere;
    }

    a,
    button {
      min-height: 44px;
      font-size: var(--text-sm);
      line-height: 44px;
    }

    a {
      max-width: 100%;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    button {
      color: var(--color-primary);
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }

    small {
      color: var(--color-ink-soft);
    }

    @media (pointer: fine) {
      a,
      button {
        min-height: 28px;
        line-height: 28px;
      }
    }
  `,
})
export class LicenseElementComponent {
  readonly entry = input.required<LicenseEntry>();
  readonly openLink = output<string>();
  readonly showLicenseDetailsClicked = output();
}
