import { DestroyRef, Directive, ElementRef, TemplateRef, ViewContainerRef } from '@angular/core';
import { computed, effect, inject, input, untracked } from '@angular/core';
import { type PopupModifier, type PopupPlacement, PopupPosition } from './popup-position';

/** Shows a template next to its host while the bound value is true, fresh at every opening. */
@Directive({ selector: '[lvPopper]' })
export class Popper {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly viewContainer = inject(ViewContainerRef);
  private position: PopupPosition | undefined;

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
    this.position?.destroy();
    this.position = undefined;
    this.viewContainer.clear();
    if (!content) return;
    const view = this.viewContainer.createEmbeddedView(content);
    const popup = (view.rootNodes as Node[]).find((node) => node instanceof HTMLElement);
    if (popup) this.position = new PopupPosition(reference, popup, this.options());
  }
}
