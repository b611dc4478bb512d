import { setAppTenantAndLocale } from '@/core/tenant';

/** All specs run in one page: what lives outside the injector is put back after each test. */
afterEach(() => setAppTenantAndLocale('', ''));

/** What one spec leaves behind would be found by another, whose failure then depends on the order. */
afterAll(() => {
  document.fonts.clear();
  expect([...document.body.children]).toEqual([]);
});
