import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page } from 'vitest/browser';
import { ProductCategoryRepository } from '@/products/catalogue/product-category-repository';
import { newCategory } from '@/products/testing/catalogue-fixture';
import { WhatsNewService } from '../whats-new/whats-new-service';
import { type Situation, startDashboard } from '../testing/start-dashboard';
import { platformSpecificData } from './dashboard-service';
import { DesktopDashboardSideNavigation } from './desktop-dashboard-side-navigation';
import { DesktopDashboardTopNavigation } from './desktop-dashboard-top-navigation';

async function entriesOf(menu: string, situation: Situation): Promise<string[]> {
  await startDashboard(DesktopDashboardTopNavigation, situation);
  await page.getByRole('button', { name: menu }).hover();
  const entries = document.querySelectorAll('lv-top-menu .list button');
  return Array.from(entries, (entry) => entry.textContent.trim());
}

const deployment = (useValue: object) => ({ provide: platformSpecificData, useValue });
const noNews = { provide: WhatsNewService, useValue: null };

it.each<[string, Situation, string[]]>([
  [
    'SIDEBAR.HELP',
    {},
    [
      'HELP.ONBOARDING',
      'CONTACT.TITLE',
      'HELP.FAQ.TITLE',
      'HELP.FAQ.FEEDBACK',
      'HELP.WHATS_NEW.TITLE',
    ],
  ],
  [
    'SIDEBAR.HELP',
    { platform: 'web', providers: [noNews] },
    ['CONTACT.TITLE', 'HELP.FAQ.TITLE', 'HELP.FAQ.FEEDBACK'],
  ],
  ['SIDEBAR.SETTINGS', {}, ['TENANT_SELECTION.TITLE', 'USER_STATISTICS.TITLE']],
  [
    'SIDEBAR.SETTINGS',
    { providers: [deployment({ disableTenantSelectionMenu: true, disableSettingsMenu: false })] },
    ['USER_STATISTICS.TITLE'],
  ],
])('%s holds what the deployment allows', async (menu, situation, expected) => {
  expect(await entriesOf(menu, situation)).toEqual(expected);
});

it('leaves out the settings where a deployment has none', async () => {
  const providers = [deployment({ disableSettingsMenu: true })];
  await startDashboard(DesktopDashboardTopNavigation, { providers });
  await expect.element(page.getByRole('button', { name: 'SIDEBAR.HELP' })).toBeVisible();
  expect(page.getByRole('button', { name: 'SIDEBAR.SETTINGS' }).elements()).toEqual([]);
});

it('opens a menu by the keyboard, too, and closes it when the focus has left', async () => {
  await startDashboard(DesktopDashboardTopNavigation);
  const help = page.getByRole('button', { name: 'SIDEBAR.HELP' });
  (help.element() as HTMLElement).click();
  await expect.element(help).toHaveAttribute('aria-expanded', 'true');
  (page.getByRole('button', { name: 'SIDEBAR.CART' }).element() as HTMLElement).click();
  await expect.element(help).toHaveAttribute('aria-expanded', 'false');
});

it('leaves the escape key to others while no menu is open', async () => {
  await startDashboard(DesktopDashboardTopNavigation);
  const escape = new KeyboardEvent('keydown', { key: 'Escape', cancelable: true });
  document.dispatchEvent(escape);
  expect(escape.defaultPrevented).toBe(false);
});

it('marks the category that the address names, and leads to the one chosen', async () => {
  const root = newCategory(
    'Root',
    [],
    [newCategory('Fotobücher'), newCategory('Poster/Karten #1')],
  );
  const getRootCategory = () => root;
  const routes = [{ path: '**', children: [] }];
  await startDashboard(DesktopDashboardSideNavigation, {
    routes,
    providers: [{ provide: ProductCategoryRepository, useValue: { getRootCategory } }],
  });
  const marked = () => document.querySelector('[aria-current]')?.textContent.trim();
  const router = TestBed.inject(Router);

  await router.navigateByUrl('/dashboard/category/Fotob%C3%BCcher/Gro%C3%9F');
  await expect.poll(marked).toBe('Fotobücher');
  await router.navigateByUrl(
    '/dashboard/product-configuration/Poster%2FKarten%20%231/A2?productId=A2',
  );
  await expect.poll(marked).toBe('Poster/Karten #1');

  await page.getByRole('button', { name: 'Poster/Karten #1' }).click();
  await expect
    .poll(() => decodeURIComponent(router.url))
    .toBe('/dashboard/category/Poster/Karten #1');
  await page.getByRole('button', { name: 'PRODUCTS.TITLE' }).click();
  await expect.poll(() => router.url).toBe('/dashboard/category');
  expect(marked()).toBe('PRODUCTS.TITLE');
});
