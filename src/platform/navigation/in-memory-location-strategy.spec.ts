import { Location, LocationStrategy } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import {
  NavigationEnd,
  NavigationSkipped,
  provideRouter,
  Router,
  withRouterConfig,
} from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { filter, firstValueFrom } from 'rxjs';
import { InMemoryLocationStrategy } from './in-memory-location-strategy';

describe('InMemoryLocationStrategy', () => {
  let strategy: InMemoryLocationStrategy;
  let moves: unknown[];

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [InMemoryLocationStrategy] });
    strategy = TestBed.inject(InMemoryLocationStrategy);
    moves = [];
    strategy.onPopState((event) => moves.push((event as PopStateEvent).state.screen));
  });

  const push = (...paths: string[]): void => {
    for (const path of paths) strategy.pushState({ screen: path }, '', path, '');
  };
  const paths = () => (strategy.getState() as { path: string }[]).map(({ path }) => path);

  it('begins where the page was loaded', () => {
    strategy.back();
    strategy.forward();

    expect(strategy.path()).toBe(location.pathname + location.search);
    expect(paths()).toEqual([]);
    expect(moves).toEqual([]);
  });

  it('forgets the way forward once another way is taken', () => {
    push('a', 'b');
    strategy.back();
    push('c');
    strategy.forward();

    expect(paths()).toEqual(['a', 'c']);
    expect(strategy.path()).toBe('c');
  });

  it('replaces the current screen and what lay behind it', () => {
    push('a', 'b', 'c');
    strategy.back();
    strategy.replaceState(null, '', 'd', 'tab=1');

    expect(paths()).toEqual(['a', 'd']);
    expect(strategy.path()).toBe('d?tab=1');
  });

  it('takes back one step back, and only when it was the last move', () => {
    push('a', 'b', 'c');
    strategy.back();
    strategy.back();
    strategy.historyGo(0);
    expect(strategy.path()).toBe('b');
    strategy.historyGo(0);
    expect(strategy.path()).toBe('b');
    expect(moves).toEqual(['b', 'a', 'b']);
  });

  it('does not leave its history', () => {
    push('a', 'b');
    strategy.historyGo(-2);
    strategy.historyGo(1);
    expect(strategy.path()).toBe('b');
    strategy.historyGo(-1);
    expect(strategy.path()).toBe('a');
  });
});

it.each([
  ['and leaves the rest to the router', () => undefined],
  ['and takes the step back itself', () => TestBed.inject(Location).historyGo(0)],
])('a screen that refuses to be left %s stays, with its way back', async (_how, afterRefusal) => {
  @Component({ template: '' })
  class Screen {}
  const mayLeave = vi
    .fn(() => true)
    .mockImplementationOnce(() => {
      afterRefusal();
      return false;
    });
  TestBed.configureTestingModule({
    providers: [
      { provide: LocationStrategy, useClass: InMemoryLocationStrategy },
      provideRouter(
        [
          { path: 'dashboard', component: Screen },
          { path: 'overview', component: Screen },
          { path: 'editor', component: Screen, canDeactivate: [mayLeave] },
        ],
        withRouterConfig({ canceledNavigationResolution: 'computed' }),
      ),
    ],
  });
  const router = TestBed.inject(Router);
  const stepBack = async (end: typeof NavigationSkipped | typeof NavigationEnd) => {
    const ended = firstValueFrom(router.events.pipe(filter((event) => event instanceof end)));
    TestBed.inject(Location).back();
    await ended;
    return [router.url, TestBed.inject(Location).path()];
  };
  await RouterTestingHarness.create('/dashboard');
  router.setUpLocationChangeListener();
  await router.navigateByUrl('/overview');
  await router.navigateByUrl('/editor');

  expect(await stepBack(NavigationSkipped)).toEqual(['/editor', '/editor']);
  expect(await stepBack(NavigationEnd)).toEqual(['/overview', '/overview']);
  expect(mayLeave).toHaveBeenCalledTimes(2);
});
