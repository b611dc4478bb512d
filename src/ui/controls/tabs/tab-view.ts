import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild } from '@angular/core';
import { DestroyRef, inject, input, output, signal, TemplateRef, viewChild } from '@angular/core';
import type { AfterContentInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PageStickySections } from '../layouts/page-layouts';
import { TabTitles } from './tab-titles';

/** Tabs inside one screen; the view itself keeps which of them is active. */
@NamedLogger('TabView')
@Component({
  selector: 'lv-tab-view',
  imports: [PageStickySections, TabTitles],
  template: `
    <lv-page-sticky-sections>
      @if (tabs().length > 1) {
        <lv-tab-titles
          lv-page-sticky-header
          [secondary]="secondary()"
          [tabs]="titles()"
          (chosen)="selectTabAt($event)"
        />
      }
      <ng-content ngProjectAs="[lv-page-content]" />
    </lv-page-sticky-sections>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class TabView implements AfterContentInit {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly route = inject(ActivatedRoute);
  private readonly destroyRef = inject(DestroyRef);
  private readonly sections = viewChild(PageStickySections);

  readonly secondary = input(false);
  readonly selectedTabChange = output<number>();

  protected readonly tabs = signal<readonly Tab[]>([]);
  protected readonly titles = computed(() =>
    this.tabs().map((tab) => ({
      title: tab.title(),
      dataCy: tab.dataCy(),
      active: tab.active(),
    })),
  );

  ngAfterContentInit(): void {
    this.route.queryParamMap
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((parameters) =>
        this.selectTabAt(parseInt(parameters.get('selectedTab') ?? '', 10)),
      );
  }

  addTab(tab: Tab): void {
    tab.active.set(this.tabs().length === 0);
    this.tabs.update((tabs) => [...tabs, tab]);
  }

  selectTab(selected: Tab): void {
    const parameters = { tab: selected.title() };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CHANGE_TAB, parameters);
    for (const tab of this.tabs()) tab.active.set(tab === selected);
    this.selectedTabChange.emit(this.tabs().indexOf(selected));
    this.sections()?.scrollToTop();
  }

  protected selectTabAt(place: number): void {
    const tab = this.tabs()[place];
    if (tab) this.selectTab(tab);
  }
}

/** A tab; its content is a template that exists only while the tab is active. */
@Component({
  selector: 'lv-tab',
  imports: [NgTemplateOutlet],
  template: `
    @if (active()) {
      <ng-container [ngTemplateOutlet]="content()" />
    }
  `,
  host: { role: 'tabpanel', '[hidden]': '!active()', '[attr.title]': 'null' },
})
export class Tab {
  readonly title = input.required<string>();
  readonly dataCy = input<string | null>(null, { alias: 'data-cy' });
  readonly active = signal(false);

  protected readonly content = contentChild.required(TemplateRef);

  constructor() {
    inject(TabView).addTab(this);
  }
}
