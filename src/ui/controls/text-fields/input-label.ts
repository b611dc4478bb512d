import { Component, input } from '@angular/core';

@Component({
  selector: 'lv-input-label',
  template: `
    @if (text()) {
      <span class="caption">{{ text() }}</span>
    }
    <ng-content />
  `,
  styleUrl: './caption.css',
  styles: `
    :host {
      isolation: isolate;
    }
  `,
})
export class InputLabel {
  readonly text = input('');
}
