import { afterNextRender, Component, ElementRef, inject, input, output } from '@angular/core';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import { ScrollsSideways } from '@/ui/scroll/scrolls-sideways';
import type { FontChoice } from './font-choices';
import { FontSample } from './font-sample';

/** Fonts side by side, for fingers. Choosing one leaves the keyboard of the device open. */
@Component({
  selector: 'lv-font-strip',
  imports: [FontSample],
  hostDirectives: [ScrollsSideways],
  template: `
    @for (choice of choices(); track choice.font.id) {
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-pressed]="choice.font.id === selectedId()"
        [disabled]="disabled() || !!choice.isDisabled"
        [lvFontSample]="choice.font.id"
        (click)="selectedChange.emit(choice.font)"
      >
        {{ choice.font.name }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      position: relative;
      grid-auto-columns: 128px;
      grid-auto-flow: column;
      grid-template-rows: repeat(2, 44px);
      overflow: auto hidden;
      overscroll-behavior-x: contain;
      scrollbar-width: none;
    }

    button {
      padding: 0 var(--space-2);
      border-radius: var(--radius-sm);
      overflow: hidden;
      line-height: 20px;
      text-align: center;
    }

    button[aria-pressed='true'] {
      background: var(--color-primary-soft);
      color: var(--color-primary);
    }

    button:disabled {
      opacity: 0.4;
    }

    button:focus-visible {
      outline-offset: -2px;
    }
  `,
})
export class FontStrip {
  readonly choices = input.required<readonly FontChoice[]>();
  readonly selectedId = input<string>();
  readonly disabled = input(false);
  readonly selectedChange = output<FontMetadata>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const selected = host.querySelector<HTMLElement>('[aria-pressed=true]');
      if (selected) host.scrollLeft = selected.offsetLeft - host.clientWidth / 2;
    });
  }
}
