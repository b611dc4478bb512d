import { NavigationCancel, NavigationEnd, NavigationError, type Router } from '@angular/router';
import { filter, first } from 'rxjs';

type NavigationOutcome = NavigationEnd | NavigationCancel | NavigationError;

/** Acts once a running navigation has reached its screen, and not at all if it does not. */
export function afterNavigation(router: Router, navigation: number, action: () => void): void {
  if (router.currentNavigation()?.id !== navigation) return;
  const isOutcome = (event: unknown): event is NavigationOutcome =>
    (event instanceof NavigationEnd ||
      event instanceof NavigationCancel ||
      event instanceof NavigationError) &&
    event.id === navigation;
  router.events.pipe(filter(isOutcome), first()).subscribe((event) => {
    if (event instanceof NavigationEnd) action();
  });
}
