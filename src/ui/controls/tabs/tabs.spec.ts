import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { TabLinks } from './tab-links';
import { Tab, TabView } from './tab-view';
import { TabV2, TabsV2 } from './tabs-v2';

const trackAndLogEvent = vi.fn();
const trackedTabs = () =>
  trackAndLogEvent.mock.calls.map((call) => (call[2] as { tab: string }).tab);

@Component({
  imports: [Tab, TabView],
  template: `
    <lv-tab-view style="height: 200px" (selectedTabChange)="heard.push($event)">
      <lv-tab title="Stile"><ng-template>Alle Stile</ng-template></lv-tab>
      <lv-tab title="Farben"><ng-template>Alle Farben</ng-template></lv-tab>
      <lv-tab title="Schriften"><ng-template>Alle Schriften</ng-template></lv-tab>
    </lv-tab-view>
  `,
})
class ViewOwner {
  readonly heard: number[] = [];
}

@Component({
  imports: [TabV2, TabsV2],
  template: `
    <lv-tabs-v2 [selectedTab]="selected()" (selectedTabChange)="heard.push($event)">
      <lv-tab-v2 identifier="a" title="Einband"><input aria-label="Titel" /></lv-tab-v2>
      @if (hasSecond()) {
        <lv-tab-v2 identifier="b" title="Papier">Matt</lv-tab-v2>
      }
    </lv-tabs-v2>
  `,
})
class TabsOwner {
  readonly selected = signal<string | undefined>(undefined);
  readonly hasSecond = signal(true);
  readonly heard: (string | undefined)[] = [];
}

@Component({
  imports: [TabLinks],
  template: `<lv-tab-links activeTab="GIVEN" [tabs]="tabs" />`,
})
class LinksOwner {
  readonly tabs = [
    { title: 'PRODUCTS', route: '/shop' },
    { title: 'PROJECTS', route: '/shop/projects' },
    { title: 'GIVEN', route: '/other' },
  ];
}

describe('tabs', () => {
  beforeEach(() => {
    trackAndLogEvent.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'shop', children: [{ path: '**', component: LinksOwner }] },
          { path: 'start', component: LinksOwner },
          { path: '**', component: ViewOwner },
        ]),
        provideTranslateService({}),
        { provide: AnalyticsService, useValue: { trackAndLogEvent } },
      ],
    });
  });

  it.each([
    { address: '/shop/projects', active: 'PRODUCTS' },
    { address: '/start', active: 'GIVEN' },
  ])('that are links follow the address $address', async ({ address, active }) => {
    await RouterTestingHarness.create(address);
    const current = document.querySelectorAll('[aria-current=page]');
    expect(Array.from(current, (link) => link.textContent.trim())).toEqual([active]);
  });

  it.each([
    { query: '?selectedTab=2', shown: 'Alle Schriften', tracked: ['Schriften'] },
    { query: '?selectedTab=7', shown: 'Alle Stile', tracked: [] },
    { query: '?selectedTab=x', shown: 'Alle Stile', tracked: [] },
  ])('of a view open at the address "$query"', async ({ query, shown, tracked }) => {
    const harness = await RouterTestingHarness.create(`/design${query}`);
    await harness.fixture.whenStable();
    expect(page.getByRole('tabpanel').element().textContent).toBe(shown);
    expect(trackedTabs()).toEqual(tracked);
  });

  it('of a view follow a click, the arrow keys and a new address', async () => {
    const harness = await RouterTestingHarness.create('/design');
    await page.getByRole('tab', { name: 'Farben' }).click();
    await userEvent.keyboard('{ArrowRight}');
    await TestBed.inject(Router).navigateByUrl('/design?selectedTab=0');
    await harness.fixture.whenStable();
    expect(trackedTabs()).toEqual(['Farben', 'Schriften', 'Stile']);
    expect(page.getByRole('tabpanel').element().textContent).toBe('Alle Stile');
  });

  it('of the screen change only when the screen agrees, and keep what was typed', async () => {
    const fixture = TestBed.createComponent(TabsOwner);
    const { selected, heard, hasSecond } = fixture.componentInstance;
    await fixture.whenStable();
    expect(page.getByRole('tabpanel').elements()).toHaveLength(0);

    selected.set('a');
    await fixture.whenStable();
    await page.getByRole('textbox').fill('Sommer');
    await page.getByRole('tab', { name: 'Papier' }).click();
    expect(heard).toEqual(['b']);
    expect(page.getByRole('textbox').elements()).toHaveLength(1);

    selected.set('b');
    await fixture.whenStable();
    expect(page.getByRole('tabpanel').element().textContent).toContain('Matt');
    selected.set('a');
    hasSecond.set(false);
    await fixture.whenStable();
    expect(page.getByRole('textbox').element()).toHaveProperty('value', 'Sommer');
    expect(page.getByRole('tab').elements()).toHaveLength(0);
  });
});
