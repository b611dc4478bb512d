/*
 * Covers the route guard, the change of country and the display names. The guard is tested through
 * a real router, with the base path and the download state given as plain values. The change of
 * country runs the config service from start() against a cache in memory and mocks that record
 * their calls, so a test can check results, order and what is left after a failure.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { vi } from 'vitest';
import { basePath } from '@/core/base-path';
import { AuthService } from '@/backend/session/auth-service';
import { CacheDomain, CacheKey, UserCacheKey } from '@/core/cache-domains';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { CacheApi } from '@/core/platform-services/cache-api';
import { TenantApi } from '@/core/platform-services/tenant-api';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { PostResourceDownloadService } from '../post-resource-download';
import { NativeConfigService } from './native-config-service';
import { getTenantDisplayName } from './tenant-display';
import { requireStartedShop } from './tenant-router-service';

describe('the way to the screens', () => {
  // In the third row the shop is known but not ready: '/dashboard' is redirected to '/', which the
  // guard lets through. The fourth shows that the selection closes once a shop is chosen.
  it.each([
    { shop: '', isReady: false, target: '/', end: '/tenant-selection' },
    { shop: '', isReady: false, target: '/dashboard', end: '/tenant-selection' },
    { shop: 'https://shop.example', isReady: false, target: '/dashboard', end: '/' },
    { shop: 'https://shop.example', isReady: false, target: '/tenant-selection', end: '/' },
    { shop: 'https://shop.example', isReady: true, target: '/dashboard', end: '/dashboard' },
  ])('leads from $target to $end with the shop "$shop"', async ({ shop, isReady, target, end }) => {
    // A route needs a component, a redirect or children to be valid; an empty list of children is
    // enough.
    const children = ['', 'tenant-selection', 'dashboard'].map((path) => ({ path, children: [] }));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '', canActivateChild: [requireStartedShop], children }]),
        { provide: basePath, useValue: shop },
        { provide: PostResourceDownloadService, useValue: { isInitialized: () => isReady } },
      ],
    });
    const router = TestBed.inject(Router);
    await router.navigateByUrl(target);
    expect(router.url).toBe(end);
  });
});

describe('a change of country', () => {
  const { USER_DATA_CACHE } = CacheDomain;
  const tenant = { tenant: 'CZ', stage: 'prod', basePath: 'https://cz.example' };

  function start() {
    const cacheApi = new MemoryCacheApi();
    // Rejects whenever it is called, so a change of country that signs out has to cope with the
    // failure.
    const logout = vi.fn(() => Promise.reject(new Error('The shop does not answer')));
    const setTenant = vi.fn(async () => tenant);
    const refreshApp = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: CacheApi, useValue: cacheApi },
        { provide: AuthService, useValue: { logout } },
        { provide: TenantApi, useValue: { setTenant } },
        { provide: AppInfoApi, useValue: { refreshApp } },
      ],
    });
    return {
      cacheApi,
      logout,
      setTenant,
      refreshApp,
      service: TestBed.inject(NativeConfigService),
    };
  }

  it('goes on when the sign-out fails, without the customer', async () => {
    const { cacheApi, logout, setTenant, refreshApp, service } = start();
    // The stored session is what leads to a sign-out. The next test leaves it out and expects no
    // call.
    await cacheApi.setValue(USER_DATA_CACHE, UserCacheKey.SESSION_CACHE_KEY, '{}');
    await service.setTenantAndStage(tenant);
    expect(logout).toHaveBeenCalledWith(false);
    expect(await cacheApi.getDomain(USER_DATA_CACHE)).toEqual([]);
    expect(setTenant).toHaveBeenCalledBefore(refreshApp);
  });

  it('signs nobody out who never signed in', async () => {
    const { logout, refreshApp, service } = start();
    await service.setTenantAndStage(tenant);
    expect(logout).not.toHaveBeenCalled();
    expect(refreshApp).toHaveBeenCalledOnce();
  });

  it('leaves the resources of the old country valid when the new one could not be stored', async () => {
    const { cacheApi, setTenant, refreshApp, service } = start();
    // A function, because the flag is read twice: after the failure and after the success.
    const isUpdateForced = () =>
      cacheApi.getValue(CacheDomain.APP_CACHE, CacheKey.FORCE_RESOURCE_UPDATE);
    // Just the next call fails. The second change below gets the default answer again and
    // succeeds.
    setTenant.mockRejectedValueOnce(new Error('full'));
    await expect(service.setTenantAndStage(tenant)).rejects.toThrow('full');
    expect(refreshApp).not.toHaveBeenCalled();
    // A flag set before the tenant is stored would remain here and declare the old resources
    // unreliable, although the old country is still in use.
    await expect(isUpdateForced()).resolves.toBeUndefined();

    await service.setTenantAndStage(tenant);
    await expect(isUpdateForced()).resolves.toBe('true');
  });
});

it.each([
  ['DE', 'dev', 'Deutschland (LOCAL DEV SERVER)'],
  ['SK', 'test-live', 'Slovensko (LIVE RELOAD)'],
  ['AT', 'prod', 'Österreich'],
  ['XX', 'prod', ''],
])('calls %s on "%s" "%s"', (tenant, stage, name) => {
  expect(getTenantDisplayName({ tenant, stage, basePath: '' })).toBe(name);
});
