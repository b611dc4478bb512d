import { Component, computed, input, output } from '@angular/core';

/** Only shows a state; the element around it takes the click. */
@Component({
  selector: 'lv-checkbox',
  template: `<span [class]="getCheckboxClass()" aria-hidden="true"></span>`,
  styles: `
    :host {
      display: inline-block;
      color: var(--color-primary);
      line-height: 1;
      cursor: pointer;
    }
  `,
})
export class Checkbox {
  readonly checked = input(false);
  readonly thin = input(false);

  protected readonly getCheckboxClass = computed(() => {
    const state = this.checked() ? 'checked' : 'unchecked';
    return `designer-icon-checkbox-${state}${this.thin() ? '-thin' : ''}`;
  });
}

@Component({
  selector: 'lv-checkbox2',
  template: `
    <input
      #box
      type="checkbox"
      [class.transparent]="transparentCheckbox()"
      [checked]="!!checked()"
      [indeterminate]="checked() === 'Indeterminate'"
      (change)="change(box)"
    />
    <span class="designer-icon-checkmark" aria-hidden="true"></span>
  `,
  styleUrl: './checkbox2.css',
})
export class Checkbox2 {
  readonly checked = input<boolean | 'Indeterminate'>(false);
  readonly transparentCheckbox = input(true);
  readonly checkedChange = output<boolean>();

  /** The box changes when the owner passes the new state back. */
  protected change(box: HTMLInputElement): void {
    const wanted = box.checked;
    box.checked = this.checked() === true;
    this.checkedChange.emit(wanted);
  }
}
