import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';
import { ScrollsSideways } from '../../scroll/scrolls-sideways';
import { chooseNeighbour } from '../choices/arrow-keys';

export interface TabTitle {
  readonly title: string;
  readonly dataCy: string | null;
  readonly active: boolean;
  readonly highlighted?: boolean;
}

/** The row of titles above the tabs of a screen. */
@Component({
  selector: 'lv-tab-titles',
  template: `
    @for (tab of tabs(); track $index) {
      <button
        type="button"
        role="tab"
        class="title"
        [class.active]="tab.active"
        [class.highlighted]="tab.highlighted"
        [attr.aria-selected]="tab.active"
        [attr.tabindex]="tab.active || !hasActive() ? 0 : -1"
        (click)="chosen.emit($index)"
      >
        <span [attr.data-cy]="tab.dataCy">{{ tab.title }}</span>
      </button>
    }
  `,
  styleUrl: './tab-titles.css',
  hostDirectives: [ScrollsSideways],
  host: { role: 'tablist', '(keydown)': 'pressKey($event)', '[class.secondary]': 'secondary()' },
})
export class TabTitles {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly tabs = input.required<readonly TabTitle[]>();
  readonly secondary = input(false);
  readonly chosen = output<number>();

  constructor() {
    afterRenderEffect(() => {
      const active = this.tabs().findIndex((tab) => tab.active);
      this.host.children[active]?.scrollIntoView({
        behavior: 'smooth',
        block: 'nearest',
        inline: 'center',
      });
    });
  }

  protected hasActive(): boolean {
    return this.tabs().some((tab) => tab.active);
  }

  protected pressKey(event: KeyboardEvent): void {
    chooseNeighbour(event, Array.from(this.host.querySelectorAll('button')));
  }
}
