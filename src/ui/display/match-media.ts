import { DOCUMENT, Injectable, inject } from '@angular/core';

/** The one place that asks the web view about media queries, so that tests can answer instead. */
@Injectable({ providedIn: 'root' })
export class MatchMediaService {
  private readonly document = inject(DOCUMENT);

  matchMedia(query: string): MediaQueryList {
    return (this.document.defaultView ?? window).matchMedia(query);
  }
}
