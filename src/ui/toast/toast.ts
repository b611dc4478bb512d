import { Component, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconCancel } from '../icons/common-icons';

/** One short message over the title of the screen, or at the bottom, away from the tools at the top. */
@Component({
  selector: 'lv-toast',
  imports: [IconCancel, TranslatePipe],
  template: `
    <span class="message">{{ message() }}</span>
    <button
      lv-button-unstyled
      type="button"
      class="cancel"
      [attr.aria-label]="'CONTROLS.CLOSE' | translate"
      (click)="$event.stopPropagation(); closed.emit()"
    >
      <icon-cancel />
    </button>
  `,
  styleUrl: './toast.css',
  host: {
    role: 'status',
    '[class.at-bottom]': 'isAtBottom()',
    'animate.enter': 'entering',
    'animate.leave': 'leaving',
  },
})
export class Toast {
  readonly message = signal('');
  readonly isAtBottom = signal(false);
  readonly closed = output();
}
