import type { EmbeddedViewRef } from '@angular/core';
import { DOCUMENT, DestroyRef, Directive, TemplateRef, ViewContainerRef } from '@angular/core';
import { effect, inject, input, untracked } from '@angular/core';
import { floatingPlaceOf } from '../portal/floating-place';

/**
 * Shows an element somewhere else in the page, by default above its screen, where no container clips
 * it. It stays part of the template that declares it.
 */
@Directive({ selector: '[lvTeleport]' })
export class Teleport {
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly document = inject(DOCUMENT);
  private view: EmbeddedViewRef<unknown> | undefined;

  readonly lvTeleport = input<Element | '' | null>();

  constructor() {
    effect(() => {
      const target = this.lvTeleport();
      untracked(() => this.moveTo(target || this.placeAbove()));
    });
    inject(DestroyRef).onDestroy(() => this.remove());
  }

  private placeAbove(): Element {
    const anchor = this.viewContainer.element.nativeElement as Node;
    return floatingPlaceOf(anchor.parentElement, this.document);
  }

  private moveTo(target: Element): void {
    this.remove();
    this.view = this.viewContainer.createEmbeddedView(this.template);
    target.append(...rootNodesOf(this.view));
  }

  /** The framework removes only what still stands where the view was declared. */
  private remove(): void {
    if (!this.view) return;
    const nodes = rootNodesOf(this.view);
    this.view.destroy();
    for (const node of nodes) node.remove();
    this.view = undefined;
  }
}

function rootNodesOf(view: EmbeddedViewRef<unknown>): ChildNode[] {
  return view.rootNodes as ChildNode[];
}
