import { NgComponentOutlet } from '@angular/common';
import { Component, signal } from '@angular/core';
import type { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, RouterOutlet, type Routes } from '@angular/router';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { vi } from 'vitest';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { PermissionsService } from '@/backend/rest/permissions-service';
import { AuthService } from '@/backend/session/auth-service';
import { UserStore } from '@/backend/session/user-store';
import { AppVersion } from '@/core/app-version';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { CacheApi } from '@/core/platform-services/cache-api';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SentryService } from '@/core/platform-services/sentry-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { setAppTenantAndLocale } from '@/core/tenant';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { Portal } from '@/ui/portal/portal';

@Component({
  imports: [NgComponentOutlet, Portal, RouterOutlet],
  template: `
    <router-outlet />
    <ng-container *ngComponentOutlet="screen" />
    <lv-portal />
  `,
})
class Root {
  screen: Type<unknown> | null = null;
}

export interface Situation {
  readonly platform?: 'web' | 'ios' | 'android';
  readonly firstName?: string;
  readonly texts?: Readonly<Record<string, string>>;
  readonly routes?: Routes;
  readonly providers?: readonly Provider[];
}

/** The surroundings of the menus, with the ways out of the application recorded. */
export async function startDashboard(
  screen: Type<unknown> | null,
  { platform = 'android', firstName, texts = {}, routes = [], providers = [] }: Situation = {},
) {
  const ways: string[] = [];
  const connection = { isOnline: true };
  const navigation = new Proxy({} as NavigationService, {
    get: (_, way: string) => async (target?: unknown) =>
      void ways.push(typeof target === 'string' ? `${way} ${target}` : way),
  });
  const consent = { analytics: signal(true), crashReports: signal(false) };
  setAppTenantAndLocale('AT', 'de_AT');
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes),
      provideTranslateService({ lang: 'de' }),
      { provide: NavigationService, useValue: navigation },
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: VersionApi, useValue: { appVersion: new AppVersion('1.2.3') } },
      {
        provide: NetworkConnectionApi,
        useValue: { hasInternetConnection: () => connection.isOnline },
      },
      {
        provide: PlatformInformationService,
        useValue: {
          isWeb: () => platform === 'web',
          isIosNative: () => platform === 'ios',
          isMobileNative: () => platform !== 'web',
        },
      },
      {
        provide: AnalyticsService,
        useValue: {
          trackAndLogEvent: vi.fn(),
          isAnalyticsEnabledSignal: () => consent.analytics,
          setAnalyticsEnabled: async (isOn: boolean) => consent.analytics.set(isOn),
        },
      },
      {
        provide: SentryService,
        useValue: {
          isSentryEnabledSignal: () => consent.crashReports,
          setSentryEnabled: async (isOn: boolean) => consent.crashReports.set(isOn),
        },
      },
      { provide: PermissionsService, useValue: { getUsersPermissions: async () => [] } },
      {
        provide: AuthService,
        useValue: { login: async () => ({ firstName: 'Mara' }), logout: async () => undefined },
      },
      ...providers,
    ],
  });
  TestBed.inject(TranslateService).setTranslation('de', texts);
  if (firstName !== undefined) TestBed.inject(UserStore).update({ user: { firstName } });
  const fixture = TestBed.createComponent(Root);
  fixture.componentInstance.screen = screen;
  await fixture.whenStable();
  return { ways, connection, consent };
}
