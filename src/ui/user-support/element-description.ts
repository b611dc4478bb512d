import { Component, input } from '@angular/core';
import { Popper } from '../popup/popper';
import type { PopupPlacement } from '../popup/popup-position';
import { besideReference, insideWindow, keptInWindow } from './description-offset';
import { FtusElementHighlight, FtusElementInFocus } from './element-in-focus';
import { FtusPointer } from './pointer';

/** Dims everything but one element and explains it in white beside a hand-drawn arrow. */
@Component({
  selector: 'lv-ftus-element-description',
  imports: [FtusElementHighlight, FtusElementInFocus, FtusPointer, Popper],
  template: `
    <lv-ftus-element-highlight [selector]="selector()" />
    <lv-ftus-element-in-focus
      [selector]="selector()"
      [lvPopper]="true"
      [popperContent]="popup"
      [popperPlacement]="placement()"
      [customModifiers]="modifiers"
      strategy="fixed"
    />
    <ng-template #popup>
      <lv-ftus-pointer><ng-content /></lv-ftus-pointer>
    </ng-template>
  `,
})
export class FtusElementDescription {
  readonly selector = input<string>();
  readonly placement = input<PopupPlacement>('auto');

  protected readonly modifiers = [besideReference, insideWindow, keptInWindow(8)];
}

/** Explains one element in a white card, and may dim everything but another one. */
@Component({
  selector: 'lv-ftus-element-description-v2',
  imports: [FtusElementHighlight, FtusElementInFocus, Popper],
  template: `
    @if (highlight()) {
      <lv-ftus-element-highlight [selector]="highlight()" />
    }
    <lv-ftus-element-in-focus
      [selector]="selector()"
      [lvPopper]="true"
      [popperContent]="popup"
      [popperPlacement]="placement()"
      [customModifiers]="modifiers"
      strategy="fixed"
    />
    <ng-template #popup>
      <div class="popup">
        <div class="card">
          <ng-content select="[ftus-description-content]" />
          <ng-content select="[ftus-description-actions]" />
        </div>
        <div class="arrow" data-popup-arrow="64"></div>
      </div>
    </ng-template>
  `,
  styleUrl: './element-description-v2.css',
})
export class FtusElementDescriptionV2 {
  readonly selector = input<string>();
  readonly highlight = input<string>();
  readonly placement = input<PopupPlacement>('auto');

  /** The empty space around the card may lie outside. */
  protected readonly modifiers = [besideReference, keptInWindow(16 - 48)];
}
