import {
  afterRenderEffect,
  Component,
  computed,
  contentChildren,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PageStickySections } from '../layouts/page-layouts';
import { TabTitles } from './tab-titles';

/** One of the tabs; its content lives on while another tab is shown. */
@Component({
  selector: 'lv-tab-v2',
  template: `
    @if (active()) {
      <ng-content />
    }
  `,
  host: { role: 'tabpanel', '[hidden]': '!active()', '[attr.title]': 'null' },
})
export class TabV2 {
  private readonly container = inject(TabsV2);

  readonly identifier = input.required<unknown>();
  readonly title = input.required<string>();
  readonly dataCy = input<string | null>(null, { alias: 'data-cy' });
  readonly active = computed(() => this.identifier() === this.container.selectedTab());
}

/** Tabs inside one screen; the screen owns the choice. */
@NamedLogger('TabsV2')
@Component({
  selector: 'lv-tabs-v2',
  imports: [PageStickySections, TabTitles],
  template: `
    <lv-page-sticky-sections>
      @if (tabs().length > 1) {
        <lv-tab-titles lv-page-sticky-header [tabs]="titles()" (chosen)="selectTabAt($event)" />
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
export class TabsV2<Identifier = unknown> {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly sections = viewChild.required(PageStickySections);

  readonly selectedTab = input<Identifier>();
  readonly highlightTabs = input<readonly Identifier[]>([]);
  readonly selectedTabChange = output<Identifier>();

  protected readonly tabs = contentChildren(TabV2);
  protected readonly titles = computed(() =>
    this.tabs().map((tab) => ({
      title: tab.title(),
      dataCy: tab.dataCy(),
      active: tab.active(),
      highlighted: this.highlightTabs().some((identifier) => identifier === tab.identifier()),
    })),
  );

  constructor() {
    afterRenderEffect(() => {
      this.selectedTab();
      this.sections().scrollToTop();
    });
  }

  selectTab(tab: TabV2): void {
    const parameters = { tab: tab.title() };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CHANGE_TAB, parameters);
    this.selectedTabChange.emit(tab.identifier() as Identifier);
  }

  protected selectTabAt(place: number): void {
    const tab = this.tabs()[place];
    if (tab) this.selectTab(tab);
  }
}
