import { Component, effect, ElementRef, inject, Injector, input } from '@angular/core';
import { runInInjectionContext, type Type } from '@angular/core';

/** Shows an icon that is known only at run time, such as that of an entry in a list of data. */
@Component({ selector: 'lv-icon', template: '' })
export class Icon {
  readonly icon = input.required<Type<unknown>>();

  constructor() {
    const injector = inject(Injector);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      const DrawnIcon = this.icon();
      host.replaceChildren();
      // An icon draws itself into the element that it finds here.
      runInInjectionContext(injector, () => new DrawnIcon());
    });
  }
}
