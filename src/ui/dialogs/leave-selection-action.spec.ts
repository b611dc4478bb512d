import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { whenScreenIsLeft } from './leave-selection-action';

@Component({ template: '' })
class AnyScreen {}

it.each([
  { what: 'stays while a turned tablet changes the screen below', next: '/designer/page', ends: 0 },
  { what: 'ends when the designer is left', next: '/dashboard', ends: 1 },
])('a choice of photos $what', async ({ next, ends }) => {
  TestBed.configureTestingModule({
    providers: [provideRouter([{ path: '**', component: AnyScreen }])],
  });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/designer');
  const end = vi.fn();
  TestBed.runInInjectionContext(() => whenScreenIsLeft(end));
  await router.navigateByUrl(next);
  expect(end).toHaveBeenCalledTimes(ends);
});
