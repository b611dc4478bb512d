import { Component, ElementRef, afterNextRender } from '@angular/core';
import { Injector, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { linkedSignal, signal, viewChild } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { offset } from '@floating-ui/dom';
import { debounceTime } from 'rxjs';
import { IconArrowRight } from '../icons/arrow-icons';
import { Popper } from '../popup/popper';
import { ContextMenuContainer, isForMenu } from './context-menu-container';
import { CONTEXT_MENU_POPUP_MODIFIERS } from './context-menu-service';

/** How long the pointer must rest before a submenu opens or closes. */
const HOVER_DELAY = 200;

/** One row of a context menu; its content, apart from an `icon`, is its submenu. */
@Component({
  selector: 'lv-context-menu-option',
  imports: [ContextMenuContainer, IconArrowRight, Popper],
  templateUrl: './context-menu-option.html',
  styleUrl: './context-menu-option.css',
})
export class ContextMenuOption {
  private readonly injector = inject(Injector);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');
  private readonly submenu = viewChild(ContextMenuContainer);

  readonly value = input('');
  /** Below the value, in small letters. */
  readonly hint = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly iconPlaceholder = input(true);
  readonly isSubmenu = input(false, { transform: booleanAttribute });
  readonly optionClicked = output();

  protected readonly isPointerOverOption = signal(false);
  protected readonly isPointerOverSubmenu = signal(false);
  protected readonly submenuModifiers = [...CONTEXT_MENU_POPUP_MODIFIERS, offset(4)];

  private readonly isHovered = computed(
    () => this.isPointerOverOption() || this.isPointerOverSubmenu(),
  );
  private readonly wasHovered = toSignal(
    toObservable(this.isHovered).pipe(debounceTime(HOVER_DELAY)),
    { initialValue: false },
  );
  /** Until the pointer says otherwise. */
  private readonly isOpened = linkedSignal({ source: this.wasHovered, computation: () => false });
  protected readonly isSubmenuShown = computed(
    () => this.isSubmenu() && !this.disabled() && (this.wasHovered() || this.isOpened()),
  );

  protected choose(event: Event): void {
    if (this.isSubmenu()) this.openSubmenu(event);
    else if (!this.disabled()) this.optionClicked.emit();
    else swallow(event);
  }

  protected openSubmenu(event: Event): void {
    if (!this.isSubmenu()) return;
    swallow(event);
    this.isOpened.set(true);
    afterNextRender(() => this.submenu()?.focusFirst(), { injector: this.injector });
  }

  protected closeByKey(event: Event): void {
    if (!isForMenu(event)) return;
    event.stopPropagation();
    this.isOpened.set(false);
    this.row().nativeElement.focus();
  }
}

/** Anything else that is pressed closes the menu. */
function swallow(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
