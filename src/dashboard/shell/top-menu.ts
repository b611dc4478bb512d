import { Component, ElementRef } from '@angular/core';
import { inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBack } from '@/ui/directives/device-back';
import type { MenuEntry } from '../app-menu/menu-entry';

/** Drops its list down while a mouse rests on it, and for a tap or the keyboard. */
@Component({
  selector: 'lv-top-menu',
  imports: [DeviceBack, TranslatePipe],
  template: `
    <button
      #opener
      class="entry"
      type="button"
      lv-button-unstyled
      [attr.aria-expanded]="isOpen()"
      [attr.aria-label]="label() | translate"
      (click)="press($event)"
    >
      <span aria-hidden="true" [class]="icon()"></span>
      <span class="label">{{ label() | translate }}</span>
      <span class="arrow designer-icon-arrow-right" aria-hidden="true"></span>
    </button>
    @if (isOpen()) {
      <button
        class="beside"
        type="button"
        lv-button-unstyled
        tabindex="-1"
        aria-hidden="true"
        (click)="isOpen.set(false)"
        (lvDeviceBack)="leave()"
      ></button>
      <div class="list">
        @for (entry of entries(); track entry.label) {
          <button type="button" lv-button-unstyled (click)="choose(entry)">
            {{ entry.label | translate }}
          </button>
        }
      </div>
    }
  `,
  styleUrls: ['./top-entry.css', './top-menu.css'],
  host: {
    '(pointerenter)': 'rest($event, true)',
    '(pointerleave)': 'rest($event, false)',
    '(focusout)': 'closeFor($event.relatedTarget)',
    '(document:click)': 'closeFor($event.target)',
    '(document:keydown.escape)': 'closeForEscape()',
  },
})
export class TopMenu {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly opener = viewChild.required<ElementRef<HTMLElement>>('opener');

  readonly icon = input.required<string>();
  /** A translation key. */
  readonly label = input.required<string>();
  readonly entries = input.required<readonly MenuEntry[]>();

  protected readonly isOpen = signal(false);

  protected rest({ pointerType }: PointerEvent, isOver: boolean): void {
    if (pointerType === 'mouse') this.isOpen.set(isOver);
  }

  /** For a mouse the list is there already: a click must not take it away. */
  protected press({ pointerType }: PointerEvent): void {
    this.isOpen.update((isOpen) => pointerType === 'mouse' || !isOpen);
  }

  protected closeFor(target: EventTarget | null): void {
    if (target instanceof Node && !this.host.contains(target)) this.isOpen.set(false);
  }

  protected closeForEscape(): void {
    if (this.isOpen()) this.leave();
  }

  protected leave(): void {
    this.isOpen.set(false);
    this.opener().nativeElement.focus();
  }

  protected choose({ select }: MenuEntry): void {
    this.leave();
    select();
  }
}
