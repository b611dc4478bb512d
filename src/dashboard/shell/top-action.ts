import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Tooltip } from '@/ui/controls/labels/tooltip';

/** An entry of the top navigation that acts at once. */
@Component({
  selector: 'lv-top-action',
  imports: [Tooltip, TranslatePipe],
  template: `
    <lv-tooltip placement="bottom" [enabled]="!hasLabel()" [text]="label() | translate">
      <button
        class="entry"
        type="button"
        lv-button-unstyled
        [attr.aria-label]="label() | translate"
        (click)="act($event)"
      >
        <span aria-hidden="true" [class]="icon()"></span>
        <span class="label">{{ label() | translate }}</span>
      </button>
    </lv-tooltip>
  `,
  styleUrl: './top-entry.css',
})
export class TopAction {
  readonly icon = input.required<string>();
  /** A translation key. */
  readonly label = input.required<string>();
  /** Without room for the label a tooltip says it. */
  readonly hasLabel = input(true);
  readonly clicked = output();

  /** A double click opens one window of the shop, not two. */
  protected act({ detail }: MouseEvent): void {
    if (detail < 2) this.clicked.emit();
  }
}
