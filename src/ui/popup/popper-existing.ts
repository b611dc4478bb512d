import { DestroyRef, Directive, ElementRef, effect, inject, input } from '@angular/core';
import { type PopupModifier, type PopupPlacement, PopupPosition } from './popup-position';

/** Places an element of the same template next to its host. Showing it is the template's business. */
@Directive({ selector: '[lvPopperExisting]' })
export class PopperExisting {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private position: { readonly content: HTMLElement; readonly popup: PopupPosition } | undefined;

  readonly lvPopperExisting = input.required<boolean>();
  readonly popperContent = input.required<HTMLElement | undefined>();
  readonly popperPlacement = input<PopupPlacement>('auto');
  readonly customModifiers = input<readonly PopupModifier[]>([]);
  readonly strategy = input<'absolute' | 'fixed'>('absolute');

  constructor() {
    effect(() => this.follow(this.lvPopperExisting() ? this.popperContent() : undefined));
    inject(DestroyRef).onDestroy(() => this.leave());
  }

  update(): void {
    this.position?.popup.update();
  }

  private follow(content: HTMLElement | undefined): void {
    const options = {
      placement: this.popperPlacement(),
      modifiers: this.customModifiers(),
      strategy: this.strategy(),
    };
    if (content && this.position?.content === content) {
      this.position.popup.setOptions(options);
      return;
    }
    this.leave();
    if (content) this.position = { content, popup: new PopupPosition(this.host, content, options) };
  }

  private leave(): void {
    this.position?.popup.destroy();
    this.position = undefined;
  }
}
