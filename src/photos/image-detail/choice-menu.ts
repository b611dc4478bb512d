import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type ChoiceSketch, ChoiceSketchComponent } from './choice-sketch';

export interface Choice {
  /** A translation key. */
  readonly label: string;
  readonly sketch: ChoiceSketch;
  readonly isActive: () => boolean;
  readonly choose: () => unknown;
  /** Whether choosing it again takes it back. */
  readonly isToggle?: boolean;
}

/** Pictures of what can become of a photo, side by side. */
@Component({
  selector: 'lv-choice-menu',
  imports: [ChoiceSketchComponent, TranslatePipe],
  template: `
    @for (choice of choices(); track choice.label) {
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-pressed]="choice.isActive()"
        [disabled]="choice.isActive() && !choice.isToggle"
        (click)="choice.choose()"
      >
        <lv-choice-sketch [sketch]="choice.sketch" />
        {{ choice.label | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      justify-content: center;
    }

    button {
      display: flex;
      flex: 1 1 0;
      flex-direction: column;
      gap: var(--space-2);
      align-items: center;
      min-width: 104px;
      padding: var(--space-2);
      border-radius: var(--radius-sm);
      color: var(--color-ink-faint);
      font-size: var(--text-sm);
      text-align: center;

      &[aria-pressed='true'] {
        background: var(--color-primary-soft);
        color: var(--color-primary);
        font-weight: 600;
        opacity: 1;
      }

      @media (hover: hover) {
        &:hover:enabled {
          color: var(--color-primary);
        }
      }
    }
  `,
})
export class ChoiceMenu {
  readonly choices = input.required<readonly Choice[]>();
}
