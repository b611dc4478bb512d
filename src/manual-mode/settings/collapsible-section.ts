import { Component, input } from '@angular/core';
import { IconArrowDown } from '@/ui/icons/arrow-icons';

/** Settings that customers can fold away under their name. */
@Component({
  selector: 'lv-collapsible-section',
  imports: [IconArrowDown],
  template: `
    <details open>
      <summary><icon-arrow-down />{{ name() }}</summary>
      <ng-content />
    </details>
  `,
  styles: `
    :host {
      display: block;
    }

    summary {
      --icon-width: 16px;
      --icon-height: 16px;

      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 44px;
      font-weight: var(--weight-bold);
      list-style: none;
      cursor: pointer;

      &::-webkit-details-marker {
        display: none;
      }
    }

    icon-arrow-down {
      transition: transform var(--duration-normal);

      details:not([open]) & {
        transform: rotate(-90deg);
      }
    }
  `,
})
export class CollapsibleSection {
  /** Already translated. */
  readonly name = input.required<string>();
}
