import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PROJECT_NAME_MAX_LENGTH } from '@/model/project/project-kinds';
import { InputTextComponent } from '@/ui/controls/text-fields/input-text';
import type { TypedProjectName } from './typed-project-name';

@Component({
  selector: 'lv-project-name-field',
  imports: [InputTextComponent, TranslatePipe],
  template: `
    <lv-input-text
      [title]="label()"
      [inputModel]="projectName().initialName"
      [characterLimit]="maxLength"
      [invalid]="!!projectName().problem()"
      [autofocus]="true"
      (inputModelChange)="projectName().type($event)"
      (keydown.enter)="confirm($event)"
    />
    <p role="alert">
      @if (projectName().problem(); as problem) {
        {{ problem | translate }}
      }
    </p>
  `,
  styles: `
    p {
      color: var(--color-danger);
      font-size: var(--text-sm);

      &:empty {
        display: none;
      }
    }
  `,
})
export class ProjectNameField {
  readonly label = input.required<string>();
  readonly projectName = input.required<TypedProjectName>();
  /** With the Enter key, once the name can be taken. */
  readonly confirmed = output();

  protected readonly maxLength = PROJECT_NAME_MAX_LENGTH;

  protected confirm(event: Event): void {
    // The key would also press the button that gets the focus back when the dialog closes.
    event.preventDefault();
    if (!this.projectName().problem()) this.confirmed.emit();
  }
}
