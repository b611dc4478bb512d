import { computed, provideAppInitializer, signal } from '@angular/core';
import type { EnvironmentProviders, Provider, Signal } from '@angular/core';
import { provideRouter } from '@angular/router';
import { provideTranslateCompiler, provideTranslateService } from '@ngx-translate/core';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import {
  MessageFormatCompiler,
  prepareMessageFormat,
} from '../translations/message-format-compiler';
import { ManualModeSidebarSettingsActions, SidebarListView } from '../gallery-bar/sidebar-settings';
import type { SidebarTab } from '../gallery-bar/sidebar-settings';
import { provideGlyphs } from '../icons/glyphs';

class SilentAnalyticsService extends AnalyticsService {
  trackEvent(): void {}
  isAnalyticsEnabled(): Promise<boolean> {
    return Promise.resolve(false);
  }
  isAnalyticsEnabledSignal() {
    return signal(false).asReadonly();
  }
  setAnalyticsEnabled(): Promise<void> {
    return Promise.resolve();
  }
  redirectToNativeTrackingSettings(): void {}
}

class SampleSidebarSettings extends ManualModeSidebarSettingsActions {
  private readonly views = signal<ReadonlyMap<SidebarTab, SidebarListView>>(new Map());

  isTwoColumnView(tab: Signal<SidebarTab>): Signal<boolean> {
    return computed(() => this.views().get(tab()) !== SidebarListView.ONE_COLUMN);
  }

  setListViewForSidebarTab(tab: SidebarTab, view: SidebarListView): Promise<void> {
    this.views.update((views) => new Map(views).set(tab, view));
    return Promise.resolve();
  }
}

/** What the controls need from the application around them. */
export const playgroundProviders: readonly (Provider | EnvironmentProviders)[] = [
  provideTranslateService({
    lang: 'de',
    compiler: provideTranslateCompiler(MessageFormatCompiler),
  }),
  provideAppInitializer(prepareMessageFormat),
  provideGlyphs(),
  { provide: AnalyticsService, useClass: SilentAnalyticsService },
  { provide: ManualModeSidebarSettingsActions, useClass: SampleSidebarSettings },
  provideRouter([]),
];
