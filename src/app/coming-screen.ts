import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  type Event as RouterEvent,
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  type Route,
  RouteConfigLoadEnd,
  RouteConfigLoadStart,
  Router,
} from '@angular/router';
import { distinctUntilChanged, filter, map, of, switchMap, tap, timer } from 'rxjs';
import { LoadingScreen } from '@/ui/controls/status/loading-screen';
import { WayOut } from '@/ui/controls/status/way-out';

/** In milliseconds. On most lines the next screen is there sooner. */
const PATIENCE = 500;

/** Covers the page while the code of the next screen is fetched, as it is when that first opens. */
@Component({
  selector: 'lv-coming-screen',
  imports: [LoadingScreen, WayOut],
  template: `
    @if (isOnItsWay()) {
      <lv-loading-screen [isLoading]="true">
        <lv-way-out [leave]="stay" />
      </lv-loading-screen>
    }
  `,
})
export class ComingScreen {
  private readonly router = inject(Router);
  private readonly awaited = new Set<Route>();

  /** The start screen shows that by itself. */
  protected readonly isOnItsWay = toSignal(
    this.router.events.pipe(
      tap((event) => this.noteLoading(event)),
      filter((event) => !(event instanceof RouteConfigLoadEnd)),
      map((event) => this.awaited.size > 0 && !isOver(event) && this.router.url !== '/'),
      distinctUntilChanged(),
      switchMap((isOnItsWay) => (isOnItsWay ? timer(PATIENCE).pipe(map(() => true)) : of(false))),
    ),
    { initialValue: false },
  );

  /** On the screen below, whose work may not be saved. */
  protected readonly stay = (): void => this.router.currentNavigation()?.abort();

  /** The router tells only once of code for which customers may wait a second time. */
  private noteLoading(event: RouterEvent): void {
    if (event instanceof RouteConfigLoadStart) this.awaited.add(event.route);
    else if (event instanceof RouteConfigLoadEnd) this.awaited.delete(event.route);
    else if (event instanceof NavigationError) this.awaited.clear();
  }
}

const isOver = (event: RouterEvent): boolean =>
  event instanceof NavigationEnd ||
  event instanceof NavigationCancel ||
  event instanceof NavigationError;
