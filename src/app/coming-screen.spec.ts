import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ComingScreen } from './coming-screen';

@Component({ template: '' })
class Screen {}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('leads back from a screen that never comes, as often as somebody wants to go there', async () => {
  const code = Promise.withResolvers<typeof Screen>();
  const routes = [
    { path: 'design', component: Screen },
    { path: 'titles', loadComponent: () => code.promise },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  const router = TestBed.inject(Router);
  const fixture = TestBed.createComponent(ComingScreen);
  const element = fixture.nativeElement as HTMLElement;
  await router.navigateByUrl('/design');

  for (let time = 0; time < 2; time++) {
    const navigation = router.navigateByUrl('/titles');
    await vi.advanceTimersByTimeAsync(600);
    expect(element.querySelector('[data-cy=loading-screen]')).not.toBeNull();
    await vi.advanceTimersByTimeAsync(21_000);
    element.querySelector('button')?.click();
    expect(await navigation).toBe(false);
    await vi.advanceTimersByTimeAsync(100);
    expect([router.url, element.innerText]).toEqual(['/design', '']);
  }

  code.resolve(Screen);
  expect(await router.navigateByUrl('/titles')).toBe(true);
});
