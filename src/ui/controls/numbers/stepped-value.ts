import { afterNextRender, inject, Injector } from '@angular/core';

/** Where the next step starts from. A busy device draws only after several of them. */
export class SteppedValue {
  private readonly injector = inject(Injector);
  private stepped: number | undefined;

  constructor(private readonly drawn: () => number) {}

  get(): number {
    return this.stepped ?? this.drawn();
  }

  set(value: number): void {
    this.stepped = value;
    // The owner may have refused it.
    afterNextRender(() => (this.stepped = undefined), { injector: this.injector });
  }
}
