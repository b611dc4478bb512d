import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, DOCUMENT, ElementRef } from '@angular/core';
import { DestroyRef, afterNextRender, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { rememberFocus } from '../portal/focus-place';
import { keepClickOfPress } from './click-of-press';
import { OpenActionMenus } from './open-action-menus';

/**
 * A bottom sheet of further actions. Its owner shows it and hides it on `closed`, which may come
 * twice for one tap beside the sheet.
 */
@Component({
  selector: 'lv-action-menu',
  imports: [CdkTrapFocus, TranslatePipe],
  template: `
    <button
      type="button"
      class="outside"
      tabindex="-1"
      aria-hidden="true"
      (pointerdown)="leaveByPress($event)"
      (click)="closed.emit()"
    ></button>
    <div
      class="sheet"
      role="dialog"
      aria-modal="true"
      tabindex="-1"
      cdkTrapFocus
      [attr.aria-label]="('ACTION_MENU.TITLE' | translate) + (subject() && ': ' + subject())"
    >
      <div class="entries"><ng-content /></div>
      <button
        lv-button-ternary
        type="button"
        class="close"
        [attr.aria-label]="'CONTROLS.CLOSE' | translate"
        (click)="closed.emit()"
      >
        <span class="designer-icon-cancel" aria-hidden="true"></span>
      </button>
    </div>
  `,
  styleUrl: './action-menu.css',
  host: { '(keydown.escape)': '$event.stopPropagation(); closed.emit()' },
})
export class ActionMenu {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** What the actions are about, where a screen has several such menus. */
  readonly subject = input('');
  readonly closed = output();

  constructor() {
    const giveFocusBack = rememberFocus(inject(DOCUMENT));
    afterNextRender(() =>
      this.host.querySelector<HTMLElement>('.sheet button')?.focus({ preventScroll: true }),
    );
    inject(DestroyRef).onDestroy(() => queueMicrotask(giveFocusBack));
    inject(DeviceBackService).registerDialogCallback(() => this.closed.emit());
    inject(OpenActionMenus).add();
  }

  protected leaveByPress(event: Event): void {
    keepClickOfPress(event.target as Element);
    this.closed.emit();
  }
}
