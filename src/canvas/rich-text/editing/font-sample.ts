import { DestroyRef, Directive, ElementRef, inject, input, signal } from '@angular/core';
import { CancellationToken } from '@/core/async/cancellation-token';
import { NearViewObserver } from '@/photos/loading/near-view-observer';

/** Names a family in a style, where some names would be read as something else. */
export function cssFontFamily(id: string | undefined): string | null {
  return id ? `"${CSS.escape(id)}"` : null;
}

/**
 * Writes the name of a font in the font itself, as soon as it is seen: the web view fetches what a
 * text on the page is written in, and a list may hold a hundred fonts.
 */
@Directive({
  selector: '[lvFontSample]',
  host: { '[style.font-family]': 'isSeen() ? familyOf(lvFontSample()) : null' },
})
export class FontSample {
  readonly lvFontSample = input.required<string>();

  protected readonly isSeen = signal(false);
  protected readonly familyOf = cssFontFamily;

  constructor() {
    const element = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const token = new CancellationToken();
    inject(DestroyRef).onDestroy(() => token.setCancelled());
    void inject(NearViewObserver)
      .whenNear(element, token)
      .then(() => this.isSeen.set(true));
  }
}
