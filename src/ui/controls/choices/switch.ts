import { Component, input, output } from '@angular/core';
import { newUuid } from '@/core/values';

@Component({
  selector: 'lv-switch',
  template: `
    <input
      #box
      type="checkbox"
      role="switch"
      [id]="id"
      [checked]="value()"
      [disabled]="disabled()"
      (change)="change(box)"
    />
    <label [for]="id" [class]="toggleSide()">
      <ng-content />
      {{ value() ? labelOn() : labelOff() }}
    </label>
  `,
  styleUrl: './switch.css',
  host: { '[class.full-width]': 'fullWidth()' },
})
export class Switch {
  readonly labelOn = input('');
  readonly labelOff = input('');
  readonly value = input(false);
  readonly toggleSide = input<'left' | 'right'>('left');
  readonly fullWidth = input(false);
  readonly disabled = input(false);
  readonly valueChange = output<boolean>();

  protected readonly id = newUuid();

  /** The switch moves when the owner passes the new state back. */
  protected change(box: HTMLInputElement): void {
    const wanted = box.checked;
    box.checked = this.value();
    this.valueChange.emit(wanted);
  }
}
