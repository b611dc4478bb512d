import { afterRenderEffect, Component, ElementRef } from '@angular/core';
import { inject, input, signal, viewChild } from '@angular/core';
import { offset } from '@floating-ui/dom';
import type { Placement } from '@floating-ui/dom';
import { PopupPosition } from '../../popup/popup-position';

const DELAY = 400;

/** Shows a text over its content while a mouse rests on it or the keyboard has reached it. */
@Component({
  selector: 'lv-tooltip',
  template: `
    <ng-content />
    @if (isShown() && enabled() && text()) {
      <div #bubble class="bubble" role="tooltip">
        {{ text() }}
        @if (showArrow()) {
          <div class="arrow" data-popup-arrow></div>
        }
      </div>
    }
  `,
  styleUrl: './tooltip.css',
  host: {
    '(pointerenter)': 'enter($event)',
    '(pointerleave)': 'hide()',
    '(pointerdown)': 'hide()',
    '(focusin)': 'focus($event)',
    '(focusout)': 'hide()',
    '(keydown.escape)': 'hide()',
  },
})
export class Tooltip {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly bubble = viewChild<ElementRef<HTMLElement>>('bubble');
  private timer: ReturnType<typeof setTimeout> | undefined;

  readonly text = input<string>();
  readonly showArrow = input(true);
  readonly placement = input<Placement>('top');
  readonly distance = input(8);
  readonly enabled = input(true);

  protected readonly isShown = signal(false);

  constructor() {
    afterRenderEffect((onCleanup) => {
      const bubble = this.bubble()?.nativeElement;
      const reference = this.host.firstElementChild;
      if (!bubble || !reference) return;
      const position = new PopupPosition(reference, bubble, {
        placement: this.placement(),
        strategy: 'fixed',
        modifiers: [offset(this.distance())],
      });
      onCleanup(() => position.destroy());
    });
    afterRenderEffect(() => this.nameControl(this.text()));
  }

  protected enter({ pointerType }: PointerEvent): void {
    if (pointerType === 'mouse') this.timer = setTimeout(() => this.isShown.set(true), DELAY);
  }

  protected focus({ target }: FocusEvent): void {
    if (target instanceof Element && target.matches(':focus-visible')) this.isShown.set(true);
  }

  protected hide(): void {
    clearTimeout(this.timer);
    this.isShown.set(false);
  }

  /** A button that shows only an icon is called what its tooltip says. */
  private nameControl(text: string | undefined): void {
    const control = this.host.querySelector('button');
    if (!control || !text || control.textContent.trim()) return;
    if (!control.ariaLabel || control.dataset['named'] === 'tooltip') {
      control.ariaLabel = text;
      control.dataset['named'] = 'tooltip';
    }
  }
}
