import { NavigationEnd, type Router } from '@angular/router';
import { distinctUntilChanged, filter, map, type Observable, startWith } from 'rxjs';
import { stripKnownPathPrefix } from '@/core/util/texts';

/** The part of the address that a screen reads itself, also after a step through the history. */
export function addressBelowRoute$(router: Router, routeName: string): Observable<string> {
  return router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map(({ urlAfterRedirects }) => urlAfterRedirects),
    startWith(router.url),
    map((url) => stripKnownPathPrefix(url, [routeName])),
    distinctUntilChanged(),
  );
}
