import { Component, input, linkedSignal, output } from '@angular/core';
import { PROJECT_NAME_MAX_LENGTH } from '@/model/project/project-kinds';
import { InputTextComponent } from '@/ui/controls/text-fields/input-text';
import { IconInfo } from '@/ui/icons/common-icons';

/** The title of a project or chapter, with what else is decided about it, and what it is for. */
@Component({
  selector: 'lv-design-settings-title',
  imports: [IconInfo, InputTextComponent],
  template: `
    <div class="fields">
      <lv-input-text
        [title]="label()"
        [inputModel]="text()"
        [characterLimit]="maxLength"
        (inputModelChange)="change($event)"
      />
      <ng-content />
    </div>
    <p><icon-info />{{ description() }}</p>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-5);
    }

    .fields {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 41ch), 1fr));
      gap: var(--space-5);
      max-width: 60rem;
    }

    p {
      --icon-width: 20px;
      --icon-height: 20px;

      display: flex;
      gap: var(--space-2);
      max-width: 70ch;
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }

    icon-info {
      flex: none;
    }
  `,
})
export class DesignSettingsTitleComponent {
  readonly title = input.required<string>();
  readonly label = input.required<string>();
  readonly description = input.required<string>();
  /** Without the spaces around it. */
  readonly titleChange = output<string>();

  protected readonly maxLength = PROJECT_NAME_MAX_LENGTH;
  /** Keeps a space at the end, for another word may follow. */
  protected readonly text = linkedSignal<string, string>({
    source: this.title,
    computation: (title, typed) => (typed?.value.trim() === title ? typed.value : title),
  });

  protected change(text: string): void {
    this.text.set(text);
    this.titleChange.emit(text.trim());
  }
}
