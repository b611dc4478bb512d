import { setAppTenantAndLocale } from '@/core/tenant';

/** All specs run in one page: what lives outside the injector is put back after each test. */
afterEach(() => setAppTenantAndLocale('', ''));
