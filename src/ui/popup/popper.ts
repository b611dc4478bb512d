import { DestroyRef, Directive, DOCUMENT, ElementRef, TemplateRef } from '@angular/core';
import { computed, effect, inject, input, untracked, ViewContainerRef } from '@angular/core';
import { rememberFocus } from '../portal/focus-place';
import { type PopupModifier, type PopupPlacement, PopupPosition } from './popup-position';

/** Shows a template next to its host while the bound value is true, fresh at every opening. */
@Directive({ selector: '[lvPopper]' })
export class Popper {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly document = inject(DOCUMENT);
  private position: PopupPosition | undefined;
  private popup: HTMLElement | undefined;
  private giveFocusBack: (() => void) | undefined;

  readonly lvPopper = input.required<boolean>();
  readonly popperContent = input.required<TemplateRef<unknown>>();
  readonly popperPlacement = input<PopupPlacement>('auto');
  readonly customModifiers = input<readonly PopupModifier[]>([]);
  readonly strategy = input<'absolute' | 'fixed'>('absolute');
  /** Takes the place of the host as the reference. */
  readonly customReferenceElement = input<Element>();

  private readonly options = computed(() => ({
    placement: this.popperPlacement(),
    modifiers: this.customModifiers(),
    strategy: this.strategy(),
  }));

  constructor() {
    effect(() => {
      const content = this.lvPopper() ? this.popperContent() : undefined;
      const reference = this.customReferenceElement() ?? this.host;
      untracked(() => this.show(content, reference));
    });
    effect(() => {
      const options = this.options();
      this.position?.setOptions(options);
    });
    inject(DestroyRef).onDestroy(() => this.position?.destroy());
  }

  update(): void {
    this.position?.update();
  }

  private show(content: TemplateRef<unknown> | undefined, reference: Element): void {
    this.close();
    if (!content) return;
    this.giveFocusBack = rememberFocus(this.document);
    const view = this.viewContainer.createEmbeddedView(content);
    this.popup = (view.rootNodes as Node[]).find((node) => node instanceof HTMLElement);
    if (this.popup) this.position = new PopupPosition(reference, this.popup, this.options());
  }

  private close(): void {
    const hadFocus = this.popup?.contains(this.document.activeElement);
    this.position?.destroy();
    this.position = undefined;
    this.viewContainer.clear();
    if (hadFocus) this.giveFocusBack?.();
  }
}
