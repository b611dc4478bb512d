import { Location, LocationStrategy } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationSkipped, provideRouter, Router, withRouterConfig } from '@angular/router';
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
    strategy.onPopState((event) => moves.push((event as PopStateEvent).state));
  });

  const push = (...paths: string[]): void => {
    for (const path of paths) strategy.pushState(path, '', path, '');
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

it('a screen that refuses to be left stays, with its way back', async () => {
  @Component({ template: '' })
  class Screen {}
  const refuse = vi.fn(() => {
    TestBed.inject(Location).historyGo(0);
    return false;
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: LocationStrategy, useClass: InMemoryLocationStrategy },
      provideRouter(
        [
          { path: 'overview', component: Screen },
          { path: 'editor', component: Screen, canDeactivate: [refuse] },
        ],
        withRouterConfig({ canceledNavigationResolution: 'computed' }),
      ),
    ],
  });
  const router = TestBed.inject(Router);
  await RouterTestingHarness.create('/overview');
  router.setUpLocationChangeListener();
  await router.navigateByUrl('/editor');

  const returned = firstValueFrom(
    router.events.pipe(filter((event) => event instanceof NavigationSkipped)),
  );
  TestBed.inject(Location).back();
  await returned;

  expect(refuse).toHaveBeenCalledOnce();
  expect(router.url).toBe('/editor');
  expect(TestBed.inject(Location).path()).toBe('/editor');
});
