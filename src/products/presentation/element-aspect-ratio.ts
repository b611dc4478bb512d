import { Directive, input } from '@angular/core';

/** Gives an element the height that belongs to its width, before anything in it has loaded. */
@Directive({
  selector: '[lvElementAspectRatio]',
  host: { '[style.aspect-ratio]': 'lvElementAspectRatio()' },
})
export class ElementAspectRatio {
  /** Width divided by height. */
  readonly lvElementAspectRatio = input.required<number | undefined>();
}
