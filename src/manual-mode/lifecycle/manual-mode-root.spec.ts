import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { LatePart } from '@/ui/late-part/late-part';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeRoot } from './manual-mode-root';

@Component({ template: '' })
class PageEditor {}

it.each([
  { what: 'goes on with the same page', isMobileOffered: true, url: '/mobile-edit' },
  { what: 'says that there is too little room', isMobileOffered: false, url: '/' },
])('$what when a tablet is turned upright', async ({ isMobileOffered, url }) => {
  const isDesktopSignal = signal(true);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideRouter([
        { path: 'mobile-edit', component: PageEditor },
        { path: '', component: ManualModeRoot },
      ]),
      { provide: IsDisplayService, useValue: { isDesktopSignal } },
      {
        provide: ManualModeFeatureAvailableQuery,
        useValue: { isMobileManualModeFeatureActive: signal(isMobileOffered) },
      },
    ],
  });
  TestBed.overrideComponent(LatePart, { set: { template: '' } });
  const harness = await RouterTestingHarness.create('/');
  isDesktopSignal.set(false);
  await harness.fixture.whenStable();
  expect(TestBed.inject(Router).url).toBe(url);
});
