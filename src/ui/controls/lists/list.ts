import { Component, input, output } from '@angular/core';
import { isSecondTap } from '@/core/dom/double-taps';
import { IconAnchorRight } from '../../icons/arrow-icons';
import { IconCheckmark } from '../../icons/common-icons';

@Component({
  selector: 'lv-list',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      position: absolute;
      top: 0;
      left: 0;
      flex-direction: column;
      width: 100%;
      height: 100dvh;
      padding-top: 55px;
      overflow-y: auto;
      background: var(--color-surface);
    }
  `,
})
export class List {}

@Component({
  selector: 'lv-list-element',
  imports: [IconAnchorRight, IconCheckmark],
  template: `
    <button
      type="button"
      lv-button-unstyled
      [class.left]="textAlignLeft()"
      [disabled]="disabled() || chosen()"
      [attr.aria-current]="chosen() || null"
      (click)="click($event)"
    >
      @if (icon()) {
        <img alt="" [src]="icon()" />
      }
      <span class="title">{{ title() }}</span>
      @if (chosen()) {
        <icon-checkmark />
      } @else if (!disabled()) {
        <icon-anchor-right />
      }
    </button>
  `,
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

      display: flex;
      flex: none;
      justify-content: center;
      min-height: 66px;
    }

    button {
      display: flex;
      position: relative;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      max-width: 1024px;
      padding: var(--space-2) var(--space-5);
      border-bottom: 1px solid var(--color-line);
      border-radius: inherit;
      text-align: center;
    }

    /* After a tap the last row would stay marked. */
    @media (hover: hover) {
      button:hover:enabled {
        background: var(--color-sand-soft);
      }
    }

    button:focus-visible {
      outline-offset: -3px;
    }

    [aria-current] {
      color: var(--color-primary);
      cursor: default;
      opacity: 1;
    }

    .left {
      text-align: left;
    }

    .left .title {
      padding-left: 0;
    }

    img {
      height: var(--list-icon-height, 29px);
      aspect-ratio: auto 3 / 2;
    }

    /* Titles stand in the middle of the row, with an arrow beside them or without. */
    .title {
      flex: 1;
      padding-inline: calc(var(--icon-width) + var(--space-3));
      font-size: var(--list-font-size, 0.875rem);
      font-weight: 600;
    }

    icon-anchor-right,
    icon-checkmark {
      position: absolute;
      right: var(--space-5);
    }

    icon-anchor-right {
      color: var(--color-ink-soft);
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class ListElement {
  readonly title = input('');
  readonly icon = input<string>();
  readonly disabled = input(false);
  /** The present choice, which can't be made once more. */
  readonly chosen = input(false);
  readonly textAlignLeft = input(false);
  readonly clicked = output();

  /** A double tap chooses once. */
  protected click(event: MouseEvent): void {
    if (!isSecondTap(event)) this.clicked.emit();
  }
}
